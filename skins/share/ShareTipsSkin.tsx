/** Invites the player to tell others of the game. */
import { space, text } from '../common/theme.ts';
import { FlowDialog } from '../common/windows.tsx';

/**
 * The group cuts a window of 560 by 280 out of the larger picture. Moving the picture down by 120
 * brings a part above its middle into view. `shareImg` has no source here and must be given one.
 */
export const ShareTipsSkin = () => (
  <FlowDialog title="分享有礼">
    <group width={560} height={280} clipped clipRadius={16}>
      <image source="bg_home_png" centerX={0} centerY={120} />
      <image id="shareImg" centerX={0} centerY={0} />
    </group>
    <row gap={space.tight} alignY="center">
      <label {...text.body} size={26} text="每日首次分享可得" />
      <image source="icon_diamond_png" width={40} height={40} />
      <label id="countLbl" {...text.value} />
    </row>
    <button id="shareBtn" skin="GoldButton" label="分享给好友" minWidth={240} />
  </FlowDialog>
);

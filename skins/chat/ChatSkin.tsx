/** The chat: a tab for each channel, the friends with whom the player talks, and a line to speak with. */
import { texts } from '#data/texts/shared';
import { Head } from '../common/cells.tsx';
import { Empty, Panel, RowGround } from '../common/panels.tsx';
import { PageTabs } from '../common/tabs.tsx';
import { space, text } from '../common/theme.ts';
import { FrameGround, TitlePlate } from '../common/windows.tsx';
import type { Children } from '../elements/elements.ts';
import { SpeechBar } from './speech.tsx';

/** Taller on taller phones, so that more lines can be read. */
const ChatFrame = ({ title, children }: { title: string; children: Children }) => (
  <skin percentWidth={100} percentHeight={100}>
    <group width={734} centerX={0} top={120} bottom={50}>
      <FrameGround />
      <group left={24} right={24} top={70} bottom={24}>
        {children}
      </group>
      <TitlePlate text={title} />
      <button id="closeBtn" skin="CloseButton" right={-4} top={-36} />
    </group>
  </skin>
);

/**
 * Shared by three skins below, so the same two ids serve in each. The padding keeps the first and
 * last lines off the edges.
 */
const Lines = () => (
  <scroller id="linesScr" left={0} right={0} top={0} bottom={0}>
    <list id="lineList" layout={{ kind: 'column', gap: 6, paddingTop: 12, paddingBottom: 12 }} />
  </scroller>
);

/**
 * `pageGrp` is empty and receives the page of the chosen tab. The speech bar stands outside it and
 * so outlasts a change of page; the 92 at the bottom is kept free for it.
 */
export const ChatSkin = () => (
  <ChatFrame title="聊天">
    <PageTabs id="tabBar" itemSkin="LockedPageTab" top={0} />
    <group id="pageGrp" left={0} right={0} top={80} bottom={92} />
    <SpeechBar id="speechGrp" bottom={0} />
  </ChatFrame>
);

/**
 * A page without a frame, tied to all four sides so that it fills whatever holds it. The note with
 * its button lies over the lines.
 */
export const ChatLinesSkin = () => (
  <skin left={0} right={0} top={0} bottom={0}>
    <Lines />
    <Empty id="emptyLbl">
      <button id="joinBtn" skin="JadeButton" label="寻访仙盟" />
    </Empty>
  </skin>
);

/**
 * Without tabs the lines start at the top, and the group itself keeps the 92 for the speech bar
 * free.
 */
export const ChatActivitySkin = () => (
  <ChatFrame title="寂灭宫聊天">
    <group left={0} right={0} top={0} bottom={92}>
      <Lines />
      <Empty text={texts.NOBODY_SPOKE} />
    </group>
    <SpeechBar id="speechGrp" bottom={0} />
  </ChatFrame>
);

/**
 * The strip is 176 high and the scroller in it 164, just the height of a friend's tab. The lines
 * start at 196, 8 below the strip. The last group covers the whole page, strip included, but is
 * untouchable itself, so taps still reach the friends while its own button works.
 */
export const ChatFriendSkin = () => (
  <skin left={0} right={0} top={0} bottom={0}>
    <Panel id="friendsGrp" ground="sunken" left={0} right={0} top={12} height={176}>
      <scroller left={12} right={144} top={6} bottom={6} direction="horizontal">
        <tabBar id="friendBar" layout={{ kind: 'row', gap: space.tight }} />
      </scroller>
      <button id="friendsBtn" skin="SmallJadeButton" label="好友" width={124} right={12} centerY={0} />
    </Panel>
    <group left={0} right={0} top={196} bottom={0}>
      <Lines />
    </group>
    <group left={0} right={0} top={0} bottom={0} touchable={false}>
      <Empty text="选一位好友聊聊吧">
        <button id="chooseBtn" skin="JadeButton" label="好友列表" />
      </Empty>
    </group>
  </skin>
);

/**
 * The close button comes last to lie above the head, and sticks out by 2 at the corner.
 */
export const ChatFriendTabSkin = () => (
  <skin states={['up', 'selected']} width={136} height={164}>
    <RowGround />
    <Head id="headGrp" centerX={0} top={20} />
    <label id="nameLbl" {...text.note} centerX={0} bottom={8} maxWidth={124} maxLines={1} />
    <button id="closeBtn" skin="ForgetButton" left={-2} top={-2} />
  </skin>
);

/** Small, on the corner of what it takes away; it takes touches around it, too. */
export const ForgetButton = () => (
  <skin states={['up', 'down']} width={56} height={56}>
    <image source="btn_close_png" width={40} height={40} left={4} top={4} states={{ down: { alpha: 0.7 } }} />
  </skin>
);

/** A daily reward for those who come to the game by the side bar of the host. */
import { texts as arenaTexts } from '#data/texts/arena';
import { texts } from '#data/texts/shared';
import { Panel, Seal } from '../common/panels.tsx';
import { text } from '../common/theme.ts';
import { Dialog } from '../common/windows.tsx';

/**
 * Lays out a dialog with an empty reward list, to be filled by its id, and an area for the next
 * step. The seal and both buttons are centred in the same bottom group and would cover each other,
 * so only one of them should be visible at a time.
 */
export const SideBarRewardSkin = () => (
  <Dialog title="侧栏好礼" height={450}>
    <label {...text.body} text="每天从侧边栏进入游戏，即可领取奖励" centerX={0} top={6} />
    <Panel ground="sunken" left={0} right={0} top={60} height={156}>
      <list id="rewardList" centerX={0} centerY={0} />
    </Panel>
    <group left={0} right={0} bottom={0} height={100}>
      <Seal id="claimedGrp" text={texts.CLAIMED} centerX={0} centerY={0} />
      <button
        id="claimBtn"
        skin="GoldButton"
        label={arenaTexts.ARENA_UNIVERSE_TASK_REWARD}
        minWidth={240}
        centerX={0}
        centerY={4}
      />
      <button id="goBtn" skin="JadeButton" label="前往侧边栏" minWidth={240} centerX={0} centerY={4} />
    </group>
  </Dialog>
);

/** Shows what a chapter of tasks or a chest on the way holds, and gives it when it is earned. */
import { Panel } from '../common/panels.tsx';
import { space, text } from '../common/theme.ts';
import { Dialog } from '../common/windows.tsx';

export const BoxRewardSkin = () => (
  <Dialog title="历练奖励" height={376}>
    <Panel ground="sunken" left={0} right={0} top={0} height={156}>
      <scroller left={16} right={16} top={18} height={120} direction="horizontal">
        <list id="rewardList" layout={{ kind: 'row', gap: space.near, alignX: 'center' }} minWidth={528} />
      </scroller>
    </Panel>
    <group left={0} right={0} bottom={0} height={90}>
      <label id="hintLbl" {...text.body} maxWidth={540} alignX="center" centerX={0} centerY={0} />
      <button id="claimButton" skin="GoldButton" label="领取" centerX={0} centerY={4} />
    </group>
  </Dialog>
);

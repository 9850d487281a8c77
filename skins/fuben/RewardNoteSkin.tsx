/** Rewards with a title and a line about them; they can be claimed where `claimBtn` shows. */

import { Ground } from '../common/panels.tsx';
import { text } from '../common/theme.ts';
import { FlowDialog } from '../common/windows.tsx';

export const RewardNoteSkin = () => (
  <FlowDialog title="奖励">
    <label id="textLbl" {...text.body} maxWidth={540} alignX="center" />
    <row minHeight={150} minWidth={240} paddingX={24} alignX="center" alignY="center">
      <Ground of="sunken" />
      <list id="rewardList" layout={{ kind: 'row', gap: 20 }} />
    </row>
    <button id="claimBtn" skin="GoldButton" label="领取" width={240} />
  </FlowDialog>
);

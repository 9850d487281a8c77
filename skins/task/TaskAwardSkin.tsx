/** Rewards for the stages of the campaign, one below the other. */
import { space } from '../common/theme.ts';
import { Window } from '../common/windows.tsx';

export const TaskAwardSkin = () => (
  <Window title="通关奖励" height={980}>
    <scroller left={0} right={0} top={0} bottom={0}>
      <list id="taskList" virtual layout={{ kind: 'column', gap: space.near }} />
    </scroller>
  </Window>
);

/** Rewards for the stages of the campaign, one below the other. */
import { texts } from '#data/texts/shared';
import { space } from '../common/theme.ts';
import { Window } from '../common/windows.tsx';

export const TaskAwardSkin = () => (
  <Window title={texts.CLEAR_REWARDS} height={980}>
    <scroller left={0} right={0} top={0} bottom={0}>
      <list id="taskList" virtual layout={{ kind: 'column', gap: space.near }} />
    </scroller>
  </Window>
);

/*
 * One sample exchange row, passed with a name and a callback that does nothing, to open the
 * window.
 */
import type { WindowArguments } from '#core/GameViewer';

const row = {
  id: 2_100_605,
  actId: 21_006,
  cost: [
    [200_920, 5],
    [1001, 20],
  ],
  prizes: [[200_229, 1]],
  times: 20,
  restTimes: 8,
  end: false,
  sort: 5,
} as const;

export const args = { EXCHANGE_CHOOSE_POP_VIEW: [row, '招贤令', () => {}] } satisfies WindowArguments;

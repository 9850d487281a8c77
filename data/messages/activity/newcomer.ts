/** What leads new players on: their first seven days, and the fund that grows with the campaign. */
import type { Descriptions } from '../Messages.ts';
import { task } from './activity.ts';

export const newcomer = {
  /**
   * Without days there is nothing more to do. `currentDay` is the latest that is open; `state` of a box is 3 when it can
   * be taken and 4 when it was. Times are seconds.
   */
  SC_SEVEN_TASK_INFO: {
    days: [{ tasks: [task] }],
    currentDay: 'int32',
    boxes: [{ state: 'int32' }],
    points: 'int32',
    maxPoints: 'int32',
    endTime: 'int32',
  },
  /** `type` 1 takes the reward of a task, with its day as `id`; 2 that of every box that is reached. */
  CS_SEVEN_REWARD_GET: { id: 'int32', type: 'int32', taskId: 'int32' },
  SC_FLASHSALE_INFO: { gifts: [{ id: 'int32', bought: 'int32' }] },
  CS_BUY_FLASHSALEGOODS: { id: 'int32' },
  /** From now on, every day of the activity offers the gifts of this group. */
  SC_LIMITBUYGROUP: { actId: 'int32', group: 'int32' },

  /** Rows of `LEVEL_FUNDS_FIG` whose rewards were taken. The offer ends at a time in seconds. */
  SC_GET_LEVEL_FUNDS_INFO: { isBought: 'bool', endTime: 'int32', freeTaken: ['int32'], paidTaken: ['int32'] },
  /** All that waits. */
  CS_GET_LEVEL_FUNDS_REWARD: {},
} as const satisfies Descriptions;

type Newcomer = typeof newcomer;
declare module '../Messages.ts' {
  interface Messages extends Newcomer {}
}

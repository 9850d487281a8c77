/** Boards of covered boxes, the rewards on the way through them, who has found jade, and counts by price. */
import type { Descriptions } from '../Messages.ts';

export const boxBoards = {
  /** `round` is the number of the board, 0 for none; cells and boxes count from 1. */
  SC_BLIND_BOX_INFO: { actId: 'int32', round: 'int32', opened: [{ cell: 'int32', box: 'int32' }] },
  CS_BLIND_BOX_CHOOSE_INFO: { act_id: 'int32', cell: 'int32' },
  /** `status` 3: something can be claimed. A count for each price, the lowest first. */
  SC_RECHARGE_TURNTABLE_WELFARE_INFO: { actId: 'int32', status: 'int32', counts: ['int32'] },
  SC_RECHARGE_TURNTABLE_WELFARE_LOG_INFO: {
    actId: 'int32',
    records: [{ name: 'string', value: 'int32' }],
  },
  /** `states` by the order of the rewards. */
  SC_SKY_LIGHT_DATA: { actId: 'int32', progress: 'int32', states: ['int32'] },
  /** By the order of the reward. */
  CS_SKY_LIGHT_GET_REWARD: { act_id: 'int32', order: 'int32' },
} as const satisfies Descriptions;

type BoxBoards = typeof boxBoards;
declare module '../Messages.ts' {
  interface Messages extends BoxBoards {}
}

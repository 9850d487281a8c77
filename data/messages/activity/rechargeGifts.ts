/** Gifts that are bought with money during an activity. */
import type { Descriptions } from '../Messages.ts';

/** All ids are rows of `DIRECT_BIG_RECHARGE_FIG`. */
const state = {
  actId: 'int32',
  rewardIds: ['int32'],
  reached: ['int32'],
  claimed: ['int32'],
  buys: [{ id: 'int32', count: 'int32' }],
} as const;

export const rechargeGifts = {
  SC_MID_DIRECT_RECHARGE_DATA: { states: [state] },
  SC_MID_DIRECT_RECHARGE_UPDATE: { state },
  /** Comes before the order: where the gift is bought. */
  CS_MID_DIRECT_RECHARGE: { actId: 'int32' },
  CS_GET_MID_DIRECT_RECHARGE_REWARD: { id: 'int32' },
  CS_GET_DIRECT_RECHARGE_REWARD: { id: 'int32' },
} as const satisfies Descriptions;

type RechargeGifts = typeof rechargeGifts;
declare module '../Messages.ts' {
  interface Messages extends RechargeGifts {}
}

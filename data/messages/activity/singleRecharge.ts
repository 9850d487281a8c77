/** Rewards for buying one product or another during an activity. */
import type { Descriptions } from '../Messages.ts';

export const singleRecharge = {
  /** `rewardIds` and `claimed` are rows of `SINGLERECHARGE_FIG`, `bought` are products. */
  SC_SINGLERECHARGE_INFOCOM: { actId: 'int32', rewardIds: ['int32'], bought: ['int32'], claimed: ['int32'] },
  CS_SINGLERECHARGE_AWARDNEW: { act_id: 'int32', gift_id: 'int32' },
  /** Offers the next reward of the same group in its place. */
  CS_CHANGEANOTHER_AWARDCOM: { id: 'int32' },
} as const satisfies Descriptions;

type SingleRecharge = typeof singleRecharge;
declare module '../Messages.ts' {
  interface Messages extends SingleRecharge {}
}

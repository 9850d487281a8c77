/** Rewards for all that was recharged during an activity. */
import type { Descriptions } from '../Messages.ts';

export const rechargeRewards = {
  /** Of some activities; `reached` and `claimed` are rows of `RECH_REWARD_FIG`. */
  SC_RECHARGE_ACTIVITY_PANEL_DATA: {
    states: [
      {
        actId: 'int32',
        recharge: 'int32',
        /** On which something was recharged. */
        days: 'int32',
        isToday: 'bool',
        reached: ['int32'],
        claimed: ['int32'],
      },
    ],
  },
  /** `id` 0 claims all that can be claimed. */
  CS_GET_RECHARGE_REWARD: { id: 'int32', act_id: 'int32' },
} as const satisfies Descriptions;

type RechargeRewards = typeof rechargeRewards;
declare module '../Messages.ts' {
  interface Messages extends RechargeRewards {}
}

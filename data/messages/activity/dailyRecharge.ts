/** Rewards for recharging so much within a day, and on several days. */
import type { Descriptions } from '../Messages.ts';

export const dailyRecharge = {
  /** Keys are rows of `DAILYRECH_FIG`, states those of `ActivityConst.RECHARGE_REWARD_STATE`. */
  SC_DAILYRECH_PANEL: { actId: 'int32', rows: [{ id: 'int32', state: 'int32' }], recharge: 'int32' },
  CS_GET_DAILYRECH_AWARD: { id: 'int32' },
  /** By the amount of a day: on how many days it was reached, and the state of the last of them. */
  SC_CON_RECARGE_INFO: {
    milestones: [{ money: 'int32', day: 'int32', level: 'int32', status: 'int32' }],
  },
  CS_GET_CON_RECHARGE_REWARD: { pay_money: 'int32' },
} as const satisfies Descriptions;

type DailyRecharge = typeof dailyRecharge;
declare module '../Messages.ts' {
  interface Messages extends DailyRecharge {}
}

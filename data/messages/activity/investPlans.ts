/** Plans that are paid for once, and then bring something for each day. */
import type { Descriptions } from '../Messages.ts';

/** Rows of `INVESTPLAN_FIG`: those that wait, and those that were taken. Before the plan is bought there are none. */
const plan = { actId: 'int32', reached: ['int32'], claimed: ['int32'] } as const;

export const investPlans = {
  SC_INVESTPLANINFO: { plans: [plan] },
  SC_INVEST_PLAN_INFO_UPDATA: { plan },
  CS_GET_INVESTREWARD: { ids: ['int32'], act_id: 'int32' },
} as const satisfies Descriptions;

type InvestPlans = typeof investPlans;
declare module '../Messages.ts' {
  interface Messages extends InvestPlans {}
}

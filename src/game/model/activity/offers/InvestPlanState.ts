/** Plans that are paid for once, and then bring something for each day. */
import { Family } from '#core/base/Family';
import { activities } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import type { ItemCount } from '#data/tables/Tables';
import { rowsOfActivity } from '#rules/rowsOfActivity';
import { moneyAmount } from '../../common/realMoney.ts';
import type { Reply } from '../../Reply.ts';

/**
 * Keeps the plans as last told and joins them with the config rows of their days. A reply about
 * one plan is merged into the list and goes through the same setter as a full list, so the red
 * dots are recounted in one place. Whether a day can be taken or was taken depends on its id being
 * in `reached` or `claimed`.
 */
type Plan = Reply<'SC_INVEST_PLAN_INFO_UPDATA'>['plan'];

export interface InvestPlanDay {
  id: number;
  /** The plan. */
  type: number;
  /** From 1. */
  idx: number;
  rewards: readonly ItemCount[];
  rechargeId: number;
  money: number;
  /**
   * Stays true once the reward was taken, so what waits is `canGet` without `getted`.
   */
  canGet: boolean;
  getted: boolean;
  /** How many days have brought something; 0 while the plan is not bought. The same on all days. */
  day: number;
}

const FIRST_PLAN = 2004;

/**
 * The order by id matters: the place in this list becomes the day's `idx`.
 */
const rowsOf = (activity: number) =>
  rowsOfActivity(ConfigUtil.getTable('INVESTPLAN_FIG'), activity)
    .map(([id, row]) => ({ ...row, id }))
    .sort((a, b) => a.id - b.id);

export class InvestPlanState extends Family {
  investPlans: readonly Plan[] = [];

  setInvestPlans({ plans }: Reply<'SC_INVESTPLANINFO'>): void {
    this.investPlans = plans;
    // Only `reached` lights the dot; claimed days do not count.
    for (const { actId, reached } of plans) activities().redDots[actId] = reached.length > 0;
    activities().rollUpRedDots();
  }

  updateInvestPlan({ plan }: Reply<'SC_INVEST_PLAN_INFO_UPDATA'>): void {
    // Swaps a plan that is already in the list; one that is not there is not added.
    this.setInvestPlans({
      plans: this.investPlans.map(known => (known.actId === plan.actId ? plan : known)),
    });
  }

  findByActId<Entry extends { readonly actId: number }>(
    list: readonly Entry[],
    activity: number,
  ): Entry | null {
    return list.find(({ actId }) => actId === activity) ?? null;
  }

  getInvestPlanRewards(activity = FIRST_PLAN): InvestPlanDay[] {
    // An unknown plan still lists all its days, with none to take and `day` at 0. With days 1 and
    // 2 in `claimed` and 3 in `reached`, `day` is 3: the first two are `getted`, the third only
    // `canGet`, the fourth neither.
    const { claimed = [], reached = [] } = this.findByActId(this.investPlans, activity) ?? {};
    return rowsOf(activity).map(({ id, recharge, rewards }, place) => {
      const { altPrice, price = 0 } = ConfigUtil.getRow('RECHARGE_FIG', recharge) ?? {};
      const getted = claimed.includes(id);
      return {
        id,
        type: activity,
        idx: place + 1,
        rewards,
        rechargeId: recharge,
        money: moneyAmount({ altPrice, price }),
        canGet: getted || reached.includes(id),
        getted,
        day: reached.length + claimed.length,
      };
    });
  }

  /** All that the plan brings, by ascending item. */
  getInvestPlanTotals(activity = FIRST_PLAN): ItemCount[] {
    // Adds up by item: 5 and 3 of the same item on two days become one entry of 8.
    const sums = new Map<number, number>();
    for (const [item, count] of rowsOf(activity).flatMap(({ rewards }) => rewards))
      sums.set(item, (sums.get(item) ?? 0) + count);
    return [...sums].sort(([a], [b]) => a - b);
  }
}

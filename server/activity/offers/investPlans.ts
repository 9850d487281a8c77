/** Plans that are paid for once, and then bring something for each day that they have run. */
import { ActivityConst } from '#data/const/ActivityConst';
import { CommonConst } from '#data/const/CommonConst';
import { ServerConst } from '#data/const/ServerConst';
import { rowsOfActivity } from '#rules/rowsOfActivity';
import { CHARGE_TYPE } from '../../../data/tables/activity/recharge.ts';
import { award } from '../../shop/bag.ts';
import type { Feature } from '../../world/Feature.ts';
import { CANNOT_BE_CLAIMED, Refusal, SOLD_OUT } from '../../world/Refusal.ts';
import type { Role } from '../../world/Role.ts';
import { readRow, readTable } from '../../world/TableRows.ts';
import { ActivityNotes } from '../ActivityNotes.ts';
import { runOf } from '../ActivityRuns.ts';

/**
 * Unlocks one row of a bought plan for each day since its activity began. The purchase sets a flag
 * in the notes, and from then on the rows up to today wait until they are claimed. The lists sent
 * to the client and the check of a claim both use waitingDays, so they agree on what is open.
 */
const { CS_GET_INVESTREWARD, SC_INVESTPLANINFO, SC_INVEST_PLAN_INFO_UPDATA } = ServerConst.MESSAGE_ID;
const { SOURCE_YI_JIAN } = CommonConst.ITEM_SOURCE;

interface Plan {
  isBought: boolean;
  claimed: number[];
}

/**
 * At the end the rows of all days are given, not just those up to today, as long as the plan was
 * bought and they were not claimed.
 */
const plans = new ActivityNotes<Plan>(
  [ActivityConst.KIND.INVERT_PLAN_TYPE],
  () => ({
    isBought: false,
    claimed: [],
  }),
  { left: (plan, activity) => rewardsOf(untaken(daysOf(activity), plan)) },
);

const daysOf = (activity: number): number[] =>
  rowsOfActivity(readTable('INVESTPLAN_FIG'), activity).map(([id]) => id);
const rewardsOf = (days: readonly number[]) =>
  days.flatMap(id => readRow('INVESTPLAN_FIG', id)?.rewards ?? []);
/**
 * Without a purchase nothing waits, so a claim for such a plan is refused further on.
 */
const untaken = (days: readonly number[], { claimed, isBought }: Plan) =>
  isBought ? days.filter(id => !claimed.includes(id)) : [];

/** Those up to today that wait. */
function waitingDays(role: Role, activity: number, plan: Plan): number[] {
  // If no run is found, the start falls back to now. The slice ends one past the days since the
  // start: 0 days open the first row, 2 days open three.
  const [start = role.world.clock.now] = runOf(role, activity) ?? [];
  return untaken(daysOf(activity).slice(0, role.world.clock.daysSince(start) + 1), plan);
}

const recordOf = (role: Role, actId: number) => {
  const plan = plans.of(role, actId);
  return { actId, reached: waitingDays(role, actId, plan), claimed: plan.claimed };
};
const tellAll = (role: Role) =>
  role.send(SC_INVESTPLANINFO, { plans: plans.all(role).map(([activity]) => recordOf(role, activity)) });
const tellOne = (role: Role, activity: number) =>
  role.send(SC_INVEST_PLAN_INFO_UPDATA, { plan: recordOf(role, activity) });

export const investPlans = {
  enter: tellAll,
  newDay: tellAll,
  requests: {
    [CS_GET_INVESTREWARD](role, { act_id, ids }) {
      const plan = plans.of(role, act_id);
      // Filtering the waiting days by the request, and not the other way round, drops ids that are
      // not open and lets an id sent twice count once.
      const claimed = waitingDays(role, act_id, plan).filter(id => ids.includes(id));
      if (claimed.length === 0) throw new Refusal(CANNOT_BE_CLAIMED);
      // The ids are noted before the award, so the rows no longer wait when the rewards are handed
      // out.
      plan.claimed.push(...claimed);
      award(role, rewardsOf(claimed), SOURCE_YI_JIAN);
      tellOne(role, act_id);
    },
  },
  sales: {
    /** The product has the number of its plan. */
    [CHARGE_TYPE.INVEST]: {
      // A plan can be bought once, so this is 1 before the purchase and 0 after it.
      left: (role, { id }) => Number(!plans.of(role, id).isBought),
      deliver(role, { id }, at) {
        plans.count(role, id, at, plan => {
          if (plan.isBought) throw new Refusal(SOLD_OUT);
          plan.isBought = true;
        });
        // The purchase is counted for its own time, at, and the activity may be over by now; then
        // there is no state to send.
        if (plans.isOn(role, id)) tellOne(role, id);
      },
    },
  },
} satisfies Feature;

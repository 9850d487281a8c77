/** Rewards for all that was recharged during an activity, or for recharging on several days. */
import { ActivityConst } from '#data/const/ActivityConst';
import { CommonConst } from '#data/const/CommonConst';
import { ServerConst } from '#data/const/ServerConst';
import { dayStart } from '#data/const/time';
import { rowsOfActivity } from '#rules/rowsOfActivity';
import { award } from '../../shop/bag.ts';
import type { Feature } from '../../world/Feature.ts';
import { checkClaim } from '../../world/Refusal.ts';
import type { Role } from '../../world/Role.ts';
import { readRow, readTable } from '../../world/TableRows.ts';
import { ActivityNotes } from '../ActivityNotes.ts';

/**
 * Keeps what a role paid on each day of an activity and which reward rows it has claimed. Which
 * rows are reached is not stored but worked out anew from the daily sums, for the panel, for
 * claims and for what is left in the notes. A payment adds to one day's sum and a claim appends
 * row ids, and the panel data is sent again after both.
 */
const { CS_GET_RECHARGE_REWARD, SC_RECHARGE_ACTIVITY_PANEL_DATA } = ServerConst.MESSAGE_ID;
const { SOURCE_ALL_ACTIVITY, SOURCE_YI_JIAN } = CommonConst.ITEM_SOURCE;
const { DAILY_TOAL_RECHARGE_TYPE, HORCRUX, NORMAL_RECHARGE_TYPE, RECHARGE_TYPE } = ActivityConst.KIND;

interface Recharges {
  /** By day. */
  sums: Record<number, number>;
  /**
   * Row ids of RECH_REWARD_FIG. Claims are taken from unclaimedRows, so an id that stands here is
   * not paid out again.
   */
  claimed: number[];
}

const recharges = new ActivityNotes<Recharges>(
  [RECHARGE_TYPE, NORMAL_RECHARGE_TYPE, DAILY_TOAL_RECHARGE_TYPE, HORCRUX],
  () => ({ sums: {}, claimed: [] }),
  { left: (notes, activity) => rewardsOf(unclaimedRows(activity, notes)) },
);

/**
 * Several payments on one day share a key, so they count as one day.
 */
const daysIn = ({ sums }: Recharges): number => Object.keys(sums).length;
const totalOf = ({ sums }: Recharges): number => Object.values(sums).reduce((total, sum) => total + sum, 0);

/**
 * A row with daysNeeded ignores its price. After payments of 30 and 70 on two days, a row with
 * daysNeeded 2 is reached, and so is a row without it at price 100, but not one at price 101.
 */
const reachedRows = (activity: number, notes: Recharges): number[] =>
  rowsOfActivity(readTable('RECH_REWARD_FIG'), activity)
    .filter(([, { daysNeeded, price }]) =>
      daysNeeded ? daysIn(notes) >= daysNeeded : totalOf(notes) >= price,
    )
    .map(([id]) => id);

const unclaimedRows = (activity: number, notes: Recharges): number[] =>
  reachedRows(activity, notes).filter(id => !notes.claimed.includes(id));

const rewardsOf = (rows: readonly number[]) =>
  rows.flatMap(id => readRow('RECH_REWARD_FIG', id)?.rewards ?? []);

function tell(role: Role, told: readonly (readonly [activity: number, notes: Recharges])[]): void {
  const states = told.map(([actId, notes]) => ({
    actId,
    recharge: totalOf(notes),
    days: daysIn(notes),
    isToday: dayStart(role.world.clock.now) in notes.sums,
    reached: reachedRows(actId, notes),
    claimed: notes.claimed,
  }));
  role.send(SC_RECHARGE_ACTIVITY_PANEL_DATA, { states });
}

const tellAll = (role: Role) => tell(role, recharges.all(role));

export const rechargeRewards = {
  enter: tellAll,
  newDay: tellAll,
  paid(role, { price }, at) {
    // The moment is that of the order, so a payment confirmed after midnight still counts for the
    // day before.
    const day = dayStart(at);
    recharges.countInAll(role, at, ({ sums }) => {
      sums[day] = (sums[day] ?? 0) + price;
    });
    tellAll(role);
  },
  requests: {
    [CS_GET_RECHARGE_REWARD](role, { act_id, id }) {
      const notes = recharges.of(role, act_id);
      const left = unclaimedRows(act_id, notes);
      // An id of 0 asks for all that waits. Any other id gives one row, or none if it is unknown,
      // not reached or already claimed.
      const claimed = id === 0 ? left : left.filter(row => row === id);
      checkClaim(claimed.length > 0, notes.claimed.includes(id));
      // Must follow the check, which needs the list as it was before this claim.
      notes.claimed.push(...claimed);
      // The panel lets all of them fly into the bag before it tells of them.
      const reason = id === 0 ? SOURCE_YI_JIAN : SOURCE_ALL_ACTIVITY;
      award(role, rewardsOf(claimed), reason);
      tell(role, [[act_id, notes]]);
    },
  },
} satisfies Feature;

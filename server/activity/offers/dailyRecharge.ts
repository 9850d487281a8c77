/** Rewards for recharging so much within a day, and on several days of an activity. */
import { ActivityConst } from '#data/const/ActivityConst';
import { CommonConst } from '#data/const/CommonConst';
import { ServerConst } from '#data/const/ServerConst';
import { dayStart } from '#data/const/time';
import { rowsOfActivity } from '#rules/rowsOfActivity';
import type { ItemCount } from '../../../data/tables/Tables.ts';
import { award } from '../../shop/bag.ts';
import type { Feature } from '../../world/Feature.ts';
import { CANNOT_BE_CLAIMED, checkClaim, Refusal } from '../../world/Refusal.ts';
import type { Role } from '../../world/Role.ts';
import { readRow, readTable } from '../../world/TableRows.ts';
import { ActivityNotes } from '../ActivityNotes.ts';
import { mailLeftovers } from '../Leftovers.ts';

/**
 * Adds up what a role pays per day and derives two kinds of rewards from these sums. Rows of an
 * activity are claimed on the day itself, while steps of an amount open with the number of days on
 * which that amount was reached. Payments enter through paid, and the states sent to the client
 * are worked out anew from the notes. Whatever earlier days have left unclaimed is noted as taken
 * and mailed, on a new day and after a payment.
 */
const ID = ServerConst.MESSAGE_ID;
const { SOURCE_ALL_ACTIVITY } = CommonConst.ITEM_SOURCE;
const { CANGET, GETTED, UN_RECHARGE } = ActivityConst.RECHARGE_REWARD_STATE;

interface Recharges {
  /** By day: how much, and the rows whose reward was taken. */
  days: Record<number, { sum: number; claimed: number[] }>;
  /** By amount: how many steps were taken. Each day on which it is reached opens the next one. */
  taken: Record<number, number>;
}

/**
 * Many rows share a price, so the set leaves one entry per amount; each amount has its own chain
 * of steps.
 */
const amounts = [...new Set(Object.values(readTable('CONTINUE_DAILY_RECHARGE')).map(({ price }) => price))];
/** In their order, level by level. */
const stepsOf = (amount: number) =>
  Object.values(readTable('CONTINUE_DAILY_RECHARGE')).filter(({ price }) => price === amount);

/**
 * The arrow hands on two arguments, so now stays infinite in settleDays and the last day of the
 * activity is settled along with the earlier ones.
 */
const recharges = new ActivityNotes<Recharges>(
  [ActivityConst.KIND.DAILY_RECHARGE_TYPE],
  () => ({ days: {}, taken: {} }),
  { left: (notes, activity) => settleDays(notes, activity) },
);

const rowsOf = (activity: number): number[] =>
  rowsOfActivity(readTable('DAILYRECH_FIG'), activity).map(([id]) => id);

const today = ({ world }: Role): number => dayStart(world.clock.now);
/**
 * For a day without payments this gives a fresh record that is not stored. Reading it is fine, but
 * a push to its claimed list would be lost.
 */
const dayOf = ({ days }: Recharges, day: number) => days[day] ?? { sum: 0, claimed: [] };

function stateOf(notes: Recharges, day: number, row: number): number {
  const { claimed, sum } = dayOf(notes, day);
  if (claimed.includes(row)) return GETTED;
  const { price = 0 } = readRow('DAILYRECH_FIG', row) ?? {};
  // The sum must be above 0 as well, or a row with price 0, or an id without a row, could be
  // claimed on a day without any payment.
  return sum > 0 && sum >= price ? CANGET : UN_RECHARGE;
}

/** On how many days before that one it was reached. */
const daysWith = ({ days }: Recharges, amount: number, before = Number.POSITIVE_INFINITY): number =>
  Object.entries(days).filter(([day, { sum }]) => Number(day) < before && sum >= amount).length;

/** The last step that a day has opened. After the last one of a level, the next level begins on another day. */
function milestoneOf(notes: Recharges, amount: number, now: number) {
  const steps = stepsOf(amount);
  // More days may reach the amount than there are steps, so the count is capped to keep
  // steps[reached - 1] on an existing step.
  const reached = Math.min(daysWith(notes, amount), steps.length);
  const { day = 0, level = 1 } = steps[reached - 1] ?? {};
  const next = steps[reached];
  if (next && dayOf(notes, now).sum < amount) {
    // Today has not reached the amount yet, so the place shown is where the role stands. With
    // three steps in level 1 and three days reached, next belongs to level 2 and the place is day
    // 0 of level 2; with two days reached it stays at day 2 of level 1.
    const place = next.level > level ? { day: 0, level: next.level } : { day, level };
    return { money: amount, ...place, status: UN_RECHARGE };
  }
  // An amount without steps gives reached 0 and hence GETTED, which makes a claim for an unknown
  // amount end in a refusal.
  return { money: amount, day, level, status: (notes.taken[amount] ?? 0) < reached ? CANGET : GETTED };
}

function tell(role: Role, actId: number, notes: Recharges): void {
  const now = today(role);
  const rows = rowsOf(actId).map(id => ({ id, state: stateOf(notes, now, id) }));
  role.send(ID.SC_DAILYRECH_PANEL, { actId, rows, recharge: dayOf(notes, now).sum });
  const milestones = amounts.map(amount => milestoneOf(notes, amount, now));
  role.send(ID.SC_CON_RECARGE_INFO, { milestones });
}

function tellAll(role: Role): void {
  for (const [activity, notes] of recharges.all(role)) tell(role, activity, notes);
}

/**
 * Notes the steps as taken and returns their rewards, so a second call with the same until returns
 * nothing. With 1 taken and until 3, it gives the second and third steps and notes 3. If until is
 * below what was taken, the slice is empty and the higher number is kept.
 */
function takeSteps(notes: Recharges, amount: number, until: number): ItemCount[] {
  const taken = notes.taken[amount] ?? 0;
  notes.taken[amount] = Math.max(taken, until);
  return stepsOf(amount)
    .slice(taken, until)
    .flatMap(({ rewards }) => rewards);
}

/** What days that are over have brought and nobody has taken. */
function settleDays(notes: Recharges, activity: number, now = Number.POSITIVE_INFINITY): ItemCount[] {
  const past = Object.keys(notes.days)
    .map(Number)
    .filter(day => day < now);
  const ofDays = past.flatMap(day => {
    const rows = rowsOf(activity).filter(row => stateOf(notes, day, row) === CANGET);
    // The rows are put among the claimed ones before their rewards are returned, which keeps a
    // later settlement from paying them again.
    notes.days[day]?.claimed.push(...rows);
    return rows.flatMap(row => readRow('DAILYRECH_FIG', row)?.rewards ?? []);
  });
  return [...ofDays, ...amounts.flatMap(amount => takeSteps(notes, amount, daysWith(notes, amount, now)))];
}

function settleAll(role: Role): void {
  // The start of today is the bound, so today's rewards stay open for claiming.
  for (const [activity, notes] of recharges.all(role))
    mailLeftovers(role, activity, settleDays(notes, activity, today(role)));
  tellAll(role);
}

function reward(role: Role, rewards: readonly ItemCount[]): void {
  award(role, rewards, SOURCE_ALL_ACTIVITY);
  tellAll(role);
}

export const dailyRecharge = {
  enter: tellAll,
  newDay: settleAll,
  paid(role, { price }, at) {
    recharges.countInAll(role, at, notes => {
      // The payment counts for the day of its own time, even if it is handled after midnight. The
      // claimed list is carried over, or rows already taken that day would open again.
      const { claimed, sum } = dayOf(notes, dayStart(at));
      notes.days[dayStart(at)] = { sum: sum + price, claimed };
    });
    // A payment that falls on a past day may open rewards there, and row claims look at today
    // alone; settling at once mails them.
    settleAll(role);
  },
  requests: {
    [ID.CS_GET_DAILYRECH_AWARD](role, { id }) {
      const row = readRow('DAILYRECH_FIG', id);
      const notes = row && recharges.of(role, row.activity);
      const state = notes && stateOf(notes, today(role), id);
      checkClaim(state === CANGET && notes, state === GETTED);
      // CANGET needs a sum above 0, so the day has a stored record by now and the push reaches it.
      notes?.days[today(role)]?.claimed.push(id);
      reward(role, row?.rewards ?? []);
    },
    [ID.CS_GET_CON_RECHARGE_REWARD](role, { pay_money: amount }) {
      const found = recharges
        .all(role)
        .find(([, notes]) => milestoneOf(notes, amount, today(role)).status === CANGET);
      if (!found) throw new Refusal(CANNOT_BE_CLAIMED);
      // Without a bound on the day, today counts too, so all steps opened so far are taken in one
      // claim.
      reward(role, takeSteps(found[1], amount, daysWith(found[1], amount)));
    },
  },
} satisfies Feature;

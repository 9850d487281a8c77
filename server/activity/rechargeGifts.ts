/** Gifts that are bought with money during an activity, and then taken. */
import { ActivityConst } from '#core/const/ActivityConst';
import { CommonConst } from '#core/const/CommonConst';
import { ServerConst } from '#core/const/ServerConst';
import { CHARGE_TYPE } from '../../data/tables/activity/recharge.ts';
import { earn, showGains } from '../shop/bag.ts';
import type { Feature } from '../world/Feature.ts';
import { CANNOT_BE_CLAIMED, NONE_LEFT, NOT_POSSIBLE, Refusal } from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';
import { readRow, readTable } from '../world/TableRows.ts';
import { ActivityNotes } from './ActivityRuns.ts';
import { mailLeftovers } from './Leftovers.ts';

/**
 * Counts for each gift row how often it was bought and how often it was taken; the difference
 * waits for the player. A sale raises the first number, and a request raises the second and hands
 * out the rewards. What still waits is mailed when the activity ends, or at a new day for rows
 * that count by the day. The client gets the state of an activity after each sale and each taking,
 * and that of all activities on entering and on a new day.
 */
const ID = ServerConst.MESSAGE_ID;
const { SOURCE_ALL_ACTIVITY } = CommonConst.ITEM_SOURCE;
const { DIRECT_RECHARGE_TYEP, GIFT_TYPE } = ActivityConst.KIND;
/** Of `limitType`; all others count by the day. */
const WHOLE_ACTIVITY = 1;

interface Gifts {
  /** By row: how often it was bought, and how often what was bought was taken. */
  bought: Record<number, number>;
  /**
   * Does not exceed bought: take refuses when nothing waits, and renew deletes both counts of a
   * row together.
   */
  taken: Record<number, number>;
}

const gifts = new ActivityNotes<Gifts>([DIRECT_RECHARGE_TYEP, GIFT_TYPE], () => ({ bought: {}, taken: {} }));

const rowsOf = (activity: number) =>
  Object.entries(readTable('DIRECT_BIG_RECHARGE_FIG')).filter(([, row]) => row.activity === activity);
/**
 * Goes from a product to its row, whatever the activity. The key comes as text, so callers turn it
 * into a number.
 */
const offerOf = (product: number) =>
  Object.entries(readTable('DIRECT_BIG_RECHARGE_FIG')).find(([, { recharge }]) => recharge === product);

const boughtOf = ({ bought }: Gifts, row: number): number => bought[row] ?? 0;
const waitingOf = (notes: Gifts, row: number): number => boughtOf(notes, row) - (notes.taken[row] ?? 0);

function stateOf(actId: number, notes: Gifts) {
  const rewardIds = rowsOf(actId).map(([id]) => Number(id));
  // A row without a buyLimit counts as sold out from the start, which agrees with check: that
  // refuses to sell it.
  const isSoldOut = (row: number) =>
    boughtOf(notes, row) >= (readRow('DIRECT_BIG_RECHARGE_FIG', row)?.buyLimit ?? 0);
  // A row is claimed only when nothing more can be bought or taken. With a limit of 2, one bought
  // and taken is in neither list, two bought and one taken is reached, and two of both is reached
  // and claimed.
  const claimed = rewardIds.filter(row => isSoldOut(row) && waitingOf(notes, row) === 0);
  return {
    actId,
    rewardIds,
    reached: rewardIds.filter(row => waitingOf(notes, row) > 0 || claimed.includes(row)),
    claimed,
    buys: rewardIds.map(id => ({ id, count: boughtOf(notes, id) })).filter(({ count }) => count > 0),
  };
}

const tellAll = (role: Role) =>
  role.send(ID.SC_MID_DIRECT_RECHARGE_DATA, {
    states: gifts.all(role).map(([activity, notes]) => stateOf(activity, notes)),
  });
const tellOne = (role: Role, activity: number) =>
  role.send(ID.SC_MID_DIRECT_RECHARGE_UPDATE, { state: stateOf(activity, gifts.of(role, activity)) });

/** What was paid for and not taken. */
const leftIn = (notes: Gifts) =>
  Object.keys(notes.bought)
    .map(Number)
    .flatMap(row =>
      Array.from(
        { length: waitingOf(notes, row) },
        () => readRow('DIRECT_BIG_RECHARGE_FIG', row)?.rewards ?? [],
      ),
    )
    .flat();

function take(role: Role, id: number): void {
  const row = readRow('DIRECT_BIG_RECHARGE_FIG', id);
  if (!row) throw new Refusal(NOT_POSSIBLE);
  // The request names only the row, so the activity whose notes count is read from the table.
  const notes = gifts.of(role, row.activity);
  if (waitingOf(notes, id) <= 0) throw new Refusal(CANNOT_BE_CLAIMED);
  // One request takes one piece. Whoever has bought three has to ask three times.
  notes.taken[id] = (notes.taken[id] ?? 0) + 1;
  earn(role, row.rewards, SOURCE_ALL_ACTIVITY);
  showGains(role, row.rewards, SOURCE_ALL_ACTIVITY);
  tellOne(role, row.activity);
}

/** Offers of each day begin anew. */
function renew(role: Role): void {
  for (const [activity, notes] of gifts.all(role)) {
    const daily = rowsOf(activity).filter(([, { limitType }]) => limitType !== WHOLE_ACTIVITY);
    const isDaily = new Set(daily.map(([id]) => Number(id)));
    // Only the purchases are narrowed down. leftIn starts from their keys, so the taken counts of
    // other rows do no harm.
    const left = Object.fromEntries(Object.entries(notes.bought).filter(([id]) => isDaily.has(Number(id))));
    // Has to come before the deletes, which remove the only record of what was paid for. A daily
    // row bought 3 times and taken once sends its rewards twice.
    mailLeftovers(role, activity, leftIn({ ...notes, bought: left }));
    for (const id of isDaily) {
      // Both counts go together. If taken stayed behind, the next day's first purchase would seem
      // to be taken already.
      delete notes.bought[id];
      delete notes.taken[id];
    }
  }
}

export const rechargeGifts = {
  enter: tellAll,
  newDay(role) {
    // For an ended activity the leftovers of all its rows are mailed, while renew mails and clears
    // only rows that count by the day.
    for (const [activity, notes] of gifts.takeEnded(role)) mailLeftovers(role, activity, leftIn(notes));
    renew(role);
    tellAll(role);
  },
  requests: {
    /** The order itself tells what is bought. */
    [ID.CS_MID_DIRECT_RECHARGE]() {},
    [ID.CS_GET_MID_DIRECT_RECHARGE_REWARD]: (role, { id }) => take(role, id),
    [ID.CS_GET_DIRECT_RECHARGE_REWARD]: (role, { id }) => take(role, id),
  },
  sales: {
    [CHARGE_TYPE.GIFT]: {
      check(role, { id }) {
        const [row, offer] = offerOf(id) ?? [];
        if (!offer) throw new Refusal(NOT_POSSIBLE);
        // Looks at paid purchases only. An order that is still unpaid does not count towards the
        // limit.
        if (boughtOf(gifts.of(role, offer.activity), Number(row)) >= (offer.buyLimit ?? 0))
          throw new Refusal(NONE_LEFT);
      },
      deliver(role, { id }) {
        const [row, offer] = offerOf(id) ?? [];
        if (!offer) return;
        // Paid after the end: it comes at once.
        if (!gifts.isOn(role, offer.activity)) {
          // Nothing is noted in this case, so there is nothing to take later.
          mailLeftovers(role, offer.activity, offer.rewards);
          return;
        }
        const notes = gifts.of(role, offer.activity);
        // Only counts the purchase. The rewards come when the player takes them, or by mail if he
        // doesn't.
        notes.bought[Number(row)] = boughtOf(notes, Number(row)) + 1;
        tellOne(role, offer.activity);
      },
    },
  },
} satisfies Feature;

/** Rewards for buying one product or another during an activity: one of each group. */
import { ActivityConst } from '#data/const/ActivityConst';
import { CommonConst } from '#data/const/CommonConst';
import { ServerConst } from '#data/const/ServerConst';
import { rowsOfActivity } from '#rules/rowsOfActivity';
import { award } from '../../shop/bag.ts';
import type { Feature } from '../../world/Feature.ts';
import { CANNOT_BE_CLAIMED, NOT_POSSIBLE, Refusal } from '../../world/Refusal.ts';
import type { Role } from '../../world/Role.ts';
import { readRow, readTable } from '../../world/TableRows.ts';
import { ActivityNotes } from '../ActivityNotes.ts';

/**
 * Offers one reward row of each group at a time: the one that the role has switched to, or else
 * the first. A payment notes the product, and a row on offer can be claimed once its product is
 * bought. Switching moves round the rows of a group until the offered one is claimed. Whatever
 * changes the notes then sends the activity's whole state to the client.
 */
const ID = ServerConst.MESSAGE_ID;
const { SOURCE_ALL_ACTIVITY } = CommonConst.ITEM_SOURCE;

interface Recharges {
  /** By group: the reward that the player wants, if it is not the first one. */
  chosen: Record<number, number>;
  /** Products for which there is a reward. */
  bought: number[];
  /**
   * Row ids, whereas bought holds product ids.
   */
  claimed: number[];
}

const recharges = new ActivityNotes<Recharges>(
  [ActivityConst.KIND.SINGLE_RECHARGE_TYPE],
  () => ({
    chosen: {},
    bought: [],
    claimed: [],
  }),
  { left: (notes, activity) => ready(activity, notes).flatMap(({ rewards }) => rewards) },
);

const rowsOf = (activity: number) =>
  rowsOfActivity(readTable('SINGLERECHARGE_FIG'), activity).map(([id, row]) => ({ ...row, id }));

/** One of each group. */
function offered(activity: number, { chosen }: Recharges) {
  const rows = rowsOf(activity);
  // The set drops repeats and keeps the order in which the groups first appear, so the client gets
  // them in table order.
  const groups = [...new Set(rows.map(({ group }) => group))];
  // If rows 11, 12 and 13 form group 1, chosen[1] = 12 offers row 12. With no choice, or with one
  // that is no longer among the rows, row 11 is offered.
  return groups.flatMap(
    group => rows.find(({ id }) => id === chosen[group]) ?? rows.find(row => row.group === group) ?? [],
  );
}

/**
 * Purchases are noted by product, so one purchase makes rows of several groups ready if they share
 * that product.
 */
const ready = (activity: number, notes: Recharges) =>
  offered(activity, notes).filter(
    ({ id, recharge }) => notes.bought.includes(recharge) && !notes.claimed.includes(id),
  );

function tell(role: Role, actId: number, notes: Recharges): void {
  const { bought, claimed } = notes;
  const rewardIds = offered(actId, notes).map(({ id }) => id);
  role.send(ID.SC_SINGLERECHARGE_INFOCOM, { actId, rewardIds, bought, claimed });
}

function tellAll(role: Role): void {
  for (const [activity, notes] of recharges.all(role)) tell(role, activity, notes);
}

export const singleRecharge = {
  enter: tellAll,
  newDay: tellAll,
  paid(role, { id }, at) {
    recharges.countInAll(role, at, (notes, activity) => {
      const isRewarded = rowsOf(activity).some(({ recharge }) => recharge === id);
      // A product is noted once. Buying it again brings no second reward.
      if (isRewarded && !notes.bought.includes(id)) notes.bought.push(id);
    });
    tellAll(role);
  },
  requests: {
    [ID.CS_SINGLERECHARGE_AWARDNEW](role, { act_id, gift_id }) {
      const notes = recharges.of(role, act_id);
      // Searches only what is on offer, so naming another row of the group does not get its
      // reward.
      const row = ready(act_id, notes).find(({ id }) => id === gift_id);
      if (!row) throw new Refusal(CANNOT_BE_CLAIMED);
      notes.claimed.push(gift_id);
      award(role, row.rewards, SOURCE_ALL_ACTIVITY);
      tell(role, act_id, notes);
    },
    [ID.CS_CHANGEANOTHER_AWARDCOM](role, { id }) {
      const row = readRow('SINGLERECHARGE_FIG', id);
      // The request names only a row, so the activity comes from the table. An unknown row leaves
      // notes undefined and is refused below.
      const notes = row && recharges.of(role, row.activity);
      // A claimed row stays the one on offer in its group. Switching away from it would let the
      // role claim a second reward there.
      if (!notes || notes.claimed.includes(id)) throw new Refusal(NOT_POSSIBLE);
      const choices = rowsOf(row.activity).filter(({ group }) => group === row.group);
      // Goes round: with rows 11, 12 and 13, the row after 13 is (2 + 1) % 3 = 0, which is 11. A
      // group of one row gives that row again.
      const next = choices[(choices.findIndex(choice => choice.id === id) + 1) % choices.length];
      // The client names the row that it wants to leave. In a group of several rows, a repeated
      // request finds that row no longer on offer and is refused instead of skipping one.
      const isOffered = offered(row.activity, notes).some(offer => offer.id === id);
      if (!next || !isOffered) throw new Refusal(NOT_POSSIBLE);
      notes.chosen[row.group] = next.id;
      tell(role, row.activity, notes);
    },
  },
} satisfies Feature;

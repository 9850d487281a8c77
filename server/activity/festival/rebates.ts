/** Part of what is recharged during a festival comes back in jade: the more, the greater the part. */
import { ActivityConst } from '#data/const/ActivityConst';
import { CommonConst } from '#data/const/CommonConst';
import { JADE } from '#data/const/items';
import { ServerConst } from '#data/const/ServerConst';
import { jadeFor } from '../../../data/tables/shop/Worth.ts';
import type { ItemCount } from '../../../data/tables/Tables.ts';
import { award } from '../../shop/bag.ts';
import type { Feature } from '../../world/Feature.ts';
import { CANNOT_BE_CLAIMED, Refusal } from '../../world/Refusal.ts';
import type { Role } from '../../world/Role.ts';
import { readRow } from '../../world/TableRows.ts';
import { ActivityNotes } from '../ActivityNotes.ts';

/**
 * Payments add to a running total, and the rebate due is worked out from that total whenever it is
 * needed, less what was already taken. The due amount itself is not stored, so the message to the
 * client, the claim and the `left` option go through `waitingIn` and agree with each other.
 */
const { CS_RECAHRGE_REBATE_DRAW, SC_RECHARGE_REBATE } = ServerConst.MESSAGE_ID;
const { SOURCE_ALL_ACTIVITY } = CommonConst.ITEM_SOURCE;

interface Rebate {
  /** In yuan. */
  recharged: number;
  /** In jade. */
  taken: number;
}

const rebateNotes = new ActivityNotes<Rebate>(
  [ActivityConst.KIND.RECHARGE_REBATE_TYPE],
  () => ({
    recharged: 0,
    taken: 0,
  }),
  { left: (notes, activity) => [[JADE, waitingIn(activity, notes)]] },
);

function rateOf(activity: number, { recharged }: Rebate): number {
  // An activity without a row has no tiers and so a rate of 0, as does a sum below the first
  // threshold.
  const { tiers = [] } = readRow('OVERLAY_ACTIVITY_CUMULATIVE', activity) ?? {};
  // `findLast` takes the last threshold reached, so the tiers have to stand in ascending order.
  // With tiers [100, 10] and [500, 20], a sum of 600 gives 20 per cent of the whole 600, not just
  // of the part above 500.
  return tiers.findLast(([threshold]) => threshold <= recharged)?.[1] ?? 0;
}

/** A better rate counts for what was recharged before as well. */
const waitingIn = (activity: number, notes: Rebate): number =>
  jadeFor((notes.recharged * rateOf(activity, notes)) / 100)[1] - notes.taken;

function tell(role: Role, actId: number, notes: Rebate): void {
  role.send(SC_RECHARGE_REBATE, {
    actId,
    rebateNum: waitingIn(actId, notes),
    rebateRate: rateOf(actId, notes),
    rechargeTotal: notes.recharged,
  });
}

const tellAll = (role: Role): void => {
  for (const [activity, notes] of rebateNotes.all(role)) tell(role, activity, notes);
};

export const rebates = {
  enter: tellAll,
  newDay: tellAll,
  paid(role, { price }, at) {
    rebateNotes.countInAll(role, at, notes => {
      notes.recharged += price;
    });
    tellAll(role);
  },
  requests: {
    /** How much there is, the server knows. */
    [CS_RECAHRGE_REBATE_DRAW](role, { act_id }) {
      const notes = rebateNotes.of(role, act_id);
      const waiting = waitingIn(act_id, notes);
      if (waiting <= 0) throw new Refusal(CANNOT_BE_CLAIMED);
      // Raised by the whole amount before the goods are handed out; `waitingIn` then gives 0 until
      // more is recharged.
      notes.taken += waiting;
      const goods: ItemCount[] = [[JADE, waiting]];
      award(role, goods, SOURCE_ALL_ACTIVITY);
      tell(role, act_id, notes);
    },
  },
} satisfies Feature;

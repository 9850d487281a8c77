/** Gifts that come back every day, week or month. */

import { ActivityConst } from '#data/const/ActivityConst';
import { CommonConst } from '#data/const/CommonConst';
import { PAID_IN } from '#data/const/charges';
import { JADE } from '#data/const/items';
import { ServerConst } from '#data/const/ServerConst';
import { addDays, dateOf, dayStart, momentOf, seconds, weekStart } from '#data/const/time';
import { CHARGE_TYPE } from '../../../data/tables/activity/recharge.ts';
import type { RowOf } from '../../../data/tables/Tables.ts';
import { award, trade } from '../../shop/bag.ts';
import type { Feature } from '../../world/Feature.ts';
import { NOT_POSSIBLE, Refusal, SOLD_OUT } from '../../world/Refusal.ts';
import type { Role } from '../../world/Role.ts';
import { readRow, readTable } from '../../world/TableRows.ts';
import { boughtOf, countBought, countTaken, type Gifts, noGifts, waitingGoods, waitingOf } from '../Gifts.ts';
import { mailLeftovers } from '../Leftovers.ts';
import { TimedNotes } from '../TimedNotes.ts';

/**
 * Groups the rows of the gift table by activity and keeps notes for each group that last until its
 * day, week or month ends. Gifts for money are bought through the sale and taken by a request,
 * while gifts for jade are paid for and handed over in a single request. Free gifts are entered as
 * bought when a group begins, so they go the way of the paid ones. When a period ends, the paid
 * gifts still waiting are mailed.
 */
const ID = ServerConst.MESSAGE_ID;
const { SOURCE_ALL_ACTIVITY } = CommonConst.ITEM_SOURCE;
const { DAILY, WEEK } = ActivityConst.PERIOD;
const { BUY, TAKE } = ActivityConst.LOOP_GIFT_OP;

const gifts = Object.entries(readTable('LOOP_GIFT')).map(([id, row]) => ({ ...row, id: Number(id) }));
/**
 * The map keeps one period per activity, the one of its last row, so the rows of an activity have
 * to agree on it.
 */
const activities = [...new Map(gifts.map(({ activity, period }) => [activity, period]))];
const giftsOf = (activity: number) => gifts.filter(gift => gift.activity === activity);

/**
 * Gives the first moment of the next period. A week that began on a Monday ends at the start of
 * the following Monday; any period other than DAILY and WEEK is treated as a month.
 */
function endOf(period: number, now: number): number {
  if (period === DAILY) return addDays(dayStart(now), 1);
  if (period === WEEK) return addDays(weekStart(now), 7);
  const [year, month] = dateOf(now);
  return momentOf([year, month + 1, 1]);
}

/** Free gifts are there from the beginning. */
function newGroup(activity: number): Gifts {
  // A free gift with a buyLimit of 2 starts the period with 2 noted as bought, and nobody has to
  // order it.
  const free = giftsOf(activity).filter(({ price }) => !price);
  return { ...noGifts(), bought: Object.fromEntries(free.map(({ buyLimit, id }) => [id, buyLimit])) };
}

/**
 * The price is tested too, because a free gift can also be marked as paid in money.
 */
const isForMoney = ({ payment, price }: RowOf<'LOOP_GIFT'>) => Boolean(price) && payment === PAID_IN.MONEY;

const groups = new Map(
  activities.map(([activity, period]) => [
    activity,
    new TimedNotes<Gifts>(`loopGifts ${activity}`, {
      until: (_, moment) => endOf(period, moment),
      begin: () => newGroup(activity),
      /** Whoever has paid gets it; what is free was there to be taken. */
      left: group =>
        waitingGoods(group, id => {
          // For a gift that is free or costs jade the list is empty, so it adds nothing to the
          // mail.
          const row = readRow('LOOP_GIFT', id);
          return row && isForMoney(row) ? row.rewards : [];
        }),
      send: (role, left) => mailLeftovers(role, activity, left),
      tell: tellAll,
    }),
  ]),
);

function notesOf(activity: number): TimedNotes<Gifts> {
  const notes = groups.get(activity);
  if (!notes) throw new Refusal(NOT_POSSIBLE);
  return notes;
}

function rowOf(id: number): RowOf<'LOOP_GIFT'> {
  const row = readRow('LOOP_GIFT', id);
  if (!row) throw new Refusal(NOT_POSSIBLE);
  return row;
}

/**
 * Gifts for jade are handed over at the purchase, so for them the number to be taken is 0.
 */
const recordOf = (group: Gifts, id: number, { buyLimit, payment }: RowOf<'LOOP_GIFT'>) => ({
  id,
  bought: boughtOf(group, id, buyLimit),
  free: payment === PAID_IN.MONEY ? waitingOf(group, id) : 0,
});

/**
 * Has to stay a function declaration: groups refers to it while the module loads, and a constant
 * defined down here would not be ready by then.
 */
function tellAll(role: Role): void {
  const all = activities.map(([actId, period]) => {
    const group = notesOf(actId).of(role);
    return {
      actId,
      endTime: seconds(endOf(period, role.world.clock.now)),
      gifts: giftsOf(actId).map(row => recordOf(group, row.id, row)),
    };
  });
  role.send(ID.SC_LOOP_DIRECT_ACT_INFO, { groups: all });
}

function tellOne(role: Role, id: number): void {
  const row = rowOf(id);
  role.send(ID.SC_LOOP_DIRECT_CHILD_INFO, { gift: recordOf(notesOf(row.activity).of(role), id, row) });
}

/**
 * Serves both the request for jade and the sale for money, so the two follow the same limit.
 */
function leftOf(role: Role, id: number): number {
  const { activity, buyLimit } = rowOf(id);
  return buyLimit - boughtOf(notesOf(activity).of(role), id);
}

export const loopGifts = {
  requests: {
    [ID.CS_LOOP_DIRECT_OP](role, { child_id: id, op_type }) {
      const { activity, payment, price = 0, rewards } = rowOf(id);
      const isPaid = payment === PAID_IN.MONEY;
      // The operation has to fit the payment: TAKE for gifts in money, free ones included, and BUY
      // for the rest. Otherwise a gift for money could be had for jade.
      if (op_type !== (isPaid ? TAKE : BUY)) throw new Refusal(NOT_POSSIBLE);
      const group = notesOf(activity).of(role);
      if (isPaid) {
        // Counting comes before the award, so nothing is handed out if countTaken throws.
        countTaken(group, id);
        award(role, rewards, SOURCE_ALL_ACTIVITY);
      } else {
        if (leftOf(role, id) <= 0) throw new Refusal(SOLD_OUT);
        // Here the count comes last, so a trade that throws leaves the limit untouched.
        trade(role, [[JADE, price]], rewards, SOURCE_ALL_ACTIVITY);
        countBought(group, id);
      }
      tellOne(role, id);
    },
  },
  sales: {
    [CHARGE_TYPE.LOOP_GIFT]: {
      left: (role, { id }) => leftOf(role, id),
      deliver(role, { id }, at) {
        // Counted for the time of the order, at, which may lie in an earlier period than the one
        // tellOne then shows.
        notesOf(rowOf(id).activity).count(role, at, group => countBought(group, id));
        tellOne(role, id);
      },
    },
  },
} satisfies Feature;

/** Gifts that come back every day, week or month. */

import { ActivityConst } from '#data/const/ActivityConst';
import { CommonConst } from '#data/const/CommonConst';
import { JADE } from '#data/const/items';
import { ServerConst } from '#data/const/ServerConst';
import { addDays, dateOf, dayStart, momentOf, seconds, weekStart } from '#data/const/time';
import { PAID_IN } from '../../../data/tables/activity/offers/loopGifts.ts';
import { CHARGE_TYPE } from '../../../data/tables/activity/recharge.ts';
import type { RowOf } from '../../../data/tables/Tables.ts';
import { award, times, trade } from '../../shop/bag.ts';
import type { Feature } from '../../world/Feature.ts';
import { CANNOT_BE_CLAIMED, NOT_POSSIBLE, Refusal, SOLD_OUT } from '../../world/Refusal.ts';
import type { Role } from '../../world/Role.ts';
import { readRow, readTable } from '../../world/TableRows.ts';
import { mailLeftovers, mailRewards } from '../Leftovers.ts';
import { TimedNotes } from '../TimedNotes.ts';

interface Group {
  bought: Record<number, number>;
  taken: Record<number, number>;
}

const ID = ServerConst.MESSAGE_ID;
const { SOURCE_ALL_ACTIVITY } = CommonConst.ITEM_SOURCE;
const { DAILY, WEEK } = ActivityConst.PERIOD;
const { BUY, TAKE } = ActivityConst.LOOP_GIFT_OP;

const gifts = Object.entries(readTable('LOOP_GIFT')).map(([id, row]) => ({ ...row, id: Number(id) }));
const activities = [...new Map(gifts.map(({ activity, period }) => [activity, period]))];
const giftsOf = (activity: number) => gifts.filter(gift => gift.activity === activity);

function endOf(period: number, now: number): number {
  if (period === DAILY) return addDays(dayStart(now), 1);
  if (period === WEEK) return addDays(weekStart(now), 7);
  const [year, month] = dateOf(now);
  return momentOf([year, month + 1, 1]);
}

const waitingOf = ({ bought, taken }: Group, id: number) => (bought[id] ?? 0) - (taken[id] ?? 0);

/** Free gifts are there from the beginning. */
function newGroup(activity: number): Group {
  const free = giftsOf(activity).filter(({ price }) => !price);
  return { bought: Object.fromEntries(free.map(({ buyLimit, id }) => [id, buyLimit])), taken: {} };
}

const groups = new Map(
  activities.map(([activity, period]) => [
    activity,
    new TimedNotes<Group>(`loopGifts ${activity}`, {
      until: ({ world }) => endOf(period, world.clock.now),
      begin: () => newGroup(activity),
      /** Whoever has paid gets it; what is free was there to be taken. */
      left: group =>
        giftsOf(activity)
          .filter(({ payment, price }) => price && payment === PAID_IN.MONEY)
          .flatMap(({ id, rewards }) => times(rewards, waitingOf(group, id))),
      send: (role, left) => mailLeftovers(role, activity, left),
      tell: tellAll,
    }),
  ]),
);

function groupOf(role: Role, activity: number): Group {
  const notes = groups.get(activity);
  if (!notes) throw new Refusal(NOT_POSSIBLE);
  return notes.of(role);
}

const recordOf = (group: Group, id: number, payment: number) => ({
  id,
  bought: group.bought[id] ?? 0,
  free: payment === PAID_IN.MONEY ? waitingOf(group, id) : 0,
});

function tellAll(role: Role): void {
  const all = activities.map(([actId, period]) => {
    const group = groupOf(role, actId);
    return {
      actId,
      endTime: seconds(endOf(period, role.world.clock.now)),
      gifts: giftsOf(actId).map(({ id, payment }) => recordOf(group, id, payment)),
    };
  });
  role.send(ID.SC_LOOP_DIRECT_ACT_INFO, { groups: all });
}

const isLeft = (group: Group, id: number, { buyLimit }: RowOf<'LOOP_GIFT'>) =>
  (group.bought[id] ?? 0) < buyLimit;

export const loopGifts = {
  requests: {
    [ID.CS_LOOP_DIRECT_OP](role, { child_id: id, op_type }) {
      const row = readRow('LOOP_GIFT', id);
      if (!row || (op_type !== TAKE && op_type !== BUY)) throw new Refusal(NOT_POSSIBLE);
      const group = groupOf(role, row.activity);
      const isPaid = row.payment === PAID_IN.MONEY;
      if (isPaid !== (op_type === TAKE)) throw new Refusal(NOT_POSSIBLE);
      if (isPaid) {
        if (waitingOf(group, id) <= 0) throw new Refusal(CANNOT_BE_CLAIMED);
        group.taken[id] = (group.taken[id] ?? 0) + 1;
        award(role, row.rewards, SOURCE_ALL_ACTIVITY);
      } else {
        if (!isLeft(group, id, row)) throw new Refusal(SOLD_OUT);
        trade(role, [[JADE, row.price ?? 0]], row.rewards, SOURCE_ALL_ACTIVITY);
        group.bought[id] = (group.bought[id] ?? 0) + 1;
      }
      role.send(ID.SC_LOOP_DIRECT_CHILD_INFO, { gift: recordOf(group, id, row.payment) });
    },
  },
  sales: {
    [CHARGE_TYPE.LOOP_GIFT]: {
      check(role, { id }) {
        const row = readRow('LOOP_GIFT', id);
        if (!row || !isLeft(groupOf(role, row.activity), id, row)) throw new Refusal(SOLD_OUT);
      },
      deliver(role, { id }) {
        const row = readRow('LOOP_GIFT', id);
        if (!row) return;
        const group = groupOf(role, row.activity);
        group.bought[id] = (group.bought[id] ?? 0) + 1;
        role.send(ID.SC_LOOP_DIRECT_CHILD_INFO, { gift: recordOf(group, id, row.payment) });
      },
      deliverOld(role, { id }, orderedAt) {
        const row = readRow('LOOP_GIFT', id);
        if (!row || endOf(row.period, orderedAt) > role.world.clock.now) return false;
        mailRewards(role, row.activity, row.rewards);
        return true;
      },
    },
  },
} satisfies Feature;

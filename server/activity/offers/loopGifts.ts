/** Gifts that come back every day, week or month. */

import { ActivityConst } from '#core/const/ActivityConst';
import { CommonConst } from '#core/const/CommonConst';
import { JADE } from '#core/const/items';
import { ServerConst } from '#core/const/ServerConst';
import { addDays, dayStart, seconds, weekStart } from '#core/const/time';
import { PAID_IN } from '../../../data/tables/activity/offers/loopGifts.ts';
import { CHARGE_TYPE } from '../../../data/tables/activity/recharge.ts';
import type { RowOf } from '../../../data/tables/Tables.ts';
import { earn, showGains, trade } from '../../shop/bag.ts';
import type { Feature } from '../../world/Feature.ts';
import { CANNOT_BE_CLAIMED, NOT_POSSIBLE, Refusal, SOLD_OUT } from '../../world/Refusal.ts';
import type { Role } from '../../world/Role.ts';
import { readRow, readTable } from '../../world/TableRows.ts';
import { mailLeftovers } from '../Leftovers.ts';

declare module '../../world/Role.ts' {
  interface RoleParts {
    /** By activity: what was bought, and what of it was taken, until the gifts come back. */
    loopGifts: Record<number, Group>;
  }
}

interface Group {
  until: number;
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
  const day = new Date(dayStart(now));
  return day.setMonth(day.getMonth() + 1, 1);
}

/** Free gifts are there from the beginning. */
function groupOf({ state, world }: Role, activity: number, period: number): Group {
  const { loopGifts } = state;
  const free = giftsOf(activity).filter(({ price }) => !price);
  loopGifts[activity] ??= {
    until: endOf(period, world.clock.now),
    bought: Object.fromEntries(free.map(({ buyLimit, id }) => [id, buyLimit])),
    taken: {},
  };
  return loopGifts[activity];
}

const waitingOf = ({ bought, taken }: Group, id: number) => (bought[id] ?? 0) - (taken[id] ?? 0);

const recordOf = (group: Group, id: number, payment: number) => ({
  id,
  bought: group.bought[id] ?? 0,
  free: payment === PAID_IN.MONEY ? waitingOf(group, id) : 0,
});

function tellAll(role: Role): void {
  const groups = activities.map(([actId, period]) => {
    const group = groupOf(role, actId, period);
    return {
      actId,
      endTime: seconds(group.until),
      gifts: giftsOf(actId).map(({ id, payment }) => recordOf(group, id, payment)),
    };
  });
  role.send(ID.SC_LOOP_DIRECT_ACT_INFO, { groups });
}

function renew(role: Role): void {
  for (const [activity, group] of Object.entries(role.state.loopGifts)) {
    if (role.world.clock.now < group.until) continue;
    const left = giftsOf(Number(activity))
      .filter(({ payment, price }) => price && payment === PAID_IN.MONEY)
      .flatMap(({ id, rewards }) => Array.from({ length: waitingOf(group, id) }, () => rewards).flat());
    mailLeftovers(role, Number(activity), left);
    delete role.state.loopGifts[Number(activity)];
  }
}

const isLeft = (group: Group, id: number, { buyLimit }: RowOf<'LOOP_GIFT'>) =>
  (group.bought[id] ?? 0) < buyLimit;

export const loopGifts = {
  beginner: { loopGifts: {} },
  enter: tellAll,
  newDay(role) {
    renew(role);
    tellAll(role);
  },
  requests: {
    [ID.CS_LOOP_DIRECT_OP](role, { child_id: id, op_type }) {
      const row = readRow('LOOP_GIFT', id);
      if (!row || (op_type !== TAKE && op_type !== BUY)) throw new Refusal(NOT_POSSIBLE);
      const group = groupOf(role, row.activity, row.period);
      const isPaid = row.payment === PAID_IN.MONEY;
      if (isPaid !== (op_type === TAKE)) throw new Refusal(NOT_POSSIBLE);
      if (isPaid) {
        if (waitingOf(group, id) <= 0) throw new Refusal(CANNOT_BE_CLAIMED);
        group.taken[id] = (group.taken[id] ?? 0) + 1;
        earn(role, row.rewards, SOURCE_ALL_ACTIVITY);
        showGains(role, row.rewards, SOURCE_ALL_ACTIVITY);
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
        if (!row || !isLeft(groupOf(role, row.activity, row.period), id, row)) throw new Refusal(SOLD_OUT);
      },
      deliver(role, { id }) {
        const row = readRow('LOOP_GIFT', id);
        if (!row) return;
        const group = groupOf(role, row.activity, row.period);
        group.bought[id] = (group.bought[id] ?? 0) + 1;
        role.send(ID.SC_LOOP_DIRECT_CHILD_INFO, { gift: recordOf(group, id, row.payment) });
      },
    },
  },
} satisfies Feature;

/** The sale at the turn of the year. All players and residents of a server buy from the same heap. */

import { ActivityConst } from '#data/const/ActivityConst';
import { CommonConst } from '#data/const/CommonConst';
import { PARAMETER } from '#data/const/parameters';
import { ServerConst } from '#data/const/ServerConst';
import { hourOf } from '#data/const/time';
import { NEW_YEAR_SALE } from '../../../data/tables/activity/offers/newYearBuy.ts';
import { CHARGE_TYPE } from '../../../data/tables/activity/recharge.ts';
import type { RowOf } from '../../../data/tables/Tables.ts';
import { award, trade } from '../../shop/bag.ts';
import { oneOf } from '../../world/Draws.ts';
import type { Feature } from '../../world/Feature.ts';
import { NOT_NOW, NOT_POSSIBLE, Refusal, SOLD_OUT } from '../../world/Refusal.ts';
import type { Role } from '../../world/Role.ts';
import { readParameter, readRow, readTable } from '../../world/TableRows.ts';
import { ActivityNotes } from '../ActivityNotes.ts';
import { runOf } from '../ActivityRuns.ts';
import { nothing } from '../EndingNotes.ts';

/**
 * Sells gifts that belong to a day of the sale and, for some, to a slot of hours. Two counts limit
 * them: one per server, kept in the state of the world and raised by players and residents, and
 * one per role, kept in the activity notes. A gift with a cost is traded on request, while the
 * others go through the sale for money. Both ways end in countPurchase, which raises the two
 * counts and tells the client.
 */
declare module '../../world/World.ts' {
  interface WorldState {
    /** By server: what was sold in the sale that began then, by gift. */
    newYearSales?: Record<number, { since: number; sold: Record<number, number> }>;
  }
}

const { CS_GET_NEWYEARBUY, CS_NEWYEARBUY_BUY, SC_NEWYEARBUY_INFO } = ServerConst.MESSAGE_ID;
const { SOURCE_ALL_ACTIVITY } = CommonConst.ITEM_SOURCE;
/** Of a day. */
const HOURS = 24;

type Gift = RowOf<'XCQJ_REWARD_FIG'>;

const purchases = new ActivityNotes<{ bought: Record<number, number> }>(
  [ActivityConst.KIND.LIMIT_BUY_TYPE],
  () => ({ bought: {} }),
  { left: nothing, name: ' sale' },
);

/**
 * Without a run this is 0. It also serves as the mark by which soldOn tells one sale from the
 * next.
 */
const since = (role: Role): number => runOf(role, NEW_YEAR_SALE)?.[0] ?? 0;
const dayOf = (role: Role): number => role.world.clock.daysSince(since(role)) + 1;

function slotOf({ world }: Role): number {
  const hour = hourOf(world.clock.now);
  const slots = readParameter(PARAMETER.NEW_YEAR_SLOTS);
  // The end of a slot is not part of it. With slots from 10 to 12 and from 18 to 20, hour 11 gives
  // 1, hour 19 gives 2, and hour 12 gives 0, because findIndex returns -1 when no slot fits.
  return slots.findIndex(([from, to]) => from <= hour && hour < to) + 1;
}

function saleFor(role: Role): (gift: Gift) => boolean {
  const [today, now] = [dayOf(role), slotOf(role)];
  // A gift with slot 0 is sold all day; the others need their own slot to be running.
  return ({ day, slot }) => day === today && (slot === 0 || slot === now);
}

function giftsOnSale(role: Role): [id: number, gift: Gift][] {
  const isOnSale = saleFor(role);
  return Object.entries(readTable('XCQJ_REWARD_FIG'))
    .filter(([, gift]) => isOnSale(gift))
    .map(([id, gift]) => [Number(id), gift]);
}

/** What the role's server has sold. */
function soldOn(role: Role): Record<number, number> {
  const { state } = role.world;
  state.newYearSales ??= {};
  const sales = state.newYearSales;
  const known = sales[role.state.server];
  // Counts of an earlier sale have another beginning, so they are replaced by an empty record. The
  // record returned is the stored one, and countSale relies on that when it writes to it.
  if (known?.since === since(role)) return known.sold;
  const sold = {};
  sales[role.state.server] = { since: since(role), sold };
  return sold;
}

/** What residents leave to players: of gifts that are sold all day, there are some until its end. */
function isLeft(resident: Role, id: number, { slot, stock }: Gift): boolean {
  const hour = hourOf(resident.world.clock.now);
  // A gift of a slot may be sold out by residents at once. One that is sold all day is released by
  // the hour: of a stock of 100, residents may bring the sales to 25 at hour 6 and to 95 at hour
  // 23.
  const passed = slot > 0 ? 1 : hour / HOURS;
  return (soldOn(resident)[id] ?? 0) < Math.floor(stock * passed);
}

const countSale = (role: Role, id: number) => {
  const sold = soldOn(role);
  sold[id] = (sold[id] ?? 0) + 1;
};

function tell(role: Role): void {
  const { bought } = purchases.of(role, NEW_YEAR_SALE);
  const sold = soldOn(role);
  const gifts = giftsOnSale(role).map(([id, { slot, stock: total }]) => ({
    slot,
    record: { id, total, sold: Math.min(sold[id] ?? 0, total), bought: bought[id] ?? 0 },
  }));
  role.send(SC_NEWYEARBUY_INFO, {
    actId: NEW_YEAR_SALE,
    day: dayOf(role),
    slot: slotOf(role),
    slotGifts: gifts.filter(({ slot }) => slot > 0).map(({ record }) => record),
    dayGifts: gifts.filter(({ slot }) => slot === 0).map(({ record }) => record),
  });
}

/** Refuses what is not for sale any more, or not to this role. */
function checkGift(role: Role, id: number): Gift {
  const { bought } = purchases.of(role, NEW_YEAR_SALE);
  const gift = readRow('XCQJ_REWARD_FIG', id);
  if (!gift) throw new Refusal(NOT_POSSIBLE);
  if (!saleFor(role)(gift)) throw new Refusal(NOT_NOW);
  // The stock of the server and the limit of the role end in the same refusal.
  if ((soldOn(role)[id] ?? 0) >= gift.stock || (bought[id] ?? 0) >= gift.limit) throw new Refusal(SOLD_OUT);
  return gift;
}

function countPurchase(role: Role, id: number, at = role.world.clock.now): void {
  purchases.count(role, NEW_YEAR_SALE, at, ({ bought }) => {
    bought[id] = (bought[id] ?? 0) + 1;
  });
  // The role's purchase is noted for the time of the order. If the sale is over by now, the count
  // of the server is left alone, as soldOn would otherwise open a record for a sale that is not
  // running.
  if (!purchases.isOn(role, NEW_YEAR_SALE)) return;
  countSale(role, id);
  tell(role);
}

function give(role: Role, id: number): void {
  // An id without a row leads to an empty award and not to an error.
  const { reward } = readRow('XCQJ_REWARD_FIG', id) ?? {};
  const goods = reward ? [reward] : [];
  award(role, goods, SOURCE_ALL_ACTIVITY);
}

export const newYearBuy = {
  habits: [
    {
      timesADay: 5,
      act(resident) {
        if (!runOf(resident, NEW_YEAR_SALE)) return;
        // When nothing is on sale, the draw may bring nothing, and the test of id and gift below
        // ends the turn.
        const [id, gift] = oneOf(giftsOnSale(resident)) ?? [];
        if (id && gift && isLeft(resident, id, gift)) countSale(resident, id);
      },
    },
  ],
  requests: {
    [CS_GET_NEWYEARBUY]: tell,
    [CS_NEWYEARBUY_BUY](role, { id }) {
      const { cost, reward } = checkGift(role, id);
      // A gift without a cost is sold for money, so it cannot be had through this request.
      if (!cost) throw new Refusal(NOT_POSSIBLE);
      trade(role, [cost], [reward], SOURCE_ALL_ACTIVITY);
      countPurchase(role, id);
    },
  },
  sales: {
    [CHARGE_TYPE.NEW_YEAR]: {
      check: (role, { id }) => {
        checkGift(role, id);
      },
      left(role, { id }) {
        const { bought } = purchases.of(role, NEW_YEAR_SALE);
        // The whole check runs again here, so asking how many are left can also end in a refusal.
        return checkGift(role, id).limit - (bought[id] ?? 0);
      },
      /** What was ordered in time is delivered, whatever others have bought meanwhile. */
      deliver(role, { id }, at) {
        // Goes around checkGift on purpose, since that would refuse a paid order once its slot has
        // passed or the stock has run out.
        give(role, id);
        countPurchase(role, id, at);
      },
    },
  },
} satisfies Feature;

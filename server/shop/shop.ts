/** The goods of the shops. */

import { CommonConst } from '#data/const/CommonConst';
import { ServerConst } from '#data/const/ServerConst';
import { SHOP } from '#data/const/shops';
import { DAY } from '#data/const/time';
import { isInSeason, isLocked, isSoldOut, LimitType, offeredAt } from '#rules/prices/goods';
import { goodsPrice } from '#rules/prices/prices';
import { DEED } from '../../data/tables/activity/Deeds.ts';
import { tables } from '../../data/tables/shop/shops.ts';
import type { ShopGoodsRow } from '../../data/tables/Tables.ts';
import { serversSince } from '../account/servers.ts';
import { countDeed } from '../activity/deeds.ts';
import type { Feature } from '../world/Feature.ts';
import { playing } from '../world/people/Audience.ts';
import { Refusal } from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';
import { readRow } from '../world/TableRows.ts';
import { daily } from '../world/time/Recurrence.ts';
import { times, trade } from './bag.ts';

/**
 * Counts are not cleared when a period ends: an old entry stays until the next purchase of the
 * same goods overwrites it, so they have to be read through boughtOf, which weighs `at` against
 * the limit of the goods.
 */
declare module '../world/Role.ts' {
  interface RoleParts {
    /** By goods: how many were bought, and when the last ones were. */
    shop: { bought: Record<number, { count: number; at: number }> };
  }
}

const { CS_SHOP_BUY, SC_SHOP_DATA, SC_SHOP_BUYDATAUPDATE, SC_SHOP_MYSTERYDATAUPDATE } =
  ServerConst.MESSAGE_ID;
const { SOURCE_JIN_SHENG_LING, SOURCE_SHOP_BUY } = CommonConst.ITEM_SOURCE;

const NOT_FOR_SALE = 4111;
const FOR_LEVEL_UP = 1;
/** At once. */
const MOST = 999;

// ---- the shop whose goods change by the clock

const CHANGES = ['06:00', '12:00', '18:00'];
const ON_OFFER = 9;
/**
 * Midnight ends an offer as well, so a day has four of them, from 00:00, 06:00, 12:00 and 18:00.
 */
const moments = ['00:00', ...CHANGES].map(daily);

/**
 * Besides telling when to look again, the result serves as the name of a period: 07:00 and 11:00
 * both give 12:00, so two moments belong together if their next change is the same.
 */
const nextChange = (now: number): number => Math.min(...moments.map(next => next(now, now)));

const changing = Object.entries(tables.SHOP_FIG)
  .filter(([, { shop }]) => shop === SHOP.CHANGING)
  .map(([id]) => Number(id));

/** Scatters numbers that lie close together. */
function scattered(number: number): number {
  // Math.imul keeps the low 32 bits of the product, which a plain multiplication of numbers this
  // large could lose. The same number must give the same result, since offers are worked out anew
  // and not stored.
  const mixed = Math.imul(number ^ (number >>> 15), 0x2c1b3c6d);
  return Math.imul(mixed ^ (mixed >>> 12), 0x297a2d39) >>> 0;
}

/** Each player has goods of their own, the same ones until the next change. */
function onOffer({ state, world }: Role): number[] {
  // The end of the period is part of the seed, so the draw stays put within a period and differs
  // in the next.
  const seed = scattered(state.id + Math.floor(nextChange(world.clock.now) / 1000));
  // Locked goods are dropped before the draw and take up no place. Goods unlocked in the middle of
  // a period can therefore enter the offer and push out another.
  const goods = changing.filter(id => !isLocked(tables.SHOP_FIG[id] ?? {}, state.player));
  return goods.toSorted((a, b) => scattered(seed ^ a) - scattered(seed ^ b)).slice(0, ON_OFFER);
}

// ---- how many were bought

function countsStill({ world }: Role, { shop, limitType }: ShopGoodsRow, at: number): boolean {
  // The changing shop is handled first, whatever limitType its goods have. Something bought there
  // at 13:00 still counts at 17:00, as both lead to 18:00, but not at 18:30, whose next change is
  // midnight.
  const { clock } = world;
  if (shop === SHOP.CHANGING) return nextChange(at) === nextChange(clock.now);
  if (limitType === LimitType.DAY) return clock.daysSince(at) === 0;
  if (limitType === LimitType.WEEK) return clock.weeksSince(at) === 0;
  return true;
}

/**
 * Goods never bought, goods without a row and purchases from an earlier period come out as 0
 * alike.
 */
function boughtOf(role: Role, id: number): number {
  const kept = role.state.shop.bought[id];
  const row = readRow('SHOP_FIG', id);
  return kept && row && countsStill(role, row, kept.at) ? kept.count : 0;
}

const countsOf = (role: Role, goods: readonly number[]) => goods.map(id => ({ id, num: boughtOf(role, id) }));

// ---- what the player is told

const changingGoods = (role: Role) => ({
  changing: countsOf(role, onOffer(role)),
  refreshTime: Math.floor(nextChange(role.world.clock.now) / 1000),
});

function tellShops(role: Role): void {
  const bought = countsOf(role, Object.keys(role.state.shop.bought).map(Number)).filter(({ num }) => num > 0);
  role.send(SC_SHOP_DATA, { bought, ...changingGoods(role) });
}

const tellChange = (role: Role): void => role.send(SC_SHOP_MYSTERYDATAUPDATE, changingGoods(role));

// ---- buying

/** Whole days since the server has opened. */
const serverDay = ({ state, world: { clock } }: Role): number =>
  Math.floor((clock.now - clock.openedAt(serversSince(state.server))) / DAY);

/** Activities are to say which of their shops are open. */
function isOpen({ state }: Role, shop: number): boolean {
  // A shop without a condition is open. Otherwise the condition must be a pair of 1 and a feature
  // that the role has open; a pair that starts with another number keeps the shop shut.
  const condition = readRow('SHOP_WIN_FIG', shop)?.condition;
  return !condition || (condition[0] === 1 && state.features.open.includes(condition[1]));
}

/** What the window would not sell, the server doesn't either. */
function isForSale(role: Role, row: ShopGoodsRow, id: number, num: number): boolean {
  // The number comes from the client, so fractions, zero and negatives are turned away before
  // anything is reckoned with it. With 3 bought and 2 wanted, isSoldOut is asked about 4, the
  // count just before the last piece.
  return (
    Number.isInteger(num) &&
    num > 0 &&
    num <= MOST &&
    isOpen(role, row.shop) &&
    (row.shop !== SHOP.CHANGING || onOffer(role).includes(id)) &&
    isInSeason(row, serverDay(role)) &&
    !isLocked(row, role.state.player) &&
    // The last of them may still be bought.
    !isSoldOut(offeredAt(row, role.state.campaign.stage), boughtOf(role, id) + num - 1)
  );
}

export const shop = {
  beginner: { shop: { bought: {} } },

  enter: tellShops,
  /** Only news of the changing goods let open windows look again. */
  newDay(role) {
    tellShops(role);
    tellChange(role);
  },
  regularly: CHANGES.map(time => ({
    when: daily(time),
    happens: world => {
      for (const role of playing(world)) tellChange(role);
    },
  })),

  requests: {
    [CS_SHOP_BUY](role, { id, num, extra }) {
      const row = readRow('SHOP_FIG', id);
      if (!row || !isForSale(role, row, id, num)) throw new Refusal(NOT_FOR_SALE);
      const reason = extra === FOR_LEVEL_UP ? SOURCE_JIN_SHENG_LING : SOURCE_SHOP_BUY;
      // Read before the new record replaces the old one. As an expired record reads as 0, a first
      // purchase in a new period starts again from num.
      const count = boughtOf(role, id) + num;
      // The trade comes before the record is written, so a trade that throws leaves the count as
      // it was.
      trade(role, times([goodsPrice(row)], num), times([row.item], num), reason);
      role.state.shop.bought[id] = { count, at: role.world.clock.now };
      countDeed(role, DEED.SHOP, num);
      // The client gets the new total, not the number just bought.
      role.send(SC_SHOP_BUYDATAUPDATE, { id, num: count });
    },
  },
} satisfies Feature;

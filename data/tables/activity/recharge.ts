/** What is sold for money: jade, and the offers of activities. Features that sell more have products of their own. */
import { CHARGE_TYPE } from '#data/const/charges';
import { JADE } from '#data/const/items';
import { keyed } from '../Rows.ts';
import { jadeFor, worthOf } from '../shop/Worth.ts';
import type { ItemCount, RowOf, TableData } from '../Tables.ts';
import { type Rewards, rewardRows } from './Festivals.ts';

export { CHARGE_TYPE };

declare module '../Tables.ts' {
  interface Tables {
    /** Gifts that are bought during an activity. */
    DIRECT_BIG_RECHARGE_FIG: RechargeOfferRow;
  }
  interface RechargeOfferRow extends Row {
    activity: number;
    /** The product that is paid for. */
    recharge: number;
    price: number;
    altPrice?: number;
    description: string;
    altDescription?: string;
    rewards: readonly ItemCount[];
    /** Tiers of one gift are bought and taken together. */
    group: number;
    buyLimit?: number;
    /** 1 for the whole activity, else for each day. */
    limitType?: number;
    level?: readonly ItemCount[];
    /** So much jade is paid for it, and no money. */
    consume?: number;
    /** Of the race on a new server that it belongs to. */
    climbing?: number;
  }
}

type Offer = Pick<
  RowOf<'DIRECT_BIG_RECHARGE_FIG'>,
  'buyLimit' | 'climbing' | 'consume' | 'description' | 'limitType' | 'price' | 'rewards'
>;

/** Half of what a gift costs comes as jade. Its goods are worth more than the other half. */
export const jadeWith = (price: number): ItemCount[] => (price ? [jadeFor(price / 2)] : []);

/** What the goods of a gift are worth, of its price: thirty yuan bring ten tickets. */
const IN_GOODS = 1.12;

/** Alone, it fills what a gift has room for. */
export type Thing = ItemCount | number;
const isCounted = (thing: Thing): thing is ItemCount => typeof thing !== 'number';

/** Large numbers are told in tens or hundreds. */
function rounded(count: number): number {
  const step = count < 100 ? 1 : count < 1000 ? 10 : 100;
  return step * Math.floor(count / step);
}

/**
 * Goods that are worth so much jade in all: of things without a count as many as fit, in equal parts. What the dearest leave
 * over goes to the others.
 */
export function filled(worth: number, ...things: readonly Thing[]): ItemCount[] {
  const open = things.filter(thing => !isCounted(thing)) as number[];
  const counts = new Map<number, number>();
  let room = worth - worthOf(things.filter(isCounted));
  for (const [i, thing] of open.sort((a, b) => worthOf([[b, 1]]) - worthOf([[a, 1]])).entries()) {
    const one = worthOf([[thing, 1]]);
    const count = rounded(room / (open.length - i) / one);
    counts.set(thing, count);
    room -= count * one;
  }
  return things.map(thing => (isCounted(thing) ? thing : [thing, counts.get(thing) ?? 0]));
}

/**
 * What a gift holds beside its jade. Gifts that are filled so have no less of the same things than others for the same money,
 * nor than several smaller ones.
 */
export const goodsFor = (price: number, ...things: readonly Thing[]): ItemCount[] =>
  filled(IN_GOODS * jadeFor(price)[1], ...things);

/** How often it can be bought is counted anew each day. */
export const dailyGift = (
  description: string,
  price: number,
  buyLimit: number,
  ...things: readonly Thing[]
): Offer => ({ description, price, buyLimit, rewards: [...jadeWith(price), ...goodsFor(price, ...things)] });

/** It can be bought so often while the activity runs. */
export const gift = (...cells: Parameters<typeof dailyGift>): Offer => ({
  ...dailyGift(...cells),
  limitType: 1,
});

/**
 * The offers of an activity as rows of both tables. Roles know for ever what they have paid for: a new offer takes a number
 * that the activity has not had. `type` is `EVENT_GIFT` for
 * activities that sell in a window of their own.
 */
export function giftOffers(
  activity: number,
  offers: Readonly<Record<number, Offer>>,
  type: (typeof CHARGE_TYPE)['EVENT_GIFT' | 'GIFT' | 'TREASURE_GOODS'] = CHARGE_TYPE.GIFT,
) {
  const from = activity * 100;
  const paid = Object.fromEntries(
    Object.entries(offers).filter(([, { consume, price }]) => !consume && price > 0),
  );
  return {
    DIRECT_BIG_RECHARGE_FIG: keyed(
      offers,
      (offer, id) => ({ ...offer, activity, recharge: id, group: id }),
      from,
    ),
    RECHARGE_FIG: keyed(paid, ({ description, price }) => ({ type, name: description, price }), from),
  };
}

/**
 * The same yuan count in a dozen activities at once. Each gives so small a share of them that all together stay below what
 * was paid: `npm run economy` adds them up.
 */
const SHARE = 0.05;

/** Rewards of rising sums: for what each takes more than the one before, some jade and a thing. */
export const besides = (tiers: readonly (readonly [price: number, thing: number])[]): [number, Rewards][] =>
  tiers.map(([price, thing], i) => {
    const [, paid] = jadeFor(price - (tiers[i - 1]?.[0] ?? 0));
    const count = Math.floor((0.6 * SHARE * paid) / worthOf([[thing, 1]]));
    const jade = 5 * Math.round((SHARE * paid - worthOf([[thing, count]])) / 5);
    const goods: ItemCount[] = count > 0 ? [[thing, count]] : [];
    return [price, [[JADE, jade], ...goods]];
  });

/** What it brings to recharge so much in all while an activity runs, numbered likewise. */
export const rechargeTotals = (
  activity: number,
  tiers: readonly (readonly [price: number, rewards: Rewards])[],
) =>
  rewardRows(
    activity,
    tiers.map(([price, rewards]) => ({ activity, price, rewards, description: `累计充值${price}元` })),
  );

/** Of plain jade, by product. */
export const JADE_PRICES = { 1: 6, 2: 30, 3: 68, 4: 128, 5: 216, 6: 328, 7: 648 } as const;

export const tables = {
  RECHARGE_FIG: keyed(JADE_PRICES, price => {
    const [, amount] = jadeFor(price);
    return { type: CHARGE_TYPE.JADE, name: `${amount}仙玉`, price, amount, bonus: amount };
  }),
} satisfies TableData;

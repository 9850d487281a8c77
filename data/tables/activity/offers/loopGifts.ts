/** Gifts that come back every day, week or month: free ones, some for money, some for jade. */

import { ActivityConst } from '#data/const/ActivityConst';
import { PAID_IN } from '#data/const/charges';
import {
  COIN,
  GREAT_BREAK_STONE,
  GREAT_STAR_STONE,
  JADE,
  RECRUIT_TICKET,
  REFINE_STONE,
  STAR_IRON,
} from '#data/const/items';
import type { ValueOf } from '#data/const/ValueOf';
import { journeyCoins, journeyInsight } from '../../Rows.ts';
import { priceIn } from '../../shop/Worth.ts';
import type { TableData } from '../../Tables.ts';
import { CHARGE_TYPE, goodsFor, jadeWith, type Thing } from '../recharge.ts';

/**
 * Turns one list of gifts per period into activity rows, gift rows and products. `GIFTS` is
 * flattened once into `rows`, where price, contents and product number are worked out together.
 * `LOOP_GIFT` then takes the whole list, while `RECHARGE_FIG` takes just the gifts with a product
 * number. Each period is an activity of its own, and its id is the stem of its gifts' numbers.
 */
const { GROUP, KIND, PERIOD, PERIOD_NAME, TAB } = ActivityConst;
type Period = ValueOf<typeof PERIOD>;

declare module '../../Tables.ts' {
  interface Tables {
    LOOP_GIFT: LoopGiftRow;
  }
  interface LoopGiftRow extends Row {
    activity: number;
    /** Of `ActivityConst.PERIOD`. */
    period: 1 | 2 | 3;
    name: string;
    /** 1 for money, 2 for item 1001. */
    payment: 1 | 2;
    /** Without one, the gift is free. */
    price?: number;
    /** The product, for what is paid with money. */
    recharge?: number;
    buyLimit: number;
    /**
     * Everything the buyer receives, including the jade that comes with a gift paid in money.
     */
    rewards: readonly ItemCount[];
  }
}

/**
 * Being a full record over `Period`, it has to get an entry here, as `GIFTS` does, before a new
 * period compiles.
 */
const ACTIVITIES: Readonly<Record<Period, { id: number; theme: string }>> = {
  [PERIOD.DAILY]: { id: 21_011, theme: 'daily_loop' },
  [PERIOD.WEEK]: { id: 21_012, theme: 'weekly_loop' },
  [PERIOD.MONTH]: { id: 21_013, theme: 'monthly_loop' },
};

/**
 * Renamed because `JADE` is already the item; this one is the way of paying.
 */
const { MONEY, JADE: IN_JADE } = PAID_IN;

/** In yuan; for jade, it is the share of what the gift is worth. */
type Gift = readonly [name: string, payment: 1 | 2, price: number, buyLimit: number, ...Thing[]];
/**
 * A pair has a fixed count, a bare item number is filled up to the value of the price. Free gifts
 * and those for jade need pairs throughout: their goods are filled for a price of 0, which leaves
 * a bare item no room. The inner keys become part of the gift's number.
 */
const GIFTS: Readonly<Record<Period, Readonly<Record<number, Gift>>>> = {
  [PERIOD.DAILY]: {
    1: ['每日赠礼', MONEY, 0, 1, [JADE, 10], journeyCoins(15)],
    2: ['每日修行礼', IN_JADE, 0.7, 3, journeyInsight(240), [REFINE_STONE, 5]],
    3: ['每日招贤礼', IN_JADE, 0.8, 2, [RECRUIT_TICKET, 2]],
    4: ['每日仙玉礼', MONEY, 6, 2, COIN, REFINE_STONE],
    5: ['每日升星礼', MONEY, 18, 1, STAR_IRON, GREAT_STAR_STONE],
  },
  [PERIOD.WEEK]: {
    1: ['每周赠礼', MONEY, 0, 1, [JADE, 50], [RECRUIT_TICKET, 1]],
    2: ['每周升星礼', IN_JADE, 0.7, 2, [GREAT_STAR_STONE, 5], [STAR_IRON, 30]],
    3: ['每周招贤礼', MONEY, 30, 3, RECRUIT_TICKET],
    4: ['每周突破礼', MONEY, 68, 2, GREAT_BREAK_STONE, REFINE_STONE],
  },
  [PERIOD.MONTH]: {
    1: ['每月赠礼', MONEY, 0, 1, [JADE, 200], [RECRUIT_TICKET, 3]],
    2: ['每月突破礼', IN_JADE, 0.7, 2, [GREAT_BREAK_STONE, 15], journeyInsight(2400)],
    3: ['每月招贤礼', MONEY, 98, 3, RECRUIT_TICKET],
    4: ['每月登仙礼', MONEY, 328, 2, GREAT_BREAK_STONE, GREAT_STAR_STONE],
  },
};

const rows = Object.values(PERIOD).flatMap(period =>
  Object.entries(GIFTS[period]).map(([own, [name, payment, asked, buyLimit, ...things]]) => {
    const { id: activity } = ACTIVITIES[period];
    // The third weekly gift becomes 21_012 * 100 + 3 = 2_101_203. Two digits are left for the key,
    // so it must stay below 100.
    const id = activity * 100 + Number(own);
    // For jade, `asked` is a share such as 0.7 and not a sum in yuan, so it must not reach
    // `goodsFor` as a price. With 0, counted things pass through unchanged.
    const goods = goodsFor(payment === MONEY ? asked : 0, ...things);
    // The jade price depends on the goods, so they have to be settled first.
    const price = payment === IN_JADE ? priceIn(JADE, goods, asked)[1] : asked;
    // A gift for 6 yuan begins with the jade of 3 yuan. For a price of 0 `jadeWith` gives an empty
    // list, so a free gift holds its goods alone.
    const rewards = payment === MONEY ? [...jadeWith(price), ...goods] : goods;
    // Gift and product share one number. 0 means that there is nothing to pay with money, and the
    // filter for `RECHARGE_FIG` relies on it: six of the thirteen gifts become products.
    const recharge = payment === MONEY && price > 0 ? id : 0;
    return [id, { activity, period, name, payment, price, recharge, buyLimit, rewards }] as const;
  }),
);

export const tables = {
  ACTIVITY_TIME_FIG: Object.fromEntries(
    Object.values(PERIOD).map(period => [
      ACTIVITIES[period].id,
      {
        name: period === PERIOD.DAILY ? '循环礼包' : PERIOD_NAME[period],
        description:
          '每日、每周与每月的礼包，到期后重新开放。\n充值购买的礼包请及时领取；未领取的会随信奉上。',
        group: GROUP.LIMIT_ACTIVITY,
        listed: 1,
        kind: KIND.LOOP_GIFT,
        showType: TAB.LOOP_GIFT_TYPE,
        theme: ACTIVITIES[period].theme,
        tabPicture: 'online_reward',
        weight: 75,
        timeType: 1,
        time: [1, 7],
      } as const,
    ]),
  ),
  ACTIVITY_TIPS: {
    4: {
      activity: ACTIVITIES[PERIOD.DAILY].id,
      mode: ActivityConst.UNLOCK_RULE.HERO_LEVEL,
      level: 25,
      picture: 'daily_offers',
      description: '角色已至25级！\n循环礼包中，每日、每周与每月各有一份免费赠礼，记得来取。',
      items: [JADE, COIN, RECRUIT_TICKET],
    },
  },
  LOOP_GIFT: Object.fromEntries(rows),
  RECHARGE_FIG: Object.fromEntries(
    rows
      .filter(([, { recharge }]) => recharge)
      .map(([id, { name, price }]) => [id, { type: CHARGE_TYPE.LOOP_GIFT, name, price }]),
  ),
} satisfies TableData;

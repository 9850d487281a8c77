/** Rewards for buying one product or another, and what their tokens are exchanged for. */

import { ActivityConst } from '#data/const/ActivityConst';
import {
  AWAKENING_LOTUS,
  GREAT_BREAK_STONE,
  GREAT_STAR_STONE,
  LUCK_TOKEN,
  RECRUIT_TICKET,
  STAR_IRON,
  WHEEL_TICKET,
} from '#data/const/items';
import type { ValueOf } from '#data/const/ValueOf';
import { journeyCoins, journeyInsight } from '../../Rows.ts';
import { jadeFor, priceIn } from '../../shop/Worth.ts';
import type { ItemCount, TableData } from '../../Tables.ts';
import { JADE_PRICES } from '../recharge.ts';

/**
 * Makes the rows of two linked activities: one rewards the purchase of a jade product with luck
 * tokens and some goods, the other takes those tokens for prizes. The first is derived from
 * `JADE_PRICES`, so its products and prices follow the plain jade on sale. The second is derived
 * from `GOODS`, with token costs reckoned from what the prizes are worth. Both share the same time
 * window through `shown`.
 */
declare module '../../Tables.ts' {
  interface Tables {
    SINGLERECHARGE_FIG: SingleRechargeRow;
    EXCHANGEACT_FIG: TokenExchangeRow;
  }
  interface SingleRechargeRow extends Row {
    activity: number;
    /** The product that has to be bought. */
    recharge: number;
    /** `{1}` stands for its price. */
    description: string;
    altDescription?: string;
    /**
     * The tokens first, then the goods of this choice.
     */
    rewards: readonly ItemCount[];
    /** Only one reward of a group is given; the player chooses which. */
    group: number;
  }
  interface TokenExchangeRow extends Row {
    activity: number;
    /**
     * One entry, in luck tokens, for the rows made here.
     */
    cost: readonly ItemCount[];
    prizes: readonly ItemCount[];
    /** -1 for no limit. */
    limit: number;
    /** Lower ones come first. */
    sort?: number;
  }
}

const { GROUP, KIND, TAB } = ActivityConst;
const [SINGLE, EXCHANGE] = [21_005, 21_006];

/** By the price of jade: what comes beside a token for every two yuan. Of several, the player chooses one. */
const BESIDE = {
  6: [journeyCoins(30)],
  30: [[STAR_IRON, 5], journeyInsight(360)],
  68: [
    [RECRUIT_TICKET, 1],
    [STAR_IRON, 9],
  ],
  128: [
    [GREAT_STAR_STONE, 1],
    [GREAT_BREAK_STONE, 1],
  ],
  216: [
    [GREAT_STAR_STONE, 2],
    [GREAT_BREAK_STONE, 2],
  ],
  328: [
    [GREAT_STAR_STONE, 3],
    [GREAT_BREAK_STONE, 3],
    [RECRUIT_TICKET, 5],
  ],
  648: [
    [GREAT_STAR_STONE, 4],
    [GREAT_BREAK_STONE, 4],
  ],
} as const satisfies Record<ValueOf<typeof JADE_PRICES>, readonly ItemCount[]>;

/**
 * The amount of jade is filled in here, but `{1}` has no dollar sign before it and stays in the
 * text as a placeholder. The currency sign is the sole difference between the two descriptions.
 */
const bought = (price: ValueOf<typeof JADE_PRICES>, currency: string) =>
  `购买${jadeFor(price)[1]}仙玉（${currency}{1}）可领取`;

/**
 * One row for each choice. `BESIDE` must have an entry for each price of jade, so a new price in
 * `JADE_PRICES` does not compile until its goods are listed.
 */
const singleRows = Object.entries(JADE_PRICES).flatMap(([product, price]) => {
  const recharge = Number(product);
  // Product 6 costs 328 yuan and has three choices: its rows are 2_100_560 to 2_100_562, each with
  // 164 tokens and the group 6. One digit is left for the choice, so a product can have ten at
  // most.
  return BESIDE[price].map((goods, choice) => [
    SINGLE * 100 + recharge * 10 + choice,
    {
      activity: SINGLE,
      recharge,
      description: bought(price, '￥'),
      altDescription: bought(price, '$'),
      rewards: [[LUCK_TOKEN, price / 2] as const, goods],
      group: recharge,
    },
  ]);
});

/**
 * The position gives both the row number, from 2_100_601, and the sort order. An entry put in the
 * middle renumbers those after it, so add new ones at the end.
 */
const GOODS: readonly (readonly [prize: ItemCount, limit: number])[] = [
  [[GREAT_BREAK_STONE, 1], 10],
  [[GREAT_STAR_STONE, 1], 10],
  [[WHEEL_TICKET, 1], 10],
  [[AWAKENING_LOTUS, 1], 20],
  [[RECRUIT_TICKET, 1], 20],
  [journeyCoins(15), -1],
];

const shown = {
  group: GROUP.LIMIT_ACTIVITY,
  listed: 1,
  showType: TAB.EXCHANGE_GIFTS_TYPE,
  timeType: 1,
  time: [1, 7],
} as const;

export const tables = {
  ACTIVITY_TIME_FIG: {
    [SINGLE]: {
      ...shown,
      name: '单笔充值',
      description:
        '购买所列的仙玉，另得一份奖励，每档一次。\n有的奖励可以更换，请在领取之前选好。\n未领取的奖励会随信奉上。',
      kind: KIND.SINGLE_RECHARGE_TYPE,
      theme: 'single_recharge',
      weight: 66,
    },
    [EXCHANGE]: {
      ...shown,
      name: '福缘兑换',
      description: '用福缘豆兑换心仪的物品。\n单笔充值可得福缘豆，用不完的可以留到下一次。',
      kind: KIND.EXCHANGE_TYPE,
      theme: 'exchange',
      weight: 65,
    },
  },
  SINGLERECHARGE_FIG: Object.fromEntries(singleRows),
  EXCHANGEACT_FIG: Object.fromEntries(
    GOODS.map(([prize, limit], i) => [
      EXCHANGE * 100 + i + 1,
      { activity: EXCHANGE, cost: [priceIn(LUCK_TOKEN, [prize])], prizes: [prize], limit, sort: i + 1 },
    ]),
  ),
} satisfies TableData;

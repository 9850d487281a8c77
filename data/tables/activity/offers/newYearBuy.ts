/** The sale at the turn of the year: other goods every few hours and every day, and only so many of each. */

import { ActivityConst } from '#data/const/ActivityConst';
import {
  GREAT_BREAK_STONE,
  GREAT_STAR_STONE,
  JADE,
  RECRUIT_TICKET,
  REFINE_STONE,
  STAR_IRON,
} from '#data/const/items';
import { PARAMETER } from '#data/const/parameters';
import { journeyCoins, journeyInsight } from '../../Rows.ts';
import { tables as items } from '../../shop/items.ts';
import { jadeFor, priceIn, worthOf, yuanFor } from '../../shop/Worth.ts';
import type { ItemCount, ParamRow, RowOf, TableData } from '../../Tables.ts';
import { sinceDay } from '../Festivals.ts';
import { CHARGE_TYPE, filled } from '../recharge.ts';

declare module '../../Tables.ts' {
  interface Tables {
    XCQJ_REWARD_FIG: NewYearGiftRow;
  }
  interface NewYearGiftRow extends Row {
    activity: number;
    day: number;
    /** Of the day, from 1; 0 for what is sold the whole day. */
    slot: number;
    /** 1 to 9. */
    theme: number;
    /** 1 for a slot, 2 for a day. */
    kind: 1 | 2;
    reward: ItemCount;
    /** Without it, it is paid for with money. */
    cost?: ItemCount;
    recharge?: number;
    /** What it is worth, and what is asked for it. */
    prices: readonly [worth: number, price: number];
    /** For each player, and for all of the server together. */
    limit: number;
    stock: number;
    badge?: 1;
  }
}

export const NEW_YEAR_SALE = 28_101;
const DAYS = 4;
const [FOR_SLOT, FOR_DAY] = [1, 2] as const;

type Offer = readonly [reward: ItemCount, price: number, limit: number, stock: number];

/** Asked for what is sold for jade, of what it is worth. */
const SHARE = 0.5;
/** By theme. The first of each is praised. */
const THEMES: readonly (readonly (readonly [reward: ItemCount, limit: number, stock: number])[])[] = [
  [
    [journeyCoins(600), 2, 60],
    [journeyInsight(1200), 2, 60],
    [[REFINE_STONE, 60], 2, 50],
  ],
  [
    [[RECRUIT_TICKET, 10], 2, 40],
    [journeyCoins(300), 3, 60],
    [[STAR_IRON, 20], 2, 50],
  ],
  [
    [[GREAT_STAR_STONE, 2], 2, 30],
    [[STAR_IRON, 30], 2, 50],
    [journeyInsight(720), 3, 60],
  ],
  [
    [[GREAT_BREAK_STONE, 2], 2, 30],
    [[RECRUIT_TICKET, 5], 3, 40],
    [[REFINE_STONE, 40], 3, 60],
  ],
];

/** For money, in yuan. It brings as much as the jade would that it buys. */
const OF_THE_DAY: readonly (readonly (readonly [
  thing: number,
  price: number,
  limit: number,
  stock: number,
])[])[] = [
  [
    [REFINE_STONE, 30, 1, 30],
    [RECRUIT_TICKET, 50, 1, 25],
  ],
  [
    [GREAT_STAR_STONE, 45, 1, 25],
    [STAR_IRON, 12, 1, 40],
  ],
  [
    [GREAT_BREAK_STONE, 50, 1, 25],
    [RECRUIT_TICKET, 30, 1, 30],
  ],
  [
    [GREAT_BREAK_STONE, 98, 1, 20],
    [GREAT_STAR_STONE, 68, 1, 20],
  ],
];

const gifts: Record<number, RowOf<'XCQJ_REWARD_FIG'>> = {};
const products: Record<number, RowOf<'RECHARGE_FIG'>> = {};

function add(day: number, slot: number, theme: number, offers: readonly Offer[]): void {
  for (const [place, [reward, price, limit, stock]] of offers.entries()) {
    const id = NEW_YEAR_SALE * 1000 + day * 100 + slot * 10 + place + 1;
    const isForDay = slot === 0;
    gifts[id] = {
      activity: NEW_YEAR_SALE,
      day,
      slot,
      theme,
      kind: isForDay ? FOR_DAY : FOR_SLOT,
      reward,
      prices: [Math.round((isForDay ? yuanFor : worthOf)([reward])), price],
      limit,
      stock,
      ...(isForDay ? { recharge: id } : { cost: [JADE, price] }),
      ...(place === 0 && { badge: 1 }),
    };
    const [item, count] = reward;
    const name = `${items.ITEM[item as keyof typeof items.ITEM].name}×${count}`;
    if (isForDay) products[id] = { type: CHARGE_TYPE.NEW_YEAR, name, price };
  }
}

for (let day = 1; day <= DAYS; day++) {
  const ofTheDay = OF_THE_DAY[day - 1] ?? [];
  add(
    day,
    0,
    9,
    ofTheDay.flatMap(([thing, price, limit, stock]) =>
      filled(jadeFor(price)[1] / SHARE, thing).map((reward): Offer => [reward, price, limit, stock]),
    ),
  );
  // Every day begins with another theme.
  for (const slot of [1, 2, 3, 4]) {
    const theme = (day + slot) % THEMES.length;
    const offers = (THEMES[theme] ?? []).map(([reward, limit, stock]): Offer => {
      const [, price] = priceIn(JADE, [reward], SHARE);
      return [reward, price, limit, stock];
    });
    add(day, slot, theme + 1, offers);
  }
}

/** The hours of each slot. */
export const newYearParameters = {
  [PARAMETER.NEW_YEAR_SLOTS]: {
    value: [
      [0, 10],
      [10, 15],
      [15, 20],
      [20, 24],
    ],
  },
} as const satisfies Record<number, ParamRow>;

export const tables = {
  ACTIVITY_TIME_FIG: {
    [NEW_YEAR_SALE]: {
      name: '四时特购',
      description:
        '每天分四个时段上架不同好物，另有全天特惠。\n好物全服限量，售完即止；每人限购的次数，按时段或当日计算。',
      group: ActivityConst.GROUP.NEWYEARBUY,
      kind: ActivityConst.KIND.LIMIT_BUY_TYPE,
      timeType: 3,
      time: [1, DAYS],
      every: 7,
      ...sinceDay(2),
      theme: 'new_year',
    },
  },
  XCQJ_REWARD_FIG: gifts,
  RECHARGE_FIG: products,
} satisfies TableData;

/** Wheels of prizes: each prize once for what is recharged, spent or paid with tickets, and the wheel of luck. */

import { ActivityConst } from '#data/const/ActivityConst';
import {
  AWAKENING_LOTUS,
  GREAT_BREAK_STONE,
  GREAT_STAR_STONE,
  JADE,
  RECRUIT_TICKET,
  REFINE_STONE,
  STAR_IRON,
} from '#data/const/items';
import { PARAMETER } from '#data/const/parameters';
import { journeyCoins, journeyInsight } from '../../Rows.ts';
import type { ItemCount, ParamRow, TableData } from '../../Tables.ts';
import { LANTERN_FAIR } from '../Festivals.ts';

declare module '../../Tables.ts' {
  // ACT_BOX_FIG is declared here, but the recruitments, the wheel that players fill and the digs
  // add rows to it as well. A change to its row type reaches them too.
  interface Tables {
    REWARD_TURNTABLE_FIG: TurnPrizeRow;
    WHELLAWARD_FIG: LuckPrizeRow;
    /** What so many draws of an activity bring. */
    ACT_BOX_FIG: DrawBoxRow;
  }
  interface TurnPrizeRow extends Row {
    activity: number;
    /** The first one is 1. */
    position: number;
    /** The first of them is the prize. */
    rewards: readonly ItemCount[];
    /**
     * Left out for ordinary prizes instead of being 0. `turnRows` sets it from the weight, so a
     * prize given the weight RARE is marked as great at once.
     */
    isGreat?: 1;
    /** What a turn costs: 1 so much money recharged, 2 so much jade spent, 3 a ticket. */
    mode: 1 | 2 | 3;
    /** How much of it; the same for all prizes of a wheel. */
    price: number;
    /** How likely it is beside the others that are left. */
    weight: number;
  }
  // Unlike the prizes above, these have a fixed chance that does not depend on what has been drawn
  // before.
  interface LuckPrizeRow extends Row {
    activity: number;
    position: number;
    /**
     * A tuple of exactly one, so a second item here is a type error.
     */
    rewards: readonly [ItemCount];
    /** In per cent. */
    rate: number;
  }
  interface DrawBoxRow extends Row {
    activity: number;
    /**
     * Draws in all, not since the last box.
     */
    count: number;
    rewards: readonly ItemCount[];
  }
}

const { GROUP, KIND, TAB, TURN_MODE } = ActivityConst;
/**
 * Row keys are an id times 100 plus the position, so this wheel has 2_102_101 to 2_102_114. With
 * more than a hundred prizes, the keys would run into those of the next id.
 */
const RECHARGE = 21_021;
const TICKET = 21_022;
const SPENDING = 21_023;
/**
 * Used for two tables, its prizes and its boxes. Both count from 2_102_401, which does no harm as
 * the tables are separate.
 */
const LUCK = 21_024;
const FAIR = 27_009;

/** Of a turn, in money and in jade. */
const [MONEY_PRICE, JADE_PRICE, FAIR_PRICE] = [60, 1000, 60];

/**
 * Weights, not per cents. A full wheel has two rare prizes, five seldom and seven often: 2 + 25 +
 * 140 = 167, so the first turn brings a great one in 2 of 167 cases. Prizes that were won drop
 * out, and once the seven common ones are gone it is 2 of 27.
 */
const [RARE, SELDOM, OFTEN] = [1, 5, 20];
type Prize = readonly [prize: ItemCount, weight: number];

/** In the order in which the light runs; the rare ones are the great ones. */
const around = (great: readonly [ItemCount, ItemCount], size: number): readonly Prize[] => [
  [great[0], RARE],
  [journeyCoins(90 * size), OFTEN],
  [[RECRUIT_TICKET, 2 * size], OFTEN],
  [[JADE, 100 * size], SELDOM],
  [[REFINE_STONE, 20 * size], OFTEN],
  [[GREAT_STAR_STONE, 1 * size], SELDOM],
  [journeyInsight(480 * size), OFTEN],
  [great[1], RARE],
  [[STAR_IRON, 20 * size], OFTEN],
  [[GREAT_BREAK_STONE, 1 * size], SELDOM],
  [journeyCoins(150 * size), OFTEN],
  [[JADE, 60 * size], SELDOM],
  [[RECRUIT_TICKET, 4 * size], SELDOM],
  [journeyInsight(960 * size), OFTEN],
];

/**
 * Gives pairs of key and row, which `Object.fromEntries` joins for all wheels below. Mode and
 * price are repeated in every row, since the wheel has no row of its own for them. The position
 * follows the order of the list, so moving a prize also changes its key.
 */
const turnRows = (activity: number, mode: 1 | 2 | 3, price: number, prizes: readonly Prize[]) =>
  prizes.map(([prize, weight], i) => [
    activity * 100 + i + 1,
    {
      activity,
      position: i + 1,
      rewards: [prize],
      mode,
      price,
      weight,
      ...(weight === RARE && { isGreat: 1 as const }),
    },
  ]);

/**
 * The rates add up to 100 and have to go on doing so: whoever raises one must lower another. The
 * two prizes of three great stones have 0.5 each, so together they come once in a hundred draws on
 * average. Order sets the position on the wheel.
 */
const LUCK_PRIZES: readonly (readonly [prize: ItemCount, rate: number])[] = [
  [[GREAT_STAR_STONE, 3], 0.5],
  [journeyCoins(30), 14],
  [[JADE, 20], 10],
  [journeyInsight(120), 14],
  [[RECRUIT_TICKET, 1], 10],
  [[REFINE_STONE, 5], 11],
  [[GREAT_BREAK_STONE, 1], 1.5],
  [[GREAT_BREAK_STONE, 3], 0.5],
  [journeyCoins(90), 9],
  [[JADE, 100], 3],
  [journeyInsight(360), 9],
  [[STAR_IRON, 5], 11],
  [[AWAKENING_LOTUS, 2], 5],
  [[GREAT_STAR_STONE, 1], 1.5],
];

/**
 * Everything after the count is gathered into `rewards`, so the first row becomes a count of 10
 * with two items. At 10 in money for a draw, the last box is reached after recharging 2000.
 */
const BOXES: readonly (readonly [count: number, ...rewards: ItemCount[]])[] = [
  [10, [JADE, 50], [REFINE_STONE, 10]],
  [30, [JADE, 100], [RECRUIT_TICKET, 1]],
  [60, [JADE, 200], [GREAT_BREAK_STONE, 1]],
  [100, [JADE, 400], [GREAT_BREAK_STONE, 1]],
  [200, [JADE, 800], [GREAT_STAR_STONE, 3]],
];

/**
 * Spread first, so that a wheel can replace single fields. The wheels for money and for tickets do
 * so with `time`, [1, 4] and [5, 7], and thus never overlap; those for spending and luck keep the
 * full span. The fair's wheel takes its fields from LANTERN_FAIR instead.
 */
const shown = {
  group: GROUP.LIMIT_ACTIVITY,
  listed: 1,
  showType: TAB.TURN,
  timeType: 1,
  time: [1, 7],
} as const;

/**
 * The text of the wheel of luck spells out the same 10, while the other wheels insert their price
 * from a constant. Change both together.
 */
export const wheelParameters = {
  /** How much money brings a draw of luck. */
  [PARAMETER.LUCK_PRICE]: { value: [10] },
} as const satisfies Record<number, ParamRow>;

/**
 * The ticket wheel has the same kind as the recharge wheels; what tells them apart is the mode in
 * their prize rows. The spending wheel passes a size of 2 to `around`, which doubles the twelve
 * ordinary prizes, 200 jade instead of 100 for example, but leaves the great ones at the counts
 * given.
 */
export const tables = {
  ACTIVITY_TIME_FIG: {
    [RECHARGE]: {
      ...shown,
      name: '充值转盘',
      description: `每充值${MONEY_PRICE}元，可转动一次。\n转中的奖励不会再次出现，转完为止。`,
      kind: KIND.TURN_RECHARGE,
      theme: 'wheel_recharge',
      weight: 64,
      time: [1, 4],
    },
    [TICKET]: {
      ...shown,
      name: '福缘转盘',
      description: '每张转盘券可转动一次，福缘兑换可得。\n转中的奖励不会再次出现，转完为止。',
      kind: KIND.TURN_RECHARGE,
      theme: 'wheel_ticket',
      weight: 63,
      time: [5, 7],
    },
    [SPENDING]: {
      ...shown,
      name: '消费转盘',
      description: `每消费${JADE_PRICE}仙玉，可转动一次。\n转中的奖励不会再次出现，转完为止。`,
      kind: KIND.CONSUMPTION_TURN_TYPE,
      theme: 'wheel_spending',
      weight: 62,
    },
    [FAIR]: {
      ...LANTERN_FAIR,
      name: '灯会转盘',
      description: `灯会期间每充值${FAIR_PRICE}元，可转动一次。\n转中的奖励不会再次出现，转完为止。`,
      kind: KIND.TURN_RECHARGE,
      weight: 65,
    },
    [LUCK]: {
      ...shown,
      name: '锦鲤转盘',
      description:
        '每充值10元可转动一次，也可攒起来一并转动。\n转到一定次数可开启宝箱；未开启的宝箱会随信奉上。',
      kind: KIND.LUCK_TURN_TYPE,
      theme: 'wheel_luck',
      weight: 61,
    },
  },
  REWARD_TURNTABLE_FIG: Object.fromEntries([
    ...turnRows(
      RECHARGE,
      TURN_MODE.MONEY,
      MONEY_PRICE,
      around(
        [
          [GREAT_STAR_STONE, 6],
          [GREAT_BREAK_STONE, 6],
        ],
        1,
      ),
    ),
    ...turnRows(
      FAIR,
      TURN_MODE.MONEY,
      FAIR_PRICE,
      around(
        [
          [GREAT_STAR_STONE, 3],
          [GREAT_BREAK_STONE, 3],
        ],
        1,
      ),
    ),
    ...turnRows(
      TICKET,
      TURN_MODE.TICKET,
      1,
      around(
        [
          [GREAT_STAR_STONE, 3],
          [GREAT_BREAK_STONE, 3],
        ],
        1,
      ),
    ),
    ...turnRows(
      SPENDING,
      TURN_MODE.JADE,
      JADE_PRICE,
      around(
        [
          [GREAT_STAR_STONE, 5],
          [GREAT_BREAK_STONE, 5],
        ],
        2,
      ),
    ),
  ]),
  WHELLAWARD_FIG: Object.fromEntries(
    LUCK_PRIZES.map(([prize, rate], i) => [
      LUCK * 100 + i + 1,
      { activity: LUCK, position: i + 1, rewards: [prize] as const, rate },
    ]),
  ),
  ACT_BOX_FIG: Object.fromEntries(
    BOXES.map(([count, ...rewards], i) => [LUCK * 100 + i + 1, { activity: LUCK, count, rewards }]),
  ),
} satisfies TableData;

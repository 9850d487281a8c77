/** The celebration: a week of tasks, eggs to smash and a shop that grows with what is gathered. It comes every other week. */

import { ActivityConst } from '#data/const/ActivityConst';
import {
  GREAT_BREAK_STONE,
  GREAT_STAR_STONE,
  JADE,
  RECRUIT_TICKET,
  REFINE_STONE,
  SPIRIT_FLASK,
  STAR_IRON,
} from '#data/const/items';
import { PackageConst } from '#data/const/PackageConst';
import type { RateList } from '#rules/prices/rateGroups';
import { itemsOf, journeyCoins, journeyInsight, numbered, oddsGroup, places } from '../../Rows.ts';
import { priceIn } from '../../shop/Worth.ts';
import type { ItemCount, RowOf, TableData } from '../../Tables.ts';
import { DEED, type Deed, deeds } from '../Deeds.ts';
import { rewardRows, sinceDay } from '../Festivals.ts';
import { CHARGE_TYPE, gift, giftOffers } from '../recharge.ts';

/**
 * Merged into the shared `Tables`, so that `satisfies TableData` at the end checks the rows of
 * these tables cell by cell.
 */
declare module '../../Tables.ts' {
  interface Tables {
    ELF_STORE_FIG: CelebrationGoodsRow;
    /** By level: what it takes to reach the next one, and what that brings. The last level has neither. */
    ELF_STEP_UNLOCK_FIG: CelebrationLevelRow;
    ELS_RANK_REWARD_FIG: CelebrationRankRow;
    /** What an egg may hold. */
    GOLD_EGG_PARY_FIG: EggPoolRow;
  }
  interface CelebrationGoodsRow extends Row {
    activity: number;
    /**
     * Counts from 1: the place of the level in `LEVELS`, plus one.
     */
    level: number;
    reward: ItemCount;
    /** In coins of the celebration. */
    cost: number;
    limit: number;
  }
  interface CelebrationLevelRow extends Row {
    /** Gathered since the beginning. */
    points?: number;
    rewards?: readonly ItemCount[];
    /**
     * Set together with `points` and `rewards`, so the last level has no text either.
     */
    text?: string;
  }
  interface CelebrationRankRow extends RankRewardRow {
    activity: number;
    /**
     * Optional in other rankings, required here. A player in first place with 1,600 points misses
     * the 1,900 of that row and gets the one for places 2 to 3, which takes 1,500.
     */
    need: number;
  }
  interface EggPoolRow extends Row {
    activity: number;
    /**
     * The rates of the groups are per cents and add up to 100: 2 + 13 + 35 + 50. Whoever changes
     * one has to balance it with another.
     */
    rates: RateList;
  }
}

const { CELEBRATION_ITEM, GROUP, KIND } = ActivityConst;
/**
 * Petals are gathered and spent in the shop; hammers come only from the tasks of the day, three a
 * day and 21 in the week.
 */
const { SHOP: PETAL, SMASH: HAMMER } = CELEBRATION_ITEM;

/**
 * Tasks, goods, ranks, eggs and gift offers all name this id as their activity. The login gifts
 * are an activity of their own, with the same days.
 */
export const CELEBRATION = 28_001;
const LOGIN = 28_002;
/**
 * `OF_ONE_DAY` and `VISITS` have one entry for each of these days. Nothing ties their lengths to
 * this number, so all three have to change together.
 */
const DAYS = 7;
/** Tasks of this kind end with their day; others can be done until the celebration ends. */
export const TASK_OF_THE_DAY = 46;
const LASTING_TASK = 47;

const currency = itemsOf(PackageConst.ITEM_TYPE.TYPE_CURRENCY, PackageConst.BAG_KIND.TYPE_PROP);

// ---- tasks

/** Every day brings three of its own, with a hammer each. */
const OF_EACH_DAY: readonly (readonly [deed: Deed, target: number])[] = [
  [DEED.LOGIN, 1],
  [DEED.EARNINGS, 2],
  [DEED.WIN_BATTLE, 3],
];
/** And two that can be done later as well. */
const OF_ONE_DAY: readonly (readonly (readonly [deed: Deed, target: number])[])[] = [
  [
    [DEED.RECRUIT, 5],
    [DEED.HERO_LEVEL, 10],
  ],
  [
    [DEED.ARENA, 5],
    [DEED.EQUIPMENT, 20],
  ],
  [
    [DEED.TOWER, 3],
    [DEED.SHOP, 3],
  ],
  [
    [DEED.BOSS, 2],
    [DEED.DONATE, 2],
  ],
  [
    [DEED.RECRUIT, 10],
    [DEED.JOURNEY, 2],
  ],
  [
    [DEED.CLOUD, 5],
    [DEED.ARENA, 10],
  ],
  [
    [DEED.SPEND_JADE, 600],
    [DEED.RECRUIT, 20],
  ],
];

/**
 * The celebration's id times 100, the same scheme by which `rewardRows` numbers the login gifts.
 */
const FIRST_TASK = 2_800_100;
/**
 * Over the week the tasks bring 7 × 3 × 20 = 420 and 7 × 2 × 60 = 840 petals. These 1,260 are just
 * above the 1,200 that the last level takes, so tasks alone can open the whole shop.
 */
const PETALS = { ofEachDay: 20, ofOneDay: 60 };

/**
 * `text` is taken out of the deed because it is a function, and the row needs the finished
 * sentence. What is left, `jump` and `parts` where the deed has them, goes into the row as it is.
 * `rewardId` repeats the task's own id, so `taskRewards` must have a row under the same key.
 */
function taskRow(id: number, day: number, taskType: number, deed: Deed, target: number): RowOf<'TASK_FIG'> {
  const { text, ...way } = deeds[deed];
  return { activity: CELEBRATION, day, deed, ...way, rewardId: id, target, taskType, text: text(target) };
}

const tasks: Record<number, RowOf<'TASK_FIG'>> = {};
const taskRewards: Record<number, { rewards: readonly ItemCount[] }> = {};
// Each day takes ten ids: day 1 has 2,800,110 to 2,800,114 and day 7 has 2,800,170 to 2,800,174.
// More than ten tasks in a day would run into the ids of the next one and overwrite them without
// an error.
for (const [index, aims] of OF_ONE_DAY.entries()) {
  const day = index + 1;
  const first = FIRST_TASK + 10 * day;
  for (const [place, [deed, target]] of OF_EACH_DAY.entries()) {
    tasks[first + place] = taskRow(first + place, day, TASK_OF_THE_DAY, deed, target);
    taskRewards[first + place] = {
      rewards: [
        [HAMMER, 1],
        [PETAL, PETALS.ofEachDay],
      ],
    };
  }
  for (const [place, [deed, target]] of aims.entries()) {
    // Goes on behind the tasks of each day. A fourth entry in `OF_EACH_DAY` would therefore move
    // the ids of all these tasks by one.
    const id = first + OF_EACH_DAY.length + place;
    tasks[id] = taskRow(id, day, LASTING_TASK, deed, target);
    taskRewards[id] = {
      rewards: [
        [PETAL, PETALS.ofOneDay],
        [JADE, 10],
      ],
    };
  }
}

// ---- the shop

interface Level {
  /**
   * A running total, not a step: from level 2 to level 3 it takes 360 − 120 = 240 more. The totals
   * have to rise from level to level.
   */
  points?: number;
  rewards?: readonly ItemCount[];
  /**
   * What this level adds to the shop, each with the limit that its row gets.
   */
  goods: readonly (readonly [reward: ItemCount, limit: number])[];
}

/**
 * The order is the numbering: the first entry is level 1. Only the last entry may lack `points`
 * and `rewards`, as a level without either of them gets an empty row and leads no further.
 */
const LEVELS: readonly Level[] = [
  {
    points: 120,
    rewards: [[JADE, 60], journeyCoins(90)],
    goods: [
      [journeyCoins(60), 10],
      [journeyInsight(120), 10],
      [[REFINE_STONE, 10], 10],
    ],
  },
  {
    points: 360,
    rewards: [
      [JADE, 100],
      [RECRUIT_TICKET, 2],
    ],
    goods: [
      [[RECRUIT_TICKET, 1], 10],
      [[STAR_IRON, 10], 8],
      [[SPIRIT_FLASK, 20], 5],
    ],
  },
  {
    points: 720,
    rewards: [
      [JADE, 150],
      [GREAT_STAR_STONE, 1],
    ],
    goods: [
      [[GREAT_STAR_STONE, 1], 3],
      [[JADE, 50], 5],
      [[RECRUIT_TICKET, 5], 3],
    ],
  },
  {
    points: 1200,
    rewards: [
      [JADE, 300],
      [GREAT_BREAK_STONE, 1],
    ],
    goods: [
      [[GREAT_BREAK_STONE, 1], 3],
      [[STAR_IRON, 50], 4],
      [[JADE, 150], 2],
    ],
  },
  {
    goods: [
      [[GREAT_BREAK_STONE, 3], 1],
      [[GREAT_STAR_STONE, 3], 1],
      [[RECRUIT_TICKET, 20], 1],
    ],
  },
];

// ---- what is sold

const offers = giftOffers(
  CELEBRATION,
  {
    1: { ...gift('仙玉花篮', 0, 5, [PETAL, 40], journeyCoins(15)), consume: 150 },
    2: gift('贺礼花篮', 6, 3, PETAL),
    3: gift('同庆花篮', 30, 3, [PETAL, 200], RECRUIT_TICKET),
    4: gift('盛世花篮', 98, 2, [PETAL, 500], GREAT_STAR_STONE),
    5: gift('万花朝圣', 328, 1, [PETAL, 1200], GREAT_BREAK_STONE),
  },
  CHARGE_TYPE.EVENT_GIFT,
);

/** For each day on which the player comes. */
const VISITS: readonly (readonly ItemCount[])[] = [
  [[JADE, 50], journeyCoins(240)],
  [[RECRUIT_TICKET, 3], journeyInsight(360)],
  [
    [JADE, 50],
    [REFINE_STONE, 50],
  ],
  [
    [RECRUIT_TICKET, 5],
    [STAR_IRON, 30],
  ],
  [
    [JADE, 50],
    [GREAT_STAR_STONE, 2],
  ],
  [
    [RECRUIT_TICKET, 8],
    [GREAT_BREAK_STONE, 1],
  ],
  [
    [JADE, 88],
    [GREAT_BREAK_STONE, 2],
  ],
];

/**
 * Counted in days of the server, the runs begin on days 1, 15, 29 and so on. The one from day 1
 * begins before day 2 and is left out, so the first celebration lasts from day 15 to day 21.
 */
const EVERY_OTHER_WEEK = { timeType: 3, time: [1, DAYS], every: 14, ...sinceDay(2) } as const;

/**
 * `offers` is spread last and whole tables are replaced, not merged: if it held a table that is
 * also written out here, the rows above it would be lost.
 */
export const tables = {
  ACTIVITY_TIME_FIG: {
    [LOGIN]: {
      ...EVERY_OTHER_WEEK,
      name: '花朝登录礼',
      description: '花朝节期间每日登录，即可领取当日好礼。\n未领取的好礼会在花朝节结束后随信奉上。',
      group: GROUP.ELF,
      kind: KIND.SEVEN_LOGIN_TYPE,
      theme: 'celebration',
    },
    [CELEBRATION]: {
      ...EVERY_OTHER_WEEK,
      name: '花朝节',
      description:
        '花朝节期间完成任务、领取花篮可得花瓣，花瓣可在花市换取珍品。\n累计获得的花瓣越多，花市等级越高，珍品越丰厚。\n结束后花瓣与金锤清空，买来的折成仙玉退还；花榜奖励与未领取的奖励随信奉上。',
      group: GROUP.ELF,
      kind: KIND.ELF,
      theme: 'celebration',
      picture: 'celebration',
    },
  },
  ITEM: {
    [PETAL]: currency('花瓣', 5, 'petal', '花朝节上收集的花瓣，可在花市换取珍品'),
    [HAMMER]: currency('金锤', 5, 'hammer_egg', '花朝节上用来敲开彩蛋，完成当日任务可得'),
  },
  TASK_FIG: tasks,
  DROP_FIG: taskRewards,
  LOGIN_REWARD_FIG: rewardRows(
    LOGIN,
    VISITS.map((rewards, i) => ({
      activity: LOGIN,
      day: i + 1,
      description: `累计登录${i + 1}天`,
      rewards,
    })),
  ),
  ELF_STORE_FIG: numbered(
    LEVELS.flatMap(({ goods }, i) =>
      goods.map(([reward, limit]) => {
        // Only the count is kept, since the price is asked for in petals and the row names no
        // other coin.
        const [, cost] = priceIn(PETAL, [reward]);
        // The rows of all levels are flattened before they are numbered, so keys run on through
        // the levels: 1 to 3 for level 1, 4 to 6 for level 2, up to 15. Goods put in between move
        // the keys of all later ones, also those of higher levels.
        return { activity: CELEBRATION, level: i + 1, reward, cost, limit };
      }),
    ),
  ),
  ELF_STEP_UNLOCK_FIG: numbered(
    LEVELS.map(({ points, rewards }) =>
      points && rewards ? { points, rewards, text: '再得{1}片花瓣升级' } : {},
    ),
  ),
  ELS_RANK_REWARD_FIG: numbered([
    {
      activity: CELEBRATION,
      ...places(1, 1, [JADE, 2000], [GREAT_BREAK_STONE, 3]),
      need: 1900,
      extraNeed: 2600,
      extraRewards: [[RECRUIT_TICKET, 20]],
    },
    {
      activity: CELEBRATION,
      ...places(2, 3, [JADE, 1200], [GREAT_BREAK_STONE, 2]),
      need: 1500,
      extraNeed: 2000,
      extraRewards: [[RECRUIT_TICKET, 10]],
    },
    { activity: CELEBRATION, ...places(4, 10, [JADE, 800], [GREAT_BREAK_STONE, 1]), need: 300 },
    { activity: CELEBRATION, ...places(11, 30, [JADE, 400], [GREAT_STAR_STONE, 1]), need: 100 },
    { activity: CELEBRATION, ...places(31, 99, [JADE, 200], journeyCoins(150)), need: 20 },
  ]),
  GOLD_EGG_PARY_FIG: {
    1: {
      activity: CELEBRATION,
      rates: [
        oddsGroup(2, [
          [GREAT_BREAK_STONE, 1],
          [JADE, 288],
        ]),
        oddsGroup(13, [
          [GREAT_STAR_STONE, 1],
          [JADE, 88],
          [RECRUIT_TICKET, 2],
        ]),
        oddsGroup(35, [
          [JADE, 28],
          [REFINE_STONE, 20],
          [STAR_IRON, 5],
        ]),
        oddsGroup(50, [journeyCoins(45), journeyInsight(120), [REFINE_STONE, 10]]),
      ],
    },
  },
  ...offers,
} satisfies TableData;

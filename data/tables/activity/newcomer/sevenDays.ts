/** The first seven days of a new player: each has tasks of its own, and a shop with better prices than ever after. */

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
import { journeyCoins, journeyInsight } from '../../Rows.ts';
import { type Aim, act, reach, won } from '../../shop/Aims.ts';
import { priceIn } from '../../shop/Worth.ts';
import type { ItemCount, TableData } from '../../Tables.ts';
import { DEED } from '../Deeds.ts';

/**
 * Lays out a week of tasks, a shop for each day and the boxes for points. DAYS is worked into
 * tasks first, kept by day for the list of each day and then flattened for TASK_FIG and DROP_FIG,
 * where a task and its reward share one number. Gifts of the shop are numbered by the same scheme
 * in LIMITBUY_FIG, with day 0 kept for the farewell gifts. Order within the lists therefore
 * decides the numbers.
 */
declare module '../../Tables.ts' {
  interface Tables {
    /** The days. */
    ACTIVITY_TYPE_70_FIG: SevenDayRow;
    /** The boxes. */
    ACTIVITY_TYPE_71_FIG: SevenDayBoxRow;
    LIMITBUY_FIG: LimitedGiftRow;
  }
  interface SevenDayRow extends Row {
    /** Whose gifts fill the shop of the day. */
    giftActivity: number;
    /**
     * Keys of TASK_FIG, the daily ones before those of growth.
     */
    tasks: readonly number[];
  }
  interface SevenDayBoxRow extends Row {
    /**
     * The thresholds rise from box to box, from 60 to 390.
     */
    points: number;
    rewards: readonly ItemCount[];
  }
  interface LimitedGiftRow extends Row {
    activity: number;
    /**
     * From 1 to 7; the farewell gifts carry 7 although their numbers are built with 0.
     */
    day: number;
    /** The server may offer the gifts of one group on every day. */
    group?: number;
    /** Of the player. */
    levels: readonly [lowest: number, highest: number];
    limit: number;
    rewards: readonly ItemCount[];
    /**
     * Derived from the goods and the discount, so it is not to be written by hand; a free gift
     * costs 0 jade.
     */
    cost: ItemCount;
    /** Out of ten parts of the price, as prices are praised here. */
    discount: number;
    vipLevel: number;
  }
}

const { ARENA, EQUIPMENT, HALL, HERO_LEVEL, LEVEL, TOWER } = ActivityConst.TASK_COUNT;

export const SHOP = 70_001;
/** Types of tasks; each has a tab on every day. */
const [DAILY, GROWTH] = [1, 2];
/**
 * Needs a name for each type used as showType below; one without a name would get an empty tabName
 * and no error.
 */
const TAB_NAMES: Record<number, string> = { [DAILY]: '每日修行', [GROWTH]: '修为精进' };

/**
 * Because counts run on from the first day, the same aim must ask for more on a later day: battles
 * won go 10, 20, 30 up to 75, and logins from 1 to 7.
 */
interface Day {
  daily: readonly Aim[];
  growth: readonly Aim[];
  /**
   * Given for each task of the day, not once: as it stands for a daily task, doubled for one of
   * growth.
   */
  gift: ItemCount;
}

/** What was done since the first day counts. */
const DAYS: readonly Day[] = [
  {
    daily: [act(DEED.LOGIN), act(DEED.EARNINGS, 2), act(DEED.JOURNEY)],
    growth: [won(10), reach(HERO_LEVEL, 8), reach(LEVEL, 4)],
    gift: journeyCoins(90),
  },
  {
    daily: [act(DEED.LOGIN, 2), act(DEED.RECRUIT, 10), act(DEED.SHOP, 2)],
    growth: [won(20), reach(HERO_LEVEL, 15), reach(HALL, 2)],
    gift: [RECRUIT_TICKET, 1],
  },
  {
    daily: [act(DEED.LOGIN, 3), act(DEED.EQUIPMENT, 800), act(DEED.WIN_BATTLE, 40)],
    growth: [won(30), reach(EQUIPMENT, 10), reach(LEVEL, 10)],
    gift: [REFINE_STONE, 10],
  },
  {
    daily: [act(DEED.LOGIN, 4), act(DEED.TOWER, 8), act(DEED.JOURNEY, 5)],
    growth: [won(40), reach(TOWER, 8), reach(HERO_LEVEL, 25)],
    gift: journeyInsight(240),
  },
  {
    daily: [act(DEED.LOGIN, 5), act(DEED.ARENA, 15), act(DEED.EARNINGS, 15)],
    growth: [won(50), reach(ARENA, 6), reach(LEVEL, 16)],
    gift: [STAR_IRON, 8],
  },
  {
    daily: [act(DEED.LOGIN, 6), act(DEED.DONATE, 3), act(DEED.SPEND_JADE, 2000)],
    growth: [won(60), reach(HALL, 5), reach(EQUIPMENT, 20)],
    gift: [AWAKENING_LOTUS, 1],
  },
  {
    daily: [act(DEED.LOGIN, 7), act(DEED.RECRUIT, 50), act(DEED.HERO_LEVEL, 100)],
    growth: [won(75), reach(HERO_LEVEL, 35), reach(TOWER, 20)],
    gift: [REFINE_STONE, 10],
  },
];

/**
 * The gift is taken apart into item and count here, so that the count can be multiplied for each
 * task.
 */
const days = DAYS.map(({ daily, gift: [item, count], growth }, index) => {
  const day = index + 1;
  const aims = [
    ...daily.map(aim => ({ ...aim, showType: DAILY })),
    ...growth.map(aim => ({ ...aim, showType: GROWTH })),
  ];
  // Place runs on through both types: 0 to 2 are daily, 3 to 5 growth. Adding a daily aim
  // therefore shifts the numbers of the growth tasks of that day.
  return aims.map((aim, place) => {
    // The first task of day 1 is 70001 + 100 + 0 = 70101, the last of day 7 is 70001 + 700 + 5 =
    // 70706. A day can hold 100 tasks before it runs into the next. The number also serves as
    // rewardId and as key in DROP_FIG. On day 3 a daily task brings 10 refine stones beside the 15
    // jade, a growth task 20.
    const id = SHOP + 100 * day + place;
    return {
      id,
      row: { ...aim, taskType: 0, rewardId: id, tabName: TAB_NAMES[aim.showType] ?? '' },
      rewards: [
        [JADE, 15],
        [item, count * (aim.showType === GROWTH ? 2 : 1)],
      ] as const,
    };
  });
});
/**
 * One flat list, so that TASK_FIG and DROP_FIG are filled from the same tasks and no rewardId
 * lacks its reward.
 */
const tasks = days.flat();

/** Without a discount, it is free; 4 asks four tenths of what it is worth. */
type Gift = readonly [goods: ItemCount, discount: number, limit: number, vip?: number];

/** By day: something for nothing first. */
const GIFTS: readonly (readonly Gift[])[] = [
  [
    [journeyCoins(120), 0, 1],
    [[RECRUIT_TICKET, 5], 6, 2],
    [journeyInsight(960), 5, 3],
  ],
  [
    [[RECRUIT_TICKET, 1], 0, 1],
    [[RECRUIT_TICKET, 10], 5, 2],
    [journeyCoins(600), 5, 3],
  ],
  [
    [[REFINE_STONE, 10], 0, 1],
    [[REFINE_STONE, 100], 4, 2],
    [[STAR_IRON, 50], 5, 2],
  ],
  [
    [journeyInsight(240), 0, 1],
    [journeyInsight(2400), 4, 2],
    [[GREAT_BREAK_STONE, 2], 5, 2, 1],
  ],
  [
    [[STAR_IRON, 10], 0, 1],
    [[STAR_IRON, 120], 4, 2],
    [[RECRUIT_TICKET, 10], 5, 2],
  ],
  [
    [[AWAKENING_LOTUS, 2], 0, 1],
    [[GREAT_BREAK_STONE, 3], 4, 2],
    [journeyCoins(900), 4, 2],
  ],
  [
    [[JADE, 88], 0, 1],
    [[GREAT_STAR_STONE, 3], 4, 2],
    [[RECRUIT_TICKET, 20], 4, 2, 2],
  ],
];

/** On the last day all gifts stand in the shops of all days, and these before them. */
export const FAREWELL = 1;
/**
 * Put before GIFTS when LIMITBUY_FIG is built, which makes them index 0 and moves the real days to
 * 1 to 7. Both ask three tenths of the worth, less than any gift in GIFTS that has a price.
 */
const FAREWELL_GIFTS: readonly Gift[] = [
  [[GREAT_STAR_STONE, 5], 3, 1],
  [[RECRUIT_TICKET, 10], 3, 1],
];

/**
 * Repeats the numbering of LIMITBUY_FIG for day 0, which gives 70001 and 70002. If the formula
 * there changes, this one has to change with it.
 */
export const LAST_DAY_GIFTS = FAREWELL_GIFTS.map((_, place) => SHOP + place);

const BOXES: readonly (readonly [points: number, rewards: readonly ItemCount[]])[] = [
  [
    60,
    [
      [JADE, 100],
      [RECRUIT_TICKET, 2],
    ],
  ],
  [
    130,
    [
      [JADE, 100],
      [REFINE_STONE, 60],
    ],
  ],
  [
    210,
    [
      [JADE, 100],
      [RECRUIT_TICKET, 6],
    ],
  ],
  [
    300,
    [
      [JADE, 300],
      [GREAT_STAR_STONE, 3],
    ],
  ],
  [
    390,
    [
      [JADE, 500],
      [RECRUIT_TICKET, 20],
    ],
  ],
];

/**
 * In LIMITBUY_FIG the index 0 is falsy, so day || DAYS.length turns it into 7. A discount of 0 is
 * caught before priceIn and gives a cost of 0 jade, while 4 becomes a share of 0.4. Gifts without
 * a fourth entry get vipLevel 0. Gifts and tasks may share numbers such as 70101, since they stand
 * in different tables.
 */
export const tables = {
  ACTIVITY_TYPE_70_FIG: Object.fromEntries(
    days.map((list, index) => [index + 1, { giftActivity: SHOP, tasks: list.map(({ id }) => id) }]),
  ),
  ACTIVITY_TYPE_71_FIG: Object.fromEntries(
    BOXES.map(([points, rewards], index) => [index + 1, { points, rewards }]),
  ),
  TASK_FIG: Object.fromEntries(tasks.map(({ id, row }) => [id, row])),
  DROP_FIG: Object.fromEntries(tasks.map(({ id, rewards }) => [id, { rewards }])),
  LIMITBUY_FIG: Object.fromEntries(
    [FAREWELL_GIFTS, ...GIFTS].flatMap((gifts, day) =>
      gifts.map(([goods, discount, limit, vipLevel = 0], place) => [
        SHOP + 100 * day + place,
        {
          activity: SHOP,
          day: day || DAYS.length,
          group: FAREWELL,
          levels: [1, 999] as const,
          limit,
          rewards: [goods],
          cost: discount ? priceIn(JADE, [goods], discount / 10) : ([JADE, 0] as const),
          discount,
          vipLevel,
        },
      ]),
    ),
  ),
} satisfies TableData;

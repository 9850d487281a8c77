/** The lucky star: it draws numbers from Monday to Saturday, and pays its boards on Sunday. */
import { ActivityConst } from '#data/const/ActivityConst';
import {
  GREAT_BREAK_STONE,
  GREAT_STAR_STONE,
  JADE,
  LUCKY_TICKET,
  RECRUIT_TICKET,
  STAR_IRON,
} from '#data/const/items';
import { PackageConst } from '#data/const/PackageConst';
import { itemsOf, journeyCoins, numbered, places, rule } from '../../Rows.ts';
import type { ItemCount, ParamRow, RowOf, TableData } from '../../Tables.ts';
import { DEED, type Deed, deeds } from '../Deeds.ts';
import { sinceDay } from '../Festivals.ts';
import { CHARGE_TYPE, gift, giftOffers } from '../recharge.ts';

declare module '../../Tables.ts' {
  interface Tables {
    /** What numbers are worth: the first row whose pattern fits. */
    NZQK_NUMBER_REWARD: LuckyNumberRow;
    NZQK_RANK_REWARD: LuckyRankRow;
  }
  interface LuckyNumberRow extends Row {
    activity: number;
    score: number;
    /** Five digits; −1 stands for any. */
    pattern: readonly number[];
    rewards: readonly ItemCount[];
  }
  interface LuckyRankRow extends RankRewardRow {
    activity: number;
    /** Of `LUCKY_BOARD`. */
    kind: number;
  }
}

const { GROUP, KIND } = ActivityConst;

export const STAR = 40_001;
/** Sunday: the boards are paid, and nothing is drawn or sold any more. */
export const DAY_OF_REST = 7;
/** As the client asks for them. */
export const LUCKY_BOARD = { NUMBER: 1, POINTS: 2 } as const;
/** Points that it takes to be on the board of points. */
export const LEAST_POINTS = 3001;
/** Up to a place, so many points are needed for its reward. */
export const POINTS_OF_PLACES = 1907;

const currency = itemsOf(PackageConst.ITEM_TYPE.TYPE_CURRENCY, PackageConst.BAG_KIND.TYPE_PROP);

/** The more eights a number ends with, the better it is. */
const DIGITS = 5;
const WORTH: readonly (readonly [eights: number, score: number, ...rewards: ItemCount[]])[] = [
  [5, 8888, [JADE, 8888], [GREAT_BREAK_STONE, 10]],
  [4, 1888, [JADE, 1888], [GREAT_BREAK_STONE, 3]],
  [3, 388, [JADE, 388], [GREAT_STAR_STONE, 2]],
  [2, 88, [RECRUIT_TICKET, 3]],
  [1, 28, [STAR_IRON, 10]],
  [0, 8, journeyCoins(15)],
];

type Aim = readonly [deed: Deed, target: number, tickets: number];
const EVERY_DAY: readonly Aim[] = [
  [DEED.LOGIN, 1, 2],
  [DEED.EARNINGS, 2, 1],
  [DEED.RECRUIT, 5, 2],
];
/** One for each day on which numbers are drawn. */
const OF_A_DAY: readonly Aim[] = [
  [DEED.WIN_BATTLE, 10, 2],
  [DEED.ARENA, 5, 2],
  [DEED.TOWER, 3, 2],
  [DEED.SHOP, 5, 2],
  [DEED.EQUIPMENT, 20, 2],
  [DEED.SPEND_JADE, 500, 5],
];
const FIRST_TASK = 4_000_100;

const tasks = OF_A_DAY.flatMap((own, i) =>
  [...EVERY_DAY, own].map(([deed, target, tickets], place) => {
    const { text, ...way } = deeds[deed];
    return {
      id: FIRST_TASK + 10 * (i + 1) + place,
      row: { activity: STAR, day: i + 1, deed, target, text: text(target), ...way },
      rewards: [[LUCKY_TICKET, tickets]] as const,
    };
  }),
);

const RANKS = [
  places(1, 1, [JADE, 1500], [GREAT_BREAK_STONE, 3]),
  places(2, 3, [JADE, 1000], [GREAT_BREAK_STONE, 2]),
  places(4, 10, [JADE, 600], [GREAT_STAR_STONE, 2]),
  places(11, 50, [JADE, 200], [RECRUIT_TICKET, 3]),
];

const offers = giftOffers(
  STAR,
  {
    1: gift('幸运小礼', 6, 5, LUCKY_TICKET),
    2: gift('幸运厚礼', 30, 5, LUCKY_TICKET),
    3: gift('幸运重礼', 98, 3, LUCKY_TICKET),
  },
  CHARGE_TYPE.EVENT_GIFT,
);

export const luckyStarParameters = {
  [LEAST_POINTS]: { value: [50] },
  [POINTS_OF_PLACES]: {
    value: [
      [1, 800],
      [3, 500],
      [10, 300],
      [50, 50],
    ],
  },
} as const satisfies Record<number, ParamRow>;

export const tables = {
  ACTIVITY_TIME_FIG: {
    [STAR]: {
      name: '幸运星',
      group: GROUP.LUCKY_STAR,
      kind: KIND.BLIND_BOX_TYPE,
      timeType: 1,
      time: [1, DAY_OF_REST],
      ...sinceDay(4),
      rest: 1,
      theme: 'lucky_star',
      picture: 'lucky_star',
    },
  },
  PLAY_RULE_FIG: {
    223: rule(
      '一枚幸运签摇出一个五位数字，每个数字概率相同；末尾的八越多，奖励越丰厚。',
      '每日任务与福签礼包可得幸运签；周一清空，买来的折成仙玉退还。',
      '周一至周六可摇签，周日零点按积分榜与星运榜发放奖励。',
    ),
  },
  ITEM: { [LUCKY_TICKET]: currency('幸运签', 5, 'lucky_ticket', '幸运星活动中用来摇签，完成每日任务可得') },
  TASK_FIG: Object.fromEntries(
    tasks.map(({ id, row }): [number, RowOf<'TASK_FIG'>] => [
      id,
      { ...row, taskType: KIND.BLIND_BOX_TYPE, rewardId: id },
    ]),
  ),
  DROP_FIG: Object.fromEntries(tasks.map(({ id, rewards }) => [id, { rewards }])),
  NZQK_NUMBER_REWARD: numbered(
    WORTH.map(([eights, score, ...rewards]) => ({
      activity: STAR,
      score,
      pattern: Array.from({ length: DIGITS }, (_, i) => (i < DIGITS - eights ? -1 : 8)),
      rewards,
    })),
  ),
  NZQK_RANK_REWARD: numbered(
    Object.values(LUCKY_BOARD).flatMap(kind => RANKS.map(row => ({ activity: STAR, kind, ...row }))),
  ),
  ...offers,
} satisfies TableData;

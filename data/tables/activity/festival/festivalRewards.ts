/** What festivals give: for recharging, for spending, for coming each day, and for a place among those who do most. */
import { ActivityConst } from '#data/const/ActivityConst';
import {
  GREAT_BREAK_STONE,
  GREAT_STAR_STONE,
  JADE,
  RECRUIT_TICKET,
  REFINE_STONE,
  STAR_IRON,
} from '#data/const/items';
import { journeyCoins, journeyInsight, places } from '../../Rows.ts';
import type { TableData } from '../../Tables.ts';
import { GREAT_FEAST, LANTERN_FAIR, type Rewards, rewardRows } from '../Festivals.ts';
import { besides, rechargeTotals } from '../recharge.ts';

/**
 * These declarations merge with the shared interfaces, so `Row`, `ItemCount` and `RankRewardRow`
 * are found without an import and the new tables become part of `Tables`.
 */
declare module '../../Tables.ts' {
  interface Tables {
    /** Keyed by activity. */
    OVERLAY_ACTIVITY_CUMULATIVE: RebateRow;
    /** For so many days in the game during an activity. */
    LOGIN_REWARD_FIG: LoginRewardRow;
    RECH_RANK_FIG: RechargeRankRow;
  }
  // A rate holds for the whole sum and not just for the part above its threshold: the text of
  // FEAST_REBATE promises that earlier recharges are made up. With the tiers below, reaching 328
  // in all lifts the rate from 5 to 6 per cent for the first 327 as well. Less than 6 brings
  // nothing back.
  interface RebateRow extends Row {
    /** From the lowest: whoever has recharged so much gets so many per cent of it back in jade. */
    tiers: readonly (readonly [threshold: number, rebate: number])[];
  }
  interface LoginRewardRow extends Row {
    activity: number;
    /**
     * A count that starts at 1, taken from the place of the gift in LOGIN.
     */
    day: number;
    /**
     * Put together in `loginRows`, as in 第二天登录礼 for day 2.
     */
    description: string;
    rewards: readonly ItemCount[];
  }
  // The text of FEAST_RANK says that whoever falls short of what a place asks gets the prize of
  // the place that the sum does reach. So needs have to fall from row to row. Somebody third with
  // 200 misses the 328 of that place and gets the prize of places 4 to 10, which ask for 198.
  interface RechargeRankRow extends RankRewardRow {
    activity: number;
  }
}

const { KIND } = ActivityConst;

/**
 * Ids of the fair start at 27_001 and those of the feast at 27_101. Other festival tables already
 * use 27_006 to 27_009 and 27_107 to 27_109, so a new activity needs a number outside these.
 */
const FAIR_LOGIN = 27_001;
const FAIR_TOTAL = 27_002;
const FAIR_DAYS = 27_003;
const FAIR_SPENDING = 27_004;
const FEAST_LOGIN = 27_101;
const FEAST_REBATE = 27_102;
const FEAST_RANK = 27_103;
const FEAST_SPENDING = 27_104;
/**
 * Has just its row in ACTIVITY_TIME_FIG; no reward table below names it.
 */
const FEAST_DOUBLE = 27_105;

/**
 * A promise to players, which sends nothing by itself. The ranking leaves it out, since its prizes
 * all come by mail and nothing is there to be claimed.
 */
const BY_MAIL = '未领取的奖励会在活动结束后随信奉上。';

/**
 * Read by index beside LOGIN, so it needs a name for each gift there. A fifth gift without a fifth
 * name would be described as "undefined登录礼".
 */
const DAYS = ['第一天', '第二天', '第三天', '第四天'];
/**
 * Both festivals share this list. The feast takes the first three, so the last gift is had at the
 * fair alone, and a change to the others changes both.
 */
const LOGIN: readonly Rewards[] = [
  [[JADE, 30], journeyCoins(150)],
  [[RECRUIT_TICKET, 5], journeyInsight(600)],
  [
    [JADE, 50],
    [STAR_IRON, 35],
  ],
  [
    [RECRUIT_TICKET, 10],
    [GREAT_STAR_STONE, 1],
  ],
];
/**
 * Asking for more days than LOGIN has gives no empty rows, since `slice` stops at the end. The
 * results for both festivals are spread into one object, where equal keys would overwrite each
 * other; that is why `rewardRows` is given the activity too.
 */
const loginRows = (activity: number, days: number) =>
  rewardRows(
    activity,
    LOGIN.slice(0, days).map((rewards, i) => ({
      activity,
      day: i + 1,
      description: `${DAYS[i]}登录礼`,
      rewards,
    })),
  );

/**
 * Pairs of a sum and an item, without a count: `besides` has to work that out before
 * `rechargeTotals` makes the rows of the fair.
 */
const TOTALS = besides([
  [6, REFINE_STONE],
  [30, RECRUIT_TICKET],
  [98, STAR_IRON],
  [298, GREAT_STAR_STONE],
  [648, GREAT_BREAK_STONE],
  [1280, RECRUIT_TICKET],
]);

/** On so many days of the fair something must be recharged, whatever it is. */
const RECHARGE_DAYS: readonly Rewards[] = [
  [journeyCoins(30)],
  [[STAR_IRON, 5]],
  [[RECRUIT_TICKET, 1]],
  [[GREAT_BREAK_STONE, 1]],
];

/**
 * Each need is a total since the festival began, not a step from the one before. Whoever has spent
 * 3000 jade has reached the first three rows, with 1 + 4 = 5 recruit tickets among them. Both
 * festivals use the same list.
 */
const SPENDING: readonly (readonly [need: number, rewards: Rewards])[] = [
  [200, [journeyCoins(90), [REFINE_STONE, 5]]],
  [1000, [journeyInsight(600), [RECRUIT_TICKET, 1]]],
  [
    3000,
    [
      [STAR_IRON, 15],
      [RECRUIT_TICKET, 4],
    ],
  ],
  [
    8000,
    [
      [GREAT_STAR_STONE, 2],
      [RECRUIT_TICKET, 8],
    ],
  ],
  [
    20_000,
    [
      [GREAT_BREAK_STONE, 2],
      [RECRUIT_TICKET, 20],
    ],
  ],
  [
    50_000,
    [
      [GREAT_BREAK_STONE, 4],
      [RECRUIT_TICKET, 50],
    ],
  ],
];
/**
 * The field is called `actId` here, not `activity` as in the login rows, and the shorthand writes
 * the parameter's name into the row. Renaming the parameter would rename the column.
 */
const spendingRows = (actId: number) =>
  rewardRows(
    actId,
    SPENDING.map(([need, rewards]) => ({ actId, need, rewards })),
  );

/** Who is first among few has not paid much: each place asks for a sum, of which its prize is a tenth. */
const RANKS = [
  { ...places(1, 1, [JADE, 1200], [GREAT_BREAK_STONE, 3], [RECRUIT_TICKET, 5]), need: 648 },
  { ...places(2, 2, [JADE, 900], [GREAT_BREAK_STONE, 2], [RECRUIT_TICKET, 4]), need: 488 },
  { ...places(3, 3, [JADE, 600], [GREAT_BREAK_STONE, 1], [RECRUIT_TICKET, 3]), need: 328 },
  { ...places(4, 10, [JADE, 350], [GREAT_BREAK_STONE, 1], [RECRUIT_TICKET, 1]), need: 198 },
  { ...places(11, 20, [JADE, 180], [RECRUIT_TICKET, 1]), need: 98 },
  { ...places(21, 50, [JADE, 90]), need: 30 },
];
/**
 * Compared with the end of a row's range, so only rows that lie wholly within the first three
 * places get the extra stones: 4 - 1 = 3 for the first, then 2 and 1. The count depends on this
 * limit: with 10 here, the row for places 4 to 10 would get 4 - 10 = -6 stones.
 */
const BEST = 3;
/**
 * The same for all three rows and above 648, the highest need in RANKS, so holding a place does
 * not yet mean reaching it.
 */
const EXTRA_NEED = 1000;

/**
 * In ACTIVITY_TIME_FIG the festival is spread first, so that what an activity sets itself wins.
 * RECH_REWARD_FIG holds two kinds of rows: those of FAIR_TOTAL go by the sum, while those of
 * FAIR_DAYS have a price of 0, as any sum will do, and go by `daysNeeded`.
 */
export const tables = {
  ACTIVITY_TIME_FIG: {
    [FAIR_LOGIN]: {
      ...LANTERN_FAIR,
      name: '灯会登录',
      description: `灯会期间每日登录，都有一份礼物相赠。\n${BY_MAIL}`,
      kind: KIND.SEVEN_LOGIN_TYPE,
      weight: 100,
    },
    [FAIR_TOTAL]: {
      ...LANTERN_FAIR,
      name: '灯会累充',
      description: `灯会期间累计充值，每满一档可领一份奖励。\n${BY_MAIL}`,
      kind: KIND.RECHARGE_TYPE,
      weight: 60,
    },
    [FAIR_DAYS]: {
      ...LANTERN_FAIR,
      name: '灯会连充',
      description: `灯会期间每天充值任意金额，天数够了即可领取。\n${BY_MAIL}`,
      kind: KIND.DAILY_TOAL_RECHARGE_TYPE,
      weight: 50,
    },
    [FAIR_SPENDING]: {
      ...LANTERN_FAIR,
      name: '灯会消费',
      description: `灯会期间累计消费仙玉，每满一档可领一份奖励。\n${BY_MAIL}`,
      kind: KIND.CONSUMPTION_TYPE,
      weight: 40,
    },
    [FEAST_LOGIN]: {
      ...GREAT_FEAST,
      name: '盛会登录',
      description: `盛会期间每日登录，都有一份礼物相赠。\n${BY_MAIL}`,
      kind: KIND.SEVEN_LOGIN_TYPE,
      weight: 100,
    },
    [FEAST_REBATE]: {
      ...GREAT_FEAST,
      name: '充值返利',
      description: `盛会期间充值可返还仙玉；累计越多，比例越高，先前的充值也会补足。\n${BY_MAIL}`,
      kind: KIND.RECHARGE_REBATE_TYPE,
      weight: 60,
    },
    [FEAST_RANK]: {
      ...GREAT_FEAST,
      name: '充值排行',
      description:
        '盛会期间按累计充值排名，金额相同的，先到在前；未达名次要求的，按达到的名次发放。\n活动结束后，排名奖励随信奉上。',
      kind: KIND.RECHARGE_RANK_TYPE,
      weight: 50,
    },
    [FEAST_SPENDING]: {
      ...GREAT_FEAST,
      name: '盛会消费',
      description: `盛会期间累计消费仙玉，每满一档可领一份奖励。\n${BY_MAIL}`,
      kind: KIND.CONSUMPTION_TYPE,
      weight: 40,
    },
    [FEAST_DOUBLE]: {
      ...GREAT_FEAST,
      name: '双倍收益',
      description:
        '盛会期间，英雄游历的基础收益<font color="#a32018">翻倍</font>，月卡等加成另计。\n快速游历同样翻倍，领取收益时即可获得。',
      kind: KIND.DOUBLE_REWARD_TYPE,
      weight: 90,
    },
  },
  /** On the first day of each festival. */
  ACTIVITY_TIPS: {
    1: {
      activity: FAIR_LOGIN,
      mode: ActivityConst.UNLOCK_RULE.ACT_START_DAY,
      picture: `${LANTERN_FAIR.theme}_${KIND.SEVEN_LOGIN_TYPE}`,
      description: '周五至周一，灯会盛开！\n登录、充值、消费皆有好礼，更有年兽来袭，合力讨伐可得珍宝。',
      items: [JADE, RECRUIT_TICKET, GREAT_STAR_STONE, GREAT_BREAK_STONE],
    },
    2: {
      activity: FEAST_LOGIN,
      mode: ActivityConst.UNLOCK_RULE.ACT_START_DAY,
      picture: `${GREAT_FEAST.theme}_${KIND.SEVEN_LOGIN_TYPE}`,
      description: '周二至周四，群仙赴会！\n游历收益翻倍，充值更有返利与排行大奖。',
      items: [JADE, RECRUIT_TICKET, STAR_IRON, GREAT_BREAK_STONE],
    },
  },
  LOGIN_REWARD_FIG: { ...loginRows(FAIR_LOGIN, 4), ...loginRows(FEAST_LOGIN, 3) },
  RECH_REWARD_FIG: {
    ...rechargeTotals(FAIR_TOTAL, TOTALS),
    ...rewardRows(
      FAIR_DAYS,
      RECHARGE_DAYS.map((rewards, i) => ({
        activity: FAIR_DAYS,
        price: 0,
        daysNeeded: i + 1,
        rewards,
        description: `灯会期间累计充值${i + 1}天`,
      })),
    ),
  },
  REWARD_CONSUMPTION_FIG: { ...spendingRows(FAIR_SPENDING), ...spendingRows(FEAST_SPENDING) },
  OVERLAY_ACTIVITY_CUMULATIVE: {
    [FEAST_REBATE]: {
      tiers: [
        [6, 5],
        [328, 6],
        [1280, 8],
      ],
    },
  },
  RECH_RANK_FIG: rewardRows(
    FEAST_RANK,
    RANKS.map(row => ({
      activity: FEAST_RANK,
      ...row,
      ...(row.rank[1] <= BEST && {
        extraNeed: EXTRA_NEED,
        extraRewards: [[GREAT_STAR_STONE, 4 - row.rank[1]]] as const,
      }),
    })),
  ),
} satisfies TableData;

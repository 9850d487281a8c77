/** Each week the limited offers have one more guest: four of them come by turns, each for a whole week. */
import { ActivityConst } from '#data/const/ActivityConst';
import {
  GREAT_BREAK_STONE,
  GREAT_STAR_STONE,
  JADE,
  RECRUIT_TICKET,
  REFINE_STONE,
  STAR_IRON,
} from '#data/const/items';
import { journeyCoins, journeyInsight } from '../../Rows.ts';
import type { TableData } from '../../Tables.ts';
import { type Rewards, rewardRows } from '../Festivals.ts';
import { great, recruitBoxes, recruiting } from '../festival/festivalDraws.ts';
import { besides, rechargeTotals } from '../recharge.ts';

/**
 * Describes four activities that share the frame of inWeek and differ in their turn, their kind
 * and the table that holds their rewards. Choices feeds the recruiting, SPENT the rewards for
 * spending, ON_DAYS and RECHARGED those for recharging. The last two end up in one table,
 * RECH_REWARD_FIG, where the rows are built under different activity numbers.
 */
const { GROUP, KIND, TAB } = ActivityConst;
const RECRUIT = 21_081;
const SPENDING = 21_082;
const DAYS = 21_083;
const TOTAL = 21_084;

/**
 * Goes into each turn as its second part. Another guest needs a higher number here and a turn of
 * its own.
 */
const WEEKS = 4;
/**
 * Week runs from 0 to WEEKS - 1, and the activities below take 1, 2, 3 and 0, each once; two with
 * the same number would share a turn. The result must be spread before an entry's own fields, or
 * theme_1 would overwrite the themes that two of them set.
 */
const inWeek = (week: number) =>
  ({
    group: GROUP.LIMIT_ACTIVITY,
    listed: 1,
    timeType: 1,
    time: [1, 7],
    turn: [week, WEEKS],
    theme: 'theme_1',
    weight: 72,
  }) as const;
const BY_MAIL = '未领取的奖励会在活动结束后随信奉上。';

/** The fair has the first three. */
const choices = great.slice(3, 6);

/**
 * Needs rise from row to row, and each row is a reward of its own.
 */
const SPENT: readonly (readonly [need: number, rewards: Rewards])[] = [
  [500, [journeyCoins(120), [RECRUIT_TICKET, 1]]],
  [2000, [journeyInsight(600), [RECRUIT_TICKET, 3]]],
  [
    6000,
    [
      [STAR_IRON, 60],
      [GREAT_STAR_STONE, 1],
    ],
  ],
  [
    15_000,
    [
      [GREAT_BREAK_STONE, 2],
      [RECRUIT_TICKET, 10],
    ],
  ],
];

/** On so many days of the week something must be recharged. */
const ON_DAYS: readonly Rewards[] = [
  [journeyCoins(30)],
  [journeyInsight(120)],
  [[JADE, 30]],
  [[STAR_IRON, 5]],
  [[RECRUIT_TICKET, 1]],
  [[JADE, 100]],
  [[GREAT_BREAK_STONE, 1]],
];

/**
 * Pairs of an amount and the item that comes with it, in rising order.
 */
const RECHARGED = besides([
  [12, REFINE_STONE],
  [68, RECRUIT_TICKET],
  [198, GREAT_STAR_STONE],
  [648, GREAT_BREAK_STONE],
]);

/**
 * For ON_DAYS the place gives the number of days: the first entry needs 1 day, the seventh 7,
 * which is all that the time of [1, 7] allows, so the list must not grow beyond seven. Their price
 * is 0, as any amount counts. UP_DRAW_FIG gets one row for each hero in choices, the same list
 * that recruiting is given, so both tables offer the same heroes.
 */
export const tables = {
  ACTIVITY_TIME_FIG: {
    [RECRUIT]: {
      ...inWeek(1),
      name: '群英荟萃',
      description:
        '先选定心仪的英雄，再来招募：招到稀有英雄时，来的必是所选之人。\n每招募60次必得所选英雄，累计招募次数还可领取宝箱。',
      kind: KIND.ELITE_RECRUIT_TYPE,
      showType: TAB.ZHAOMU,
      tabPicture: 'hero_gift',
      theme: 'elite_recruit',
    },
    [SPENDING]: {
      ...inWeek(2),
      name: '消费有礼',
      description: `一周之内累计消费仙玉，每满一档可领一份奖励。\n${BY_MAIL}`,
      kind: KIND.CONSUMPTION_TYPE,
      showType: TAB.CONSUMPTION_TYPE,
      tabPicture: 'shop',
    },
    [DAYS]: {
      ...inWeek(3),
      name: '七日连充',
      description: `一周之内每天充值任意金额，天数够了即可领取。\n${BY_MAIL}`,
      kind: KIND.DAILY_TOAL_RECHARGE_TYPE,
      showType: TAB.SEVEN_HAPPY,
      tabPicture: 'sign_in',
    },
    [TOTAL]: {
      ...inWeek(0),
      name: '锦上添花',
      description: `一周之内累计充值，每满一档可领一份奖励。\n${BY_MAIL}`,
      kind: KIND.RECHARGE_TYPE,
      showType: TAB.DAY_RECHARGE,
      tabPicture: 'support_gift',
      theme: 'recharge_more',
    },
  },
  TREASURE_PARAM_FIG: { [RECRUIT]: recruiting(RECRUIT_TICKET, choices) },
  UP_DRAW_FIG: rewardRows(
    RECRUIT,
    choices.map(hero => ({ actId: RECRUIT, hero: [hero] })),
  ),
  ACT_BOX_FIG: recruitBoxes(RECRUIT, RECRUIT_TICKET),
  REWARD_CONSUMPTION_FIG: rewardRows(
    SPENDING,
    SPENT.map(([need, rewards]) => ({ actId: SPENDING, need, rewards })),
  ),
  RECH_REWARD_FIG: {
    ...rewardRows(
      DAYS,
      ON_DAYS.map((rewards, i) => ({
        activity: DAYS,
        price: 0,
        daysNeeded: i + 1,
        rewards,
        description: `一周之内累计充值${i + 1}天`,
      })),
    ),
    ...rechargeTotals(TOTAL, RECHARGED),
  },
} satisfies TableData;

/** What recharging brings day by day, and on several days of a week. */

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
import type { ItemCount, TableData } from '../../Tables.ts';

declare module '../../Tables.ts' {
  interface Tables {
    DAILYRECH_FIG: DailyRechargeRow;
    /** Steps beside an amount of the table above. */
    CONTINUE_DAILY_RECHARGE: RechargeDaysRow;
  }
  interface DailyRechargeRow extends Row {
    activity: number;
    /** Without one, any amount will do. */
    price?: number;
    altPrice?: number;
    rewards: readonly ItemCount[];
  }
  interface RechargeDaysRow extends Row {
    price: number;
    /** After its last day the next level begins. */
    level: number;
    day: number;
    rewards: readonly ItemCount[];
  }
}

const { GROUP, KIND, TAB } = ActivityConst;
const DAILY = 21_004;

/** By the amount of the day. */
const ROWS: readonly (readonly [price: number, ...rewards: ItemCount[]])[] = [
  [0, journeyCoins(30)],
  [30, [JADE, 20], [REFINE_STONE, 10]],
  [98, [JADE, 60], [STAR_IRON, 10]],
  [328, [JADE, 200], [RECRUIT_TICKET, 1], [GREAT_STAR_STONE, 1]],
];

/** One reward for each day, level by level. Both levels fill a week. */
const TRACKS: Readonly<Record<number, readonly (readonly ItemCount[])[]>> = {
  30: [
    [journeyInsight(360), [RECRUIT_TICKET, 2], [GREAT_STAR_STONE, 1]],
    [journeyInsight(720), [RECRUIT_TICKET, 4], [GREAT_STAR_STONE, 1], [GREAT_BREAK_STONE, 1]],
  ],
  98: [
    [
      [JADE, 100],
      [GREAT_STAR_STONE, 1],
      [GREAT_BREAK_STONE, 1],
    ],
    [
      [JADE, 400],
      [GREAT_STAR_STONE, 2],
      [GREAT_BREAK_STONE, 2],
      [GREAT_BREAK_STONE, 2],
    ],
  ],
};

const steps = Object.entries(TRACKS).flatMap(([price, levels]) =>
  levels.flatMap((days, i) =>
    days.map((reward, j) => ({ price: Number(price), level: i + 1, day: j + 1, rewards: [reward] })),
  ),
);

export const tables = {
  ACTIVITY_TIME_FIG: {
    [DAILY]: {
      name: '每日充值',
      description:
        '每日充值，每满一档可领一份奖励，零点重新累计。\n一周之内有多天充满同一档，还可开启下方的宝箱。\n未领取的奖励会随信奉上。',
      group: GROUP.LIMIT_ACTIVITY,
      listed: 1,
      kind: KIND.DAILY_RECHARGE_TYPE,
      showType: TAB.DAY_FRISTCHARGE_TYPE,
      theme: 'daily_recharge',
      tabPicture: 'first_charge',
      weight: 85,
      timeType: 1,
      time: [1, 7],
    },
  },
  DAILYRECH_FIG: Object.fromEntries(
    ROWS.map(([price, ...rewards], i) => [DAILY * 100 + i + 1, { activity: DAILY, price, rewards }]),
  ),
  CONTINUE_DAILY_RECHARGE: Object.fromEntries(steps.map((row, i) => [i + 1, row])),
} satisfies TableData;

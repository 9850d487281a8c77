/** Plans that are paid for once in a week, and then bring something for each of its days. */

import { ActivityConst } from '#data/const/ActivityConst';
import { GREAT_BREAK_STONE, GREAT_STAR_STONE, RECRUIT_TICKET, STAR_IRON } from '#data/const/items';
import { journeyInsight } from '../../Rows.ts';
import { jadeFor } from '../../shop/Worth.ts';
import type { ItemCount, TableData } from '../../Tables.ts';
import { sinceDay } from '../Festivals.ts';
import { CHARGE_TYPE } from '../recharge.ts';

declare module '../../Tables.ts' {
  interface Tables {
    INVESTPLAN_FIG: InvestPlanRow;
  }
  /** A day of a plan. */
  interface InvestPlanRow extends Row {
    activity: number;
    rewards: readonly ItemCount[];
    /** The product that buys the whole plan. */
    recharge: number;
  }
}

const { GROUP, KIND } = ActivityConst;

/** Of the price, every day brings so much as jade: in a week a little less than gifts bring at once. */
const DAILY_SHARE = 0.07;
/** What comes beside the jade, from the first day to the seventh. */
const PLANS: Readonly<Record<number, { name: string; price: number; gifts: readonly ItemCount[] }>> = {
  2004: {
    name: '修行连礼',
    price: 30,
    gifts: [
      journeyInsight(600),
      [STAR_IRON, 20],
      [RECRUIT_TICKET, 3],
      journeyInsight(600),
      [STAR_IRON, 20],
      [RECRUIT_TICKET, 3],
      [GREAT_STAR_STONE, 1],
    ],
  },
  2005: {
    name: '登仙连礼',
    price: 98,
    gifts: [
      [RECRUIT_TICKET, 10],
      [GREAT_STAR_STONE, 1],
      [RECRUIT_TICKET, 10],
      [GREAT_BREAK_STONE, 1],
      [RECRUIT_TICKET, 10],
      [GREAT_STAR_STONE, 2],
      [GREAT_BREAK_STONE, 2],
    ],
  },
};

const plans = Object.entries(PLANS).map(([id, plan]) => ({ id: Number(id), ...plan }));

export const tables = {
  ACTIVITY_TIME_FIG: Object.fromEntries(
    plans.map(({ id, name, price }) => [
      id,
      {
        name,
        description:
          '购买后，每天都可领取一份礼物，错过的也可一并领取。\n每周一开启新的一轮；未领取的礼物会随信奉上。',
        group: GROUP.INVEST_PLAN,
        kind: KIND.INVERT_PLAN_TYPE,
        theme: 'invest_plan',
        weight: 1000 - price,
        timeType: 1 as const,
        time: [1, 7] as const,
        ...sinceDay(3),
      },
    ]),
  ),
  INVESTPLAN_FIG: Object.fromEntries(
    plans.flatMap(({ gifts, id, price }) =>
      gifts.map((gift, i) => {
        const rewards: readonly ItemCount[] = [jadeFor(DAILY_SHARE * price), gift];
        return [id * 100 + i + 1, { activity: id, recharge: id, rewards }];
      }),
    ),
  ),
  RECHARGE_FIG: Object.fromEntries(
    plans.map(({ id, name, price }) => [id, { type: CHARGE_TYPE.INVEST, name, price }]),
  ),
} satisfies TableData;

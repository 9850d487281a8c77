/** What every day brings, and what the first payment and the month cards bring. */

import { HERO } from '#data/const/heroes';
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
import { jadeFor, priceIn } from '../../shop/Worth.ts';
import type { ItemCount, TableData } from '../../Tables.ts';
import { CHARGE_TYPE } from '../recharge.ts';

declare module '../../Tables.ts' {
  interface Tables {
    SIGN_GIFT_FIG: SignInRow;
    ONLINE_GIFT_FIG: OnlineGiftRow;
    LOGIN_GIFT_FIG: LoginGiftRow;
    FIRST_RECHARGE_FIG: FirstRechargeRow;
  }
  /** Keyed by month and day: 1231 is the last day of the year. */
  interface SignInRow extends Row {
    month: number;
    rewards: readonly ItemCount[];
    /** What it takes to sign in for the day later. */
    makeUp: ItemCount;
  }
  interface OnlineGiftRow extends Row {
    minutes: number;
    rewards: readonly ItemCount[];
  }
  /** Keyed by the day in the game. */
  interface LoginGiftRow extends Row {
    text: string;
    rewards: readonly ItemCount[];
  }
  interface FirstRechargeRow extends Row {
    /** Only 1 so far: any payment begins it. */
    type: number;
    day: number;
    rewards: readonly ItemCount[];
  }
}

const PURSE = 200_104;

const DAYS_OF_MONTH = [31, 29, 31, 30, 31, 30, 31, 31, 30, 31, 30, 31];
/** They come again every week, and are more each time. */
const WEEK: readonly ItemCount[] = [
  journeyCoins(45),
  journeyInsight(120),
  [REFINE_STONE, 10],
  [RECRUIT_TICKET, 1],
  [STAR_IRON, 10],
  [PURSE, 3],
  [AWAKENING_LOTUS, 3],
];
/** Of what a day brings, asked of whoever signs in for it later. */
const MAKE_UP = 0.6;

function signInRow(month: number, day: number) {
  const [item, count] = WEEK[(day - 1) % WEEK.length] as ItemCount;
  const grown = count * (1 + Math.floor((day - 1) / WEEK.length));
  const rewards: readonly ItemCount[] = [[item, grown]];
  return [month * 100 + day, { month, rewards, makeUp: priceIn(JADE, rewards, MAKE_UP) }] as const;
}

export const tables = {
  SIGN_GIFT_FIG: Object.fromEntries(
    DAYS_OF_MONTH.flatMap((days, month) =>
      Array.from({ length: days }, (_, day) => signInRow(month + 1, day + 1)),
    ),
  ),
  ONLINE_GIFT_FIG: {
    1: {
      minutes: 5,
      rewards: [journeyCoins(20), journeyInsight(45)],
    },
    2: {
      minutes: 15,
      rewards: [[RECRUIT_TICKET, 1], journeyCoins(45)],
    },
    3: {
      minutes: 30,
      rewards: [[JADE, 60], journeyInsight(120)],
    },
    4: {
      minutes: 60,
      rewards: [
        [RECRUIT_TICKET, 2],
        [REFINE_STONE, 20],
      ],
    },
    5: {
      minutes: 120,
      rewards: [
        [JADE, 120],
        [STAR_IRON, 20],
      ],
    },
  },
  LOGIN_GIFT_FIG: {
    1: {
      text: '招贤令',
      rewards: [[RECRUIT_TICKET, 7], journeyCoins(360)],
    },
    2: {
      text: '神将来投',
      rewards: [[HERO.YANCHIXIA, 1], journeyInsight(600)],
    },
    3: {
      text: '仙玉',
      rewards: [[JADE, 400], journeyCoins(180)],
    },
    4: {
      text: '精炼石',
      rewards: [
        [REFINE_STONE, 110],
        [RECRUIT_TICKET, 9],
      ],
    },
    5: {
      text: '突破石',
      rewards: [[GREAT_BREAK_STONE, 3], journeyInsight(480)],
    },
    6: {
      text: '天外陨铁',
      rewards: [
        [STAR_IRON, 90],
        [RECRUIT_TICKET, 13],
      ],
    },
    7: {
      text: '仙玉',
      rewards: [[JADE, 640], journeyCoins(360)],
    },
    8: {
      text: '升星石',
      rewards: [
        [GREAT_STAR_STONE, 2],
        [RECRUIT_TICKET, 10],
      ],
    },
  },
  FIRST_RECHARGE_FIG: {
    2: {
      type: 1,
      day: 1,
      rewards: [[HERO.GUSHE, 1], [JADE, 100], journeyCoins(120)],
    },
    3: {
      type: 1,
      day: 2,
      rewards: [[RECRUIT_TICKET, 10], [REFINE_STONE, 50], journeyInsight(480)],
    },
    4: {
      type: 1,
      day: 3,
      rewards: [
        [JADE, 200],
        [STAR_IRON, 50],
        [RECRUIT_TICKET, 10],
      ],
    },
  },
  RECHARGE_FIG: {
    /** As much as the first purchase of jade for that price. */
    2002: { type: CHARGE_TYPE.FIRST_RECHARGE, name: '首充礼包', price: 6, amount: jadeFor(2 * 6)[1] },
    3001: { type: CHARGE_TYPE.MONTH_CARD, name: '月卡', price: 30, amount: jadeFor(30)[1] },
    3002: { type: CHARGE_TYPE.LIFE_CARD, name: '终身卡', price: 98, amount: jadeFor(98)[1] },
  },
} satisfies TableData;

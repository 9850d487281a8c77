/** Gifts of which players choose a part themselves before they buy them. */

import { ActivityConst } from '#core/const/ActivityConst';
import {
  GREAT_BREAK_STONE,
  GREAT_STAR_STONE,
  JADE,
  RECRUIT_TICKET,
  REFINE_STONE,
  STAR_IRON,
} from '#core/const/items';
import { journeyCoins, journeyInsight } from '../../Rows.ts';
import type { ItemCount, TableData } from '../../Tables.ts';
import { LANTERN_FAIR, type Rewards, rewardRows } from '../Festivals.ts';
import { CHARGE_TYPE } from '../recharge.ts';

declare module '../../Tables.ts' {
  interface Tables {
    CUSTOM_GIFT_FIG: CustomGiftRow;
  }
  interface CustomGiftRow extends Row {
    activity: number;
    name: string;
    /** The product that is paid for. */
    recharge: number;
    buyLimit: number;
    fixedItems: readonly ItemCount[];
    /** Out of each of them the player takes one. */
    slotPools: readonly (readonly ItemCount[])[];
  }
}

const GIFTS = 27_005;

/** The same things in other amounts. */
const pool = (factor: number, ...goods: Rewards): ItemCount[] =>
  goods.map(([item, count]) => [item, count * factor]);
const forGrowth = (factor: number) =>
  pool(factor, journeyCoins(90), journeyInsight(600), [REFINE_STONE, 20], [STAR_IRON, 10]);
const forHeroes = (factor: number) =>
  pool(factor, [RECRUIT_TICKET, 3], [GREAT_STAR_STONE, 1], [GREAT_BREAK_STONE, 1]);
const rareOnes = (factor: number) => pool(factor, [GREAT_STAR_STONE, 1], [GREAT_BREAK_STONE, 1]);

const gifts = [
  {
    name: '小灯自选礼',
    price: 6,
    buyLimit: 3,
    fixedItems: [[JADE, 60]] as const,
    slotPools: [forGrowth(1), forHeroes(1)],
  },
  {
    name: '花灯自选礼',
    price: 30,
    buyLimit: 3,
    fixedItems: [[JADE, 300]] as const,
    slotPools: [forGrowth(4), forHeroes(3)],
  },
  {
    name: '彩灯自选礼',
    price: 98,
    buyLimit: 2,
    fixedItems: [[JADE, 980]] as const,
    slotPools: [forGrowth(10), forHeroes(8), rareOnes(2)],
  },
  {
    name: '天灯自选礼',
    price: 328,
    buyLimit: 2,
    fixedItems: [[JADE, 3280]] as const,
    slotPools: [forGrowth(30), forHeroes(20), rareOnes(8)],
  },
];

export const tables = {
  ACTIVITY_TIME_FIG: {
    [GIFTS]: {
      ...LANTERN_FAIR,
      name: '自选礼包',
      description:
        '先为礼包的每一格选好奖励，再购买领取。\n领取后可以重新选择，直到买满次数；未领取的礼包会随信奉上。',
      kind: ActivityConst.KIND.CUSTOM_GIFT_TYPE,
      weight: 70,
    },
  },
  CUSTOM_GIFT_FIG: rewardRows(
    GIFTS,
    gifts.map(({ price: _, ...gift }, i) => ({ activity: GIFTS, recharge: GIFTS * 100 + i + 1, ...gift })),
  ),
  RECHARGE_FIG: rewardRows(
    GIFTS,
    gifts.map(({ name, price }) => ({ type: CHARGE_TYPE.CUSTOM_GIFT, name, price })),
  ),
} satisfies TableData;

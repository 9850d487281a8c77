/** Gifts of which players choose a part themselves before they buy them. */

import { ActivityConst } from '#core/const/ActivityConst';
import {
  GREAT_BREAK_STONE,
  GREAT_STAR_STONE,
  RECRUIT_TICKET,
  REFINE_STONE,
  STAR_IRON,
} from '#core/const/items';
import { journeyCoins, journeyInsight } from '../../Rows.ts';
import type { ItemCount, TableData } from '../../Tables.ts';
import { LANTERN_FAIR, type Rewards, rewardRows } from '../Festivals.ts';
import { CHARGE_TYPE, jadeWith } from '../recharge.ts';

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
  pool(factor, journeyCoins(270), journeyInsight(540), [REFINE_STONE, 22], [STAR_IRON, 8]);
const forHeroes = (factor: number) =>
  pool(factor, [RECRUIT_TICKET, 2], [GREAT_STAR_STONE, 1], [GREAT_BREAK_STONE, 1]);
const rareOnes = (factor: number) => pool(factor, [GREAT_STAR_STONE, 1], [GREAT_BREAK_STONE, 1]);

const gifts = [
  {
    name: '小灯自选礼',
    price: 6,
    buyLimit: 3,
    slotPools: [forGrowth(1), pool(1, [RECRUIT_TICKET, 1], journeyInsight(600), [STAR_IRON, 8])],
  },
  {
    name: '花灯自选礼',
    price: 30,
    buyLimit: 3,
    slotPools: [forGrowth(3), forHeroes(2)],
  },
  {
    name: '彩灯自选礼',
    price: 98,
    buyLimit: 2,
    slotPools: [forGrowth(9), forHeroes(5), rareOnes(2)],
  },
  {
    name: '天灯自选礼',
    price: 328,
    buyLimit: 2,
    slotPools: [forGrowth(30), forHeroes(18), rareOnes(6)],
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
    gifts.map(({ price, ...gift }, i) => ({
      activity: GIFTS,
      recharge: GIFTS * 100 + i + 1,
      fixedItems: jadeWith(price),
      ...gift,
    })),
  ),
  RECHARGE_FIG: rewardRows(
    GIFTS,
    gifts.map(({ name, price }) => ({ type: CHARGE_TYPE.CUSTOM_GIFT, name, price })),
  ),
} satisfies TableData;

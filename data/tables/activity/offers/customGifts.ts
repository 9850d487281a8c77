/** Gifts of which players choose a part themselves before they buy them. */

import { ActivityConst } from '#data/const/ActivityConst';
import {
  COIN,
  GREAT_BREAK_STONE,
  GREAT_STAR_STONE,
  RECRUIT_TICKET,
  REFINE_STONE,
  STAR_IRON,
  STAR_PILL,
} from '#data/const/items';
import { keyed } from '../../Rows.ts';
import type { TableData } from '../../Tables.ts';
import { LANTERN_FAIR } from '../Festivals.ts';
import { CHARGE_TYPE, goodsFor, jadeWith } from '../recharge.ts';

/**
 * Derives from one list both the gift that a player fills and the product that is paid for. The
 * two calls of keyed take the same gifts and the same offset, GIFTS * 100; they have to stay
 * alike, since a row of CUSTOM_GIFT_FIG names its product by number in recharge.
 */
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
    /**
     * Comes whatever the player chooses, and is reckoned from the whole price.
     */
    fixedItems: readonly ItemCount[];
    /** Out of each of them the player takes one. */
    slotPools: readonly (readonly ItemCount[])[];
  }
}

const GIFTS = 27_005;

const FOR_GROWTH = [COIN, STAR_PILL, REFINE_STONE, STAR_IRON];
const FOR_HEROES = [RECRUIT_TICKET, GREAT_STAR_STONE, GREAT_BREAK_STONE];
/**
 * Both are in FOR_HEROES too, so gifts 3 and 4 offer them in two slots.
 */
const RARE = [GREAT_STAR_STONE, GREAT_BREAK_STONE];

/**
 * A pool is a slot, and the price is split evenly among them: gift 2 fills each of its two slots
 * for 30 / 2 = 15, gift 3 each of its three for 98 / 3, about 32.7. A further pool thus makes all
 * others of that gift smaller. Name and buyLimit pass into the row unchanged.
 */
const gifts = {
  1: {
    name: '小灯自选礼',
    price: 6,
    buyLimit: 3,
    pools: [FOR_GROWTH, [RECRUIT_TICKET, STAR_PILL, STAR_IRON]],
  },
  2: {
    name: '花灯自选礼',
    price: 30,
    buyLimit: 3,
    pools: [FOR_GROWTH, FOR_HEROES],
  },
  3: {
    name: '彩灯自选礼',
    price: 98,
    buyLimit: 2,
    pools: [FOR_GROWTH, FOR_HEROES, RARE],
  },
  4: {
    name: '天灯自选礼',
    price: 328,
    buyLimit: 2,
    pools: [FOR_GROWTH, FOR_HEROES, RARE],
  },
};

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
  CUSTOM_GIFT_FIG: keyed(
    gifts,
    ({ pools, price, ...gift }, recharge) => ({
      activity: GIFTS,
      recharge,
      fixedItems: jadeWith(price),
      // Whatever is chosen, each part is worth the same.
      slotPools: pools.map(pool => pool.flatMap(thing => goodsFor(price / pools.length, thing))),
      ...gift,
    }),
    GIFTS * 100,
  ),
  RECHARGE_FIG: keyed(
    gifts,
    ({ name, price }) => ({ type: CHARGE_TYPE.CUSTOM_GIFT, name, price }),
    GIFTS * 100,
  ),
} satisfies TableData;

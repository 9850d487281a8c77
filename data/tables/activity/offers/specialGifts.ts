/** Gifts that are offered to one player for a while, after what the player has done. Each is a product, too. */

import {
  GREAT_BREAK_STONE,
  GREAT_STAR_STONE,
  RECRUIT_TICKET,
  REFINE_STONE,
  STAR_IRON,
  STAR_PILL,
} from '#data/const/items';
import { percentOf } from '../../shop/Worth.ts';
import type { RowOf, TableData } from '../../Tables.ts';
import { DEED } from '../Deeds.ts';
import { CHARGE_TYPE, goodsFor, jadeWith, type Thing } from '../recharge.ts';

const [ATTACK_GEM, HEALTH_GEM] = [200_311, 200_312];
const [THUNDER, SWORDSWOMAN] = [55_005, 55_006];

const [HERO, GEAR, SUPPORT] = [1, 2, 3];
/** It opens once the player has seen the next rewards, and not over a new hero. */
const WAITS = 2;
const DAY = 1440;
/** By then players know what the gifts are for. */
const STAGE = 20;

type Gift = Omit<RowOf<'POPUP_GIFT_FIG'>, 'id' | 'rewards' | 'stage' | 'worth'> & {
  price: number;
  things: readonly Thing[];
};

const everyDay = { deed: DEED.LOGIN, times: 1, minutes: DAY } as const;

const GIFTS: Readonly<Record<number, Gift>> = {
  25001: {
    ...everyDay,
    things: [STAR_PILL],
    name: '修行之礼',
    description: '每日一份，助英雄更进一步',
    group: HERO,
    price: 6,
    count: 2,
  },
  25002: {
    things: [RECRUIT_TICKET],
    name: '招贤之礼',
    description: '求贤若渴，再添十枚招贤令',
    group: HERO,
    price: 30,
    count: 1,
    deed: DEED.RECRUIT,
    times: 20,
    minutes: 120,
    popupMode: WAITS,
  },
  25003: {
    things: [GREAT_BREAK_STONE, GREAT_STAR_STONE],
    name: '突破之礼',
    description: '英雄已至瓶颈，正需突破',
    group: HERO,
    price: 68,
    count: 1,
    deed: DEED.HERO_LEVEL,
    times: 60,
    minutes: 180,
    popupMode: WAITS,
  },
  25011: {
    ...everyDay,
    things: [REFINE_STONE, STAR_IRON],
    name: '百炼之礼',
    description: '每日一份，百炼方成神兵',
    group: GEAR,
    price: 12,
    count: 2,
  },
  25012: {
    things: [ATTACK_GEM, HEALTH_GEM, REFINE_STONE],
    name: '镶玉之礼',
    description: '好甲配好玉',
    group: GEAR,
    price: 30,
    count: 1,
    deed: DEED.EQUIPMENT,
    times: 300,
    minutes: 120,
    popupMode: WAITS,
  },
  25013: {
    things: [REFINE_STONE, STAR_IRON],
    name: '破阵之礼',
    description: '塔中妖邪渐强，装备也该更上一层',
    group: GEAR,
    price: 68,
    count: 1,
    deed: DEED.TOWER,
    times: 10,
    minutes: 180,
    popupMode: WAITS,
  },
  25021: {
    ...everyDay,
    things: [[THUNDER, 1], GREAT_STAR_STONE, RECRUIT_TICKET],
    name: '九霄之约',
    description: '凌霄子愿与你同行一程',
    group: SUPPORT,
    price: 98,
    count: 1,
    minutes: 480,
  },
  25022: {
    things: [[SWORDSWOMAN, 1], GREAT_BREAK_STONE, RECRUIT_TICKET],
    name: '红绫之约',
    description: '一袭红衣，为君而来',
    group: SUPPORT,
    price: 128,
    count: 1,
    deed: DEED.WIN_BATTLE,
    times: 50,
    minutes: 180,
    popupMode: WAITS,
  },
};

export const tables = {
  POPUP_GIFT_FIG: Object.fromEntries(
    Object.entries(GIFTS).map(([id, { price, things, ...gift }]) => {
      const rewards = [...goodsFor(price, ...things), ...jadeWith(price)];
      return [id, { ...gift, rewards, stage: STAGE, worth: percentOf(rewards, price) }];
    }),
  ),
  RECHARGE_FIG: Object.fromEntries(
    Object.entries(GIFTS).map(([id, { name, price }]) => [
      id,
      { type: CHARGE_TYPE.SPECIAL_GIFT, name, price },
    ]),
  ),
} satisfies TableData;

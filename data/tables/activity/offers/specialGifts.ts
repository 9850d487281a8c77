/** Gifts that are offered to one player for a while, after what the player has done. Each is a product, too. */

import { HERO } from '#data/const/heroes';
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

const [GROWTH, GEAR, SUPPORT] = [1, 2, 3];
/** It opens once the player has seen the next rewards, and not over a new hero. */
const WAITS = 2;
const DAY = 1440;
/** By then players know what the gifts are for. Each group has a button, and a day on which it comes. */
const STAGES: Readonly<Record<number, number>> = { [GROWTH]: 70, [SUPPORT]: 92, [GEAR]: 104 };

type Gift = Omit<RowOf<'POPUP_GIFT_FIG'>, 'id' | 'rewards' | 'stage' | 'worth'> & {
  price: number;
  things: readonly Thing[];
};

const everyDay = { deed: DEED.LOGIN, times: 1, minutes: DAY, count: 1, days: 1 } as const;
/** What seems rare is rare. */
const onceAWeek = { count: 1, days: 7, minutes: 180 } as const;

const GIFTS: Readonly<Record<number, Gift>> = {
  25001: {
    ...everyDay,
    // As much as the small gift that stands among the daily offers.
    things: goodsFor(9, STAR_PILL),
    name: '名师之礼',
    description: '每日一份，助英雄更进一步',
    group: GROWTH,
    price: 6,
  },
  25002: {
    ...onceAWeek,
    things: [RECRUIT_TICKET],
    name: '三顾之礼',
    description: '求贤若渴，再添十枚招贤令',
    group: GROWTH,
    price: 30,
    deed: DEED.RECRUIT,
    times: 20,
    popupMode: WAITS,
  },
  25003: {
    ...onceAWeek,
    things: [GREAT_BREAK_STONE, GREAT_STAR_STONE, STAR_IRON],
    name: '破关之礼',
    description: '英雄已至瓶颈，正需突破',
    group: GROWTH,
    price: 68,
    deed: DEED.HERO_LEVEL,
    times: 60,
    popupMode: WAITS,
  },
  25011: {
    ...everyDay,
    things: [REFINE_STONE, STAR_IRON],
    name: '百炼之礼',
    description: '每日一份，百炼方成神兵',
    group: GEAR,
    price: 12,
  },
  25012: {
    ...onceAWeek,
    things: [ATTACK_GEM, HEALTH_GEM, REFINE_STONE],
    name: '镶玉之礼',
    description: '好甲配好玉',
    group: GEAR,
    price: 30,
    deed: DEED.EQUIPMENT,
    times: 300,
    popupMode: WAITS,
  },
  25013: {
    ...onceAWeek,
    things: [REFINE_STONE, STAR_IRON],
    name: '破阵之礼',
    description: '塔中妖邪渐强，装备也该更上一层',
    group: GEAR,
    price: 68,
    deed: DEED.TOWER,
    times: 10,
    popupMode: WAITS,
  },
  25021: {
    ...onceAWeek,
    deed: DEED.LOGIN,
    times: 1,
    things: [[HERO.LINGXIAOZI, 1], GREAT_STAR_STONE, RECRUIT_TICKET],
    name: '九霄之约',
    description: '凌霄子愿与你同行一程',
    group: SUPPORT,
    price: 98,
  },
  25022: {
    ...onceAWeek,
    things: [[HERO.HONGLING, 1], GREAT_BREAK_STONE, RECRUIT_TICKET],
    name: '红绫之约',
    description: '一袭红衣，为君而来',
    group: SUPPORT,
    price: 128,
    deed: DEED.WIN_BATTLE,
    times: 50,
  },
};

export const tables = {
  POPUP_GIFT_FIG: Object.fromEntries(
    Object.entries(GIFTS).map(([id, { price, things, ...gift }]) => {
      const rewards = [...goodsFor(price, ...things), ...jadeWith(price)];
      return [id, { ...gift, rewards, stage: STAGES[gift.group] ?? 0, worth: percentOf(rewards, price) }];
    }),
  ),
  RECHARGE_FIG: Object.fromEntries(
    Object.entries(GIFTS).map(([id, { name, price }]) => [
      id,
      { type: CHARGE_TYPE.SPECIAL_GIFT, name, price },
    ]),
  ),
} satisfies TableData;

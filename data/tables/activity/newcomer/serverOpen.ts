/** Offers of a server's first two weeks, from its third day on: rewards for recharging, gifts, and treasure boxes for jade. */

import { ActivityConst } from '#data/const/ActivityConst';
import {
  COIN,
  GREAT_BREAK_STONE,
  GREAT_STAR_STONE,
  JADE,
  RECRUIT_TICKET,
  REFINE_STONE,
  STAR_IRON,
} from '#data/const/items';
import { journeyCoins, journeyInsight } from '../../Rows.ts';
import { priceIn } from '../../shop/Worth.ts';
import type { ItemCount, TableData } from '../../Tables.ts';
import { besides, gift, giftOffers, rechargeTotals } from '../recharge.ts';

/**
 * Builds three kinds of offers that share one time window: totals of recharging, gifts for money,
 * and boxes for jade. The first two are lists handed to the helpers of recharge.ts. Each box
 * becomes an activity of its own with a single row in FAVORABLE_GIFT_FIG, and both are numbered
 * from FIRST_BOX by the place in BOXES, which is what ties them together.
 */
declare module '../../Tables.ts' {
  interface Tables {
    FAVORABLE_GIFT_FIG: FavourableGiftRow;
  }
  /** What an activity sells below its price. */
  interface FavourableGiftRow extends Row {
    /**
     * Number of the box's entry in ACTIVITY_TIME_FIG; both are FIRST_BOX plus the same index.
     */
    activity: number;
    name: string;
    rewards: readonly ItemCount[];
    cost: ItemCount;
    /**
     * The same goods as for cost, but priced without SHARE, so that both prices follow when the
     * contents change.
     */
    fullCost: ItemCount;
    /** The privilege level that it needs. */
    vip: number;
    /** The lowest comes first. */
    sort: number;
    limit: number;
    /** Of its painting. */
    type: number;
  }
}

const { GROUP, KIND, TAB } = ActivityConst;
/**
 * Boxes count on from FIRST_BOX, so the three take 26011, 26012 and 26013. Numbers after that must
 * stay free if BOXES is to grow.
 */
const [TOTAL, GIFTS, FIRST_BOX] = [26_001, 26_002, 26_011];
const [ATTACK_GEM, HEALTH_GEM] = [200_311, 200_312];

/**
 * Spread first into each entry, so that an entry could still override a part of it. The const
 * assertion keeps time a pair and not a list of any length.
 */
const shown = { group: GROUP.SERVER_OPEN_ACT, timeType: 3, time: [3, 14] } as const;

const TIERS = besides([
  [6, REFINE_STONE],
  [68, RECRUIT_TICKET],
  [198, GREAT_STAR_STONE],
  [648, GREAT_BREAK_STONE],
  [1998, GREAT_BREAK_STONE],
]);

const gifts = giftOffers(GIFTS, {
  1: gift('初入仙途', 6, 1, RECRUIT_TICKET, COIN),
  2: gift('小有所成', 30, 2, REFINE_STONE, RECRUIT_TICKET),
  3: gift('名动一方', 98, 2, GREAT_STAR_STONE, RECRUIT_TICKET),
  4: gift('威震九霄', 328, 1, GREAT_BREAK_STONE, RECRUIT_TICKET),
});

interface Box {
  readonly name: string;
  readonly limit: number;
  readonly rewards: readonly ItemCount[];
}
/**
 * Append new boxes at the end: the index sets the activity number, the weight (50, 49, 48) and the
 * painting (1, 2, 3), so an entry put in between would renumber those after it.
 */
const BOXES: readonly Box[] = [
  {
    name: '招贤宝匣',
    limit: 5,
    rewards: [[RECRUIT_TICKET, 12], journeyInsight(600), journeyCoins(300)],
  },
  {
    name: '神兵宝匣',
    limit: 5,
    rewards: [
      [REFINE_STONE, 100],
      [STAR_IRON, 40],
      [ATTACK_GEM, 20],
      [HEALTH_GEM, 20],
    ],
  },
  {
    name: '奇珍宝匣',
    limit: 3,
    rewards: [
      [GREAT_STAR_STONE, 5],
      [GREAT_BREAK_STONE, 5],
    ],
  },
];
/** Asked for a box, of what its contents are worth. */
const SHARE = 0.5;

export const tables = {
  ACTIVITY_TIME_FIG: {
    [TOTAL]: {
      ...shown,
      name: '开服累充',
      description: '活动期间累计充值，每满一档可领一份奖励。\n未领取的奖励会随信奉上。',
      kind: KIND.RECHARGE_TYPE,
      showType: TAB.NORMAL_RECHARGE_TYPE,
      theme: 'server_total',
      tabPicture: 'rebate',
      weight: 90,
    },
    [GIFTS]: {
      ...shown,
      name: '开服好礼',
      description: '活动期间，每份礼包都有限购次数。\n购买后请及时领取；未领取的礼包会随信奉上。',
      kind: KIND.DIRECT_RECHARGE_TYEP,
      showType: TAB.DIRECT_PURCHASE_TYPE,
      theme: 'server_gifts',
      tabPicture: 'limit_gift',
      weight: 80,
    },
    ...Object.fromEntries(
      BOXES.map(({ name }, i) => [
        FIRST_BOX + i,
        { ...shown, name, kind: KIND.LIMIT_BUY_TYPE, showType: TAB.SHOWCASE, weight: 50 - i },
      ]),
    ),
  },
  RECH_REWARD_FIG: rechargeTotals(TOTAL, TIERS),
  FAVORABLE_GIFT_FIG: Object.fromEntries(
    BOXES.map(({ limit, name, rewards }, i) => {
      const cost = priceIn(JADE, rewards, SHARE);
      const fullCost = priceIn(JADE, rewards);
      // The constant sort is enough, since no box shares its activity with another row.
      const row = {
        activity: FIRST_BOX + i,
        name,
        rewards,
        cost,
        fullCost,
        vip: 0,
        sort: 1,
        limit,
        type: i + 1,
      };
      // Leaves room for 99 rows in each activity: the first box gets 26011 * 100 + 1 = 2601101,
      // the second 2601201.
      return [(FIRST_BOX + i) * 100 + 1, row];
    }),
  ),
  ...gifts,
} satisfies TableData;

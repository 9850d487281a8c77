/** Digging for treasures: each festival has a place of its own, with stages, goods and a shop for what is found besides. */

import { ActivityConst } from '#core/const/ActivityConst';
import {
  AWAKENING_LOTUS,
  GREAT_BREAK_STONE,
  GREAT_STAR_STONE,
  JADE,
  RECRUIT_TICKET,
  REFINE_STONE,
  STAR_IRON,
} from '#core/const/items';
import { journeyCoins, journeyInsight, oddsGroup, prop, rule, together } from '../../Rows.ts';
import { priceIn } from '../../shop/Worth.ts';
import type { ItemCount, TableData } from '../../Tables.ts';
import { GREAT_FEAST, LANTERN_FAIR, rewardRows } from '../Festivals.ts';
import { CHARGE_TYPE, gift, giftOffers } from '../recharge.ts';

declare module '../../Tables.ts' {
  interface ActivityRow {
    /** Of a dig: one of `ActivityConst.TREASURE_KIND`. */
    treasure?: number;
  }
}

const { KIND, TREASURE_ITEM, TREASURE_KIND } = ActivityConst;
/** Every dig brings one. */
export const SHARD = 200_941;

const ONE_DIG = 100;

/** With the best that can be found there. */
const PLACES = [
  {
    ...LANTERN_FAIR,
    id: 28_201,
    name: '星河秘藏',
    treasure: TREASURE_KIND.MIDIAN,
    ticket: TREASURE_ITEM.MIDIAN,
    best: [
      [GREAT_STAR_STONE, 5],
      [JADE, 888],
    ],
  },
  {
    ...GREAT_FEAST,
    id: 28_202,
    name: '宝阁秘藏',
    treasure: TREASURE_KIND.SHIPIN,
    ticket: TREASURE_ITEM.SHIPIN,
    best: [
      [GREAT_BREAK_STONE, 5],
      [RECRUIT_TICKET, 10],
    ],
  },
] as const;

const STAGES: readonly (readonly [digs: number, rewards: readonly ItemCount[]])[] = [
  [5, [[JADE, 50], journeyCoins(90)]],
  [20, [[RECRUIT_TICKET, 3]]],
  [
    50,
    [
      [JADE, 200],
      [STAR_IRON, 30],
    ],
  ],
  [100, [[GREAT_BREAK_STONE, 2]]],
  [
    200,
    [
      [GREAT_BREAK_STONE, 3],
      [JADE, 600],
    ],
  ],
];

/** For shards. */
const EXCHANGES: readonly (readonly [prize: ItemCount, limit: number])[] = [
  [[GREAT_BREAK_STONE, 1], 10],
  [[GREAT_STAR_STONE, 1], 10],
  [[AWAKENING_LOTUS, 5], 10],
  [[RECRUIT_TICKET, 1], 30],
  [[REFINE_STONE, 10], 50],
];

const offersOf = (id: number, ticket: number) =>
  giftOffers(
    id,
    [
      gift('每期赠礼', 0, 1, [ticket, 2], journeyCoins(30)),
      gift('寻宝小礼', 6, 3, [ticket, 2], [JADE, 60]),
      gift('寻宝厚礼', 30, 3, [ticket, 10], [JADE, 300]),
      gift('寻宝重礼', 98, 2, [ticket, 30], [JADE, 980], [SHARD, 20]),
    ],
    CHARGE_TYPE.TREASURE_GOODS,
  );
const offers = PLACES.map(({ id, ticket }) => offersOf(id, ticket));

const RULE = rule('每次寻宝必得一枚古玉残片，残片可在此换取珍品；寻宝活动结束后不再上架，请及时兑换。');

export const tables = {
  ACTIVITY_TIME_FIG: Object.fromEntries(
    PLACES.map(({ best, id, ticket, ...row }) => [
      id,
      {
        ...row,
        kind: KIND.TREASURE_MJ,
        weight: 60,
        description:
          '消耗寻宝签或仙玉寻宝，每日一次免费。\n累计寻宝达到次数可领取阶段宝匣，未领取的奖励会随信奉上。',
      },
    ]),
  ),
  ITEM: { [SHARD]: prop('古玉残片', 5, 'pendant', '节庆寻宝所得，可在寻宝兑换中换取珍品') },
  TREASURE_PARAM_FIG: Object.fromEntries(
    PLACES.map(({ best, id, name, ticket }) => [
      id,
      {
        name,
        costItemId: ticket,
        singleCost: [JADE, ONE_DIG] as const,
        tenCost: [JADE, ONE_DIG * 10] as const,
        sureAfter: 0,
        rates: [
          oddsGroup(1, best),
          oddsGroup(9, [
            [GREAT_STAR_STONE, 1],
            [GREAT_BREAK_STONE, 1],
            [JADE, 188],
          ]),
          oddsGroup(30, [
            [RECRUIT_TICKET, 1],
            [STAR_IRON, 6],
            [JADE, 58],
          ]),
          oddsGroup(60, [journeyCoins(60), journeyInsight(180), [REFINE_STONE, 6]]),
        ],
      },
    ]),
  ),
  ACT_BOX_FIG: together(
    ...PLACES.map(({ id }) =>
      rewardRows(
        id,
        STAGES.map(([count, rewards]) => ({ activity: id, count, rewards })),
      ),
    ),
  ),
  EXCHANGEACT_FIG: together(
    ...PLACES.map(({ id }) =>
      rewardRows(
        id,
        EXCHANGES.map(([prize, limit], i) => ({
          activity: id,
          cost: [priceIn(SHARD, [prize])],
          prizes: [prize],
          limit,
          sort: i + 1,
        })),
      ),
    ),
  ),
  DIRECT_BIG_RECHARGE_FIG: Object.fromEntries(
    offers.flatMap(({ DIRECT_BIG_RECHARGE_FIG: rows }) => Object.entries(rows)),
  ),
  RECHARGE_FIG: Object.fromEntries(offers.flatMap(({ RECHARGE_FIG: rows }) => Object.entries(rows))),
  PLAY_RULE_FIG: { 228: RULE, 229: RULE, 230: RULE },
} satisfies TableData;

/** Digging for treasures: each festival has a place of its own, with stages, goods and a shop for what is found besides. */

import { ActivityConst } from '#data/const/ActivityConst';
import {
  AWAKENING_LOTUS,
  DIG_TICKET,
  GREAT_BREAK_STONE,
  GREAT_STAR_STONE,
  JADE,
  MOUNT_PILL,
  RECRUIT_TICKET,
  REFINE_STONE,
  SHARD,
  SOUL_JADE,
  STAR_IRON,
} from '#data/const/items';
import { WITH_ACTIVITIES } from '../../main/jumps.ts';
import { journeyCoins, journeyInsight, oddsGroup, prop, rule, together } from '../../Rows.ts';
import { priceIn, worthOf } from '../../shop/Worth.ts';
import type { ItemCount, TableData } from '../../Tables.ts';
import { GREAT_FEAST, LANTERN_FAIR, rewardRows } from '../Festivals.ts';
import { CHARGE_TYPE, gift, giftOffers } from '../recharge.ts';

declare module '../../Tables.ts' {
  // Optional, because rows of every other kind of activity share this type. `inTurn` fills it for
  // the digs.
  interface ActivityRow {
    /** Of a dig: one of `ActivityConst.TREASURE_KIND`. */
    treasure?: number;
  }
}

const { KIND, TREASURE_KIND } = ActivityConst;
/** What treasures grow by, as the best finds of their places. */
const [TOTEM_WOOD, RELIC_SHARD, SHAPE_STONE] = [2_020_001, 361_102, 363_102] as const;
/**
 * These ids go through `asBest`, as do those above and the hammer below. `worthOf` must therefore
 * give each a worth above zero, or the division there would yield no usable count.
 */
const [GOD_SPIRIT, BEAST_SAND, IMPRINT_SCROLL] = [362_102, 366_103, 200_322] as const;
const WEAPON_HAMMER = 202_312;

/**
 * In jade, for those who dig without a ticket. Ten digs cost exactly ten times as much, with no
 * discount.
 */
const ONE_DIG = 100;
/** What the best find of a place is worth. */
const BEST = 900;
/**
 * Finds how many of an item come closest to BEST in worth. An item worth 70 would give 900 / 70 =
 * 12.86, so 13 of them. One worth more than 1800 would round down to a count of 0, so such an item
 * cannot be a best find without raising BEST.
 */
const asBest = (item: number): ItemCount => [item, Math.round(BEST / worthOf([[item, 1]]))];

type Festival = typeof LANTERN_FAIR | typeof GREAT_FEAST;
/**
 * The key `treasure` is typed by TREASURE_ITEM but looked up in TREASURE_KIND, so it has to exist
 * in both. The order of a list matters: the fair's third place gets the turn [2, 6], and a seventh
 * place would change the second number for all of them. `best` becomes the rarest group of the
 * draw.
 */
type Place = readonly [
  id: number,
  name: string,
  treasure: keyof typeof ActivityConst.TREASURE_ITEM,
  best: readonly ItemCount[],
];

/** A festival has another place each week. New servers begin with its first one. */
const inTurn = (festival: Festival, places: readonly Place[]) =>
  places.map(([id, name, treasure, best], i) => ({
    ...festival,
    id,
    name,
    turn: [i, places.length] as const,
    treasure: TREASURE_KIND[treasure],
    best,
  }));

/** With the best that can be found there. */
const PLACES = [
  ...inTurn(LANTERN_FAIR, [
    [28_201, '星河秘藏', 'MIDIAN', [asBest(GREAT_STAR_STONE), [JADE, 888]]],
    [28_203, '图腾秘林', 'TUTENG', [asBest(TOTEM_WOOD), [JADE, 888]]],
    [28_204, '幽谷魂踪', 'SHENWEN', [asBest(SOUL_JADE), [RECRUIT_TICKET, 9]]],
    [28_205, '荒古遗境', 'YIWU', [asBest(RELIC_SHARD), [JADE, 888]]],
    [28_206, '幻形镜宫', 'HUASHEN', [asBest(SHAPE_STONE), [RECRUIT_TICKET, 9]]],
    [28_207, '诸神遗殿', 'SHENLING', [asBest(GOD_SPIRIT), [JADE, 888]]],
  ]),
  ...inTurn(GREAT_FEAST, [
    [28_202, '宝阁秘藏', 'SHIPIN', [asBest(GREAT_BREAK_STONE), [RECRUIT_TICKET, 10]]],
    [28_208, '天马牧苑', 'ZUOQI', [asBest(MOUNT_PILL), [JADE, 888]]],
    [28_209, '古剑遗冢', 'SHENQI', [asBest(WEAPON_HAMMER), [JADE, 888]]],
    [28_210, '铭文古塔', 'KEYIN', [asBest(IMPRINT_SCROLL), [RECRUIT_TICKET, 9]]],
    [28_211, '灵兽云峰', 'SHOUHU', [asBest(BEAST_SAND), [JADE, 888]]],
  ]),
];

/**
 * Counted over all digs at one place, and the same for each place. Somebody with 50 digs has
 * reached three stages, with 50 + 200 = 250 jade among the rewards. All 200 digs would cost 20,000
 * jade without tickets or free digs.
 */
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

/**
 * The free gift states its two tickets outright. The paid ones name DIG_TICKET without a count,
 * which leaves the number to `gift`; only the 20 shards of the dearest are fixed here. The place's
 * name goes into the paid titles, so that offers of different places can be told apart.
 */
const offersOf = ({ id, name }: (typeof PLACES)[number]) =>
  giftOffers(
    id,
    {
      1: gift('每期赠礼', 0, 1, [DIG_TICKET, 2], journeyCoins(30)),
      2: gift(`${name}小礼`, 12, 3, DIG_TICKET),
      3: gift(`${name}厚礼`, 30, 3, DIG_TICKET),
      4: gift(`${name}重礼`, 98, 2, DIG_TICKET, [SHARD, 20]),
    },
    CHARGE_TYPE.TREASURE_GOODS,
  );
/**
 * Made once, because two tables are read from it: every element carries both the offers and their
 * recharge rows for one place. Eleven places with four gifts each make 44 offers. When they are
 * joined below, equal keys would silently replace earlier ones.
 */
const offers = PLACES.map(offersOf);

/**
 * The shard promised for each dig is not among the `rates` below, so it comes besides whatever is
 * drawn. Unused ones stay valid at the next place, which is why all places share one list of
 * exchanges.
 */
const RULE = rule('每次寻宝必得一枚千年碎玉，可在此换取珍品；未用完的，留待下一处秘藏。');

/**
 * `best` and `id` are taken out before the rest is spread, so that they do not end up in the
 * activity row. The shares of the four groups, 1 + 9 + 30 + 60, make 100; whoever raises one has
 * to lower another. Prices in the exchange are worked out from the worth of each prize, so they
 * move along when worths change.
 */
export const tables = {
  ACTIVITY_TIME_FIG: Object.fromEntries(
    PLACES.map(({ best, id, ...row }) => [
      id,
      {
        ...row,
        kind: KIND.TREASURE_MJ,
        weight: 60,
        description:
          '消耗秘藏路引或仙玉寻宝，每日免费一次。\n寻宝累计到一定次数，可领取阶段宝匣；未领取的奖励会随信奉上。',
      },
    ]),
  ),
  ITEM: {
    [SHARD]: prop('千年碎玉', 5, 'pendant', '节庆寻宝所得，可在寻宝兑换中换取珍品'),
    [DIG_TICKET]: prop('秘藏路引', 5, 'dig_pass', '通往各处秘藏的凭证，节庆寻宝时可代替仙玉', {
      sources: [WITH_ACTIVITIES],
    }),
  },
  TREASURE_PARAM_FIG: Object.fromEntries(
    PLACES.map(({ best, id, name }) => [
      id,
      {
        name,
        costItemId: DIG_TICKET,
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

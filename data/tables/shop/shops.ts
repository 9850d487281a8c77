/**
 * The shops, as the tabs of the shop window. To open another one, add a row to `SHOPS`: its window tab, its goods with
 * their prices and limits all follow from it.
 */
import {
  BOND,
  BOUND_JADE,
  BREAK_PILL,
  CLOUD_COIN,
  COIN,
  CROSS_TOKEN,
  CRYSTAL,
  FATE_STAR_STONE,
  GUILD_MERIT,
  HERO_SOUL,
  JADE,
  MERIT,
  MOUNT_HERB,
  PRESTIGE,
  RECRUIT_TICKET,
  SOUL_JADE,
  SPIRIT_FLASK,
  STAR_DUST,
  STAR_PILL,
  TALISMAN_ELIXIR,
  WAR_MERIT,
  WEAPON_ORE,
} from '#data/const/items';
import { GOLDEN, RED } from '#data/const/qualities';
import { SystemConst } from '#data/const/SystemConst';
import { SHOP, type ShopId } from '#data/const/shops';
import type { ValueOf } from '#data/const/ValueOf';
import { DRAW_TICKET } from '../arena/universe.ts';
import { techniqueGroups } from '../build/techniques.ts';
import { levelOfPieces } from '../fuben/campaign.ts';
import { beastGoods } from '../hero/beasts.ts';
import { gearOf } from '../hero/gear.ts';
import { godGoods } from '../hero/gods.ts';
import { heroes } from '../hero/heroes.ts';
import { essences } from '../hero/heroGrowth.ts';
import { horcruxIds } from '../hero/horcrux.ts';
import { petGoods } from '../hero/pet.ts';
import { relicGoods } from '../hero/relics.ts';
import { totemGoods } from '../hero/totems.ts';
import { transformGoods } from '../hero/transforms.ts';
import { lookGoods } from '../main/looks.ts';
import { together } from '../Rows.ts';
import type { Row, ShopGoodsRow, TableData } from '../Tables.ts';
import { goodsKey } from './GoodsKeys.ts';
import { BUYS_RARITIES } from './privileges.ts';
import { ARRIVALS } from './recruits.ts';
import { type Currency, priceIn, worthOf } from './Worth.ts';

const FEATURE = SystemConst.FEATURE_ID;

interface ShopRow extends Row {
  id?: ShopId;
  name: string;
  /** Kind 1: the feature must be open. Kind 2: one of the activities must run. */
  condition?: readonly [kind: 1, feature: number] | readonly [kind: 2, activities: readonly number[]];
  /** Of `ShopGroup`; the first one when empty. */
  group?: ShopGroup;
  /** Its place in the group. */
  sort?: number;
  /** What the shop takes, one item or several. */
  currency: Currency | readonly Currency[];
  /** Where the currency comes from. */
  source: string;
  /** A row of `DIALOG` that the shop is announced with when it has something rare. */
  words?: number;
  /** 1: its goods change by the clock. */
  updates?: 1;
}

declare module '../Tables.ts' {
  interface Tables {
    /** Keyed by shop. */
    SHOP_WIN_FIG: ShopRow;
  }
}

/** The buttons at the side of the window. */
const ShopGroup = { TREASURE: 1, GROWTH: 2, CONTEST: 3, JOURNEY: 4 } as const;
export type ShopGroup = ValueOf<typeof ShopGroup>;
const { TREASURE, GROWTH, CONTEST, JOURNEY } = ShopGroup;

// ---- what is sold

const PROMOTION = 200_801;

/** Goods are an item, or one with whatever differs from the rules below. What a shop sells a second time has an `id` of its own. */
type Goods = number | readonly [item: number, more: Partial<ShopGoodsRow> & { id?: number }];

const itemOf = (goods: Goods): number => (typeof goods === 'number' ? goods : goods[0]);
/** What the goods say themselves goes before. */
const withRules = (goods: Goods, rules: Omit<Partial<ShopGoodsRow>, 'id'>): Goods => [
  itemOf(goods),
  { ...rules, ...(typeof goods !== 'number' && goods[1]) },
];

/** A ticket that stands for a draw of treasures. */
const find = (ticket: number): Goods => [ticket, { limitType: 7, limit_num: 2 }];

const starStones = [340_002, 340_003, 340_004];
const breakStones = [350_002, 350_003, 350_004];
const gems = [200_311, 200_312, 200_313, 200_314];
/** What only red pieces of equipment take, and only golden ones: it is sold once they are found. */
const forPieces = (quality: number, ...items: readonly number[]) =>
  items.map((item): Goods => [item, { unlock: [1, levelOfPieces(quality)] }]);
const goldenSand = forPieces(GOLDEN, 32_000);
const forging = [
  200_301,
  200_302,
  ...forPieces(GOLDEN, 200_303),
  ...goldenSand,
  ...forPieces(RED, 200_321, 200_322, 200_331, 200_332, 200_333, 200_334),
];
const awakening = [200_804, 200_805, 200_806];
const weaponCare = [202_302, WEAPON_ORE, 202_312];
const mountCare = [202_301, MOUNT_HERB, 202_322];
/** What talismans and fate stars take. */
const charmCare = [TALISMAN_ELIXIR, FATE_STAR_STONE];
const relicBooks = [361_001, 361_002, 361_003, 361_004, 361_005, 361_006];

const sorted = heroes.toSorted((a, b) => b.quality - a.quality || a.id - b.id);
/** The technique hall sends players to the boats' shop for its books. */
const techniques = techniqueGroups.flatMap(({ items: books }) =>
  books.map((book): Goods => [book, { limitType: 7, limit_num: 1 }]),
);

/** Nobody is sold before the day on which draws can bring him; the rarest are what the second week is saved for. */
const heroGoods = sorted.map(
  ({ id, quality }): Goods => [
    id,
    {
      limitType: 7,
      limit_num: quality > 5 ? 1 : 3,
      ...(quality === GOLDEN && { hot: 1, days: [9, Number.MAX_SAFE_INTEGER] }),
      ...(ARRIVALS[id] && { days: [ARRIVALS[id] - 1, Number.MAX_SAFE_INTEGER] }),
    },
  ],
);

/** The universe shows them in a window of its own. */
const ofTheUniverse = (
  [
    DRAW_TICKET,
    PROMOTION,
    200_807,
    TALISMAN_ELIXIR,
    202_302,
    202_322,
    202_312,
    [200_804, { id: 21_032 }],
    340_004,
    [350_004, { id: 21_034 }],
  ] satisfies Goods[]
).map(goods => withRules(goods, { cost: priceIn(CRYSTAL, [[itemOf(goods), 1]]) }));

interface Shop extends Omit<ShopRow, 'id'> {
  id: ShopId;
  goods: readonly Goods[];
}

const of = (feature: number) => [1, feature] as const;

const SHOPS: readonly Shop[] = [
  {
    id: SHOP.TREASURE,
    name: '珍宝阁',
    group: TREASURE,
    currency: JADE,
    source: '充值、竞技场与镇妖塔',
    goods: [
      [RECRUIT_TICKET, { limitType: 1, limit_num: 10, discount: 8000 }],
      /** A gift for the first days of a server. */
      [200_105, { limitType: 2, limit_num: 1, discount: 5000, days: [0, 6] }],
      [200_104, { limitType: 1, limit_num: 20 }],
      340_003,
      350_003,
      ...awakening,
      210_560,
      200_807,
      [CROSS_TOKEN, { limitType: 1, limit_num: 20 }],
      [340_004, { unlock: [3, BUYS_RARITIES] }],
      [350_004, { unlock: [3, BUYS_RARITIES] }],
      209_901,
      209_902,
      ...relicGoods.care,
      ...relicGoods.relics,
      ...godGoods,
      ...totemGoods,
      ...transformGoods,
      ...beastGoods,
      ...petGoods,
      ...horcruxIds,
    ],
  },
  {
    id: SHOP.CHANGING,
    name: '神秘商店',
    group: TREASURE,
    currency: [JADE, COIN],
    words: 4101,
    source: '充值与游历',
    updates: 1,
    goods: [
      RECRUIT_TICKET,
      ...starStones,
      ...breakStones,
      ...awakening,
      ...relicBooks.slice(0, 4),
      gearOf('artifact')[0] ?? 0,
      gearOf('mount')[0] ?? 0,
      ...gearOf('talisman').slice(0, 3),
      ...[...gems, ...forging].map(goods => withRules(goods, { cost: priceIn(COIN, [[itemOf(goods), 1]]) })),
    ].map(goods => withRules(goods, { limitType: 1, limit_num: 3, discount: 7000 })),
  },
  {
    id: SHOP.COIN,
    name: '铜贝商店',
    group: TREASURE,
    currency: COIN,
    source: '游历、日常与出售物品',
    /** What level-ups lack is bought here by itself, as many as it takes. */
    goods: [
      [PROMOTION, { limitType: 0 }],
      STAR_PILL,
      // A single break takes more than others need in a day.
      [BREAK_PILL, { limit_num: 100 }],
      ...gems,
      ...forging.slice(0, 2),
      ...weaponCare,
      ...mountCare,
      ...charmCare,
    ],
  },
  {
    id: SHOP.HERO,
    name: '结缘商店',
    group: TREASURE,
    currency: BOND,
    source: '招募英雄',
    condition: of(FEATURE.RECRUIT),
    goods: [...heroGoods, ...awakening],
  },
  {
    id: SHOP.BOUND_JADE,
    name: '绑玉商店',
    group: TREASURE,
    currency: BOUND_JADE,
    source: '远征途中与灵宠居',
    condition: of(FEATURE.PET),
    goods: [RECRUIT_TICKET, 200_104, 200_105, PROMOTION, ...gems, 340_002, 350_002],
  },

  {
    id: SHOP.FATE_STAR,
    name: '命星商店',
    group: GROWTH,
    currency: STAR_DUST,
    source: '分解命星',
    condition: of(FEATURE.FATE_STAR),
    goods: [FATE_STAR_STONE, ...gearOf('fateStar'), ...starStones, find(40_251)],
  },
  {
    id: SHOP.TALISMAN,
    name: '法宝商店',
    group: GROWTH,
    currency: JADE,
    source: '充值、竞技场与镇妖塔',
    condition: of(FEATURE.TALISMAN),
    goods: [TALISMAN_ELIXIR, 210_003, ...gearOf('talisman'), ...forging],
  },
  {
    id: SHOP.SOUL,
    name: '仙魂商店',
    group: GROWTH,
    currency: [HERO_SOUL, CRYSTAL],
    condition: of(FEATURE.SOUL),
    source: '遣散英雄与天界',
    goods: [
      ...[SOUL_JADE, 210_559, 210_560, ...gearOf('soul'), ...breakStones, ...awakening, ...ofTheUniverse],
      ...essences,
    ],
  },
  {
    id: SHOP.GUILD,
    name: '仙盟商店',
    group: GROWTH,
    currency: GUILD_MERIT,
    source: '仙盟建设',
    condition: of(FEATURE.GUILD),
    goods: [RECRUIT_TICKET, ...totemGoods, ...mountCare, SPIRIT_FLASK],
  },

  {
    id: SHOP.ARENA,
    name: '竞技商店',
    group: CONTEST,
    currency: PRESTIGE,
    source: '竞技场',
    condition: of(FEATURE.ARENA),
    goods: [PROMOTION, RECRUIT_TICKET, ...breakStones, ...gems, 200_301, 200_302, find(40_257), 350_005],
  },
  {
    id: SHOP.CROSS_ARENA,
    name: '跨服商店',
    group: CONTEST,
    currency: CROSS_TOKEN,
    source: '跨服争霸',
    condition: of(FEATURE.CROSS_ARENA),
    goods: [RECRUIT_TICKET, 200_906, ...awakening, ...relicBooks, ...lookGoods],
  },
  {
    id: SHOP.WAR,
    name: '虎符商店',
    group: CONTEST,
    currency: WAR_MERIT,
    source: '上古战场与异界入侵',
    condition: of(FEATURE.CROSS_ARENA),
    goods: [...weaponCare, ...gearOf('artifact'), ...starStones, find(40_253)],
  },
  {
    id: SHOP.BOSS,
    name: '首领商店',
    group: CONTEST,
    currency: MERIT,
    source: '挑战首领',
    condition: of(FEATURE.WORLD_BOSS),
    goods: [210_001, ...forging, ...starStones],
  },
  {
    id: SHOP.DEVIL,
    name: '天魔商店',
    group: CONTEST,
    currency: MERIT,
    source: '天魔来袭',
    condition: of(FEATURE.DEVIL_COMES),
    goods: [...awakening, ...breakStones, ...gearOf('soul')],
  },
  {
    id: SHOP.INVASION,
    name: '异界商店',
    group: CONTEST,
    currency: WAR_MERIT,
    source: '异界入侵',
    condition: of(FEATURE.ALIEN_CROSS),
    goods: [...relicBooks, ...starStones],
  },

  {
    id: SHOP.BOAT,
    name: '云舟商店',
    group: JOURNEY,
    currency: MERIT,
    source: '云舟护送',
    condition: of(FEATURE.BOAT),
    goods: [RECRUIT_TICKET, ...mountCare, ...gearOf('mount'), ...gems, ...techniques, find(40_256)],
  },
  {
    id: SHOP.CLOUD,
    name: '仙境商店',
    group: JOURNEY,
    currency: CLOUD_COIN,
    source: '迷雾仙境',
    condition: of(FEATURE.NORTHERN_EXPEDITION),
    goods: [RECRUIT_TICKET, SPIRIT_FLASK, ...charmCare, ...gems, ...starStones],
  },
  {
    id: SHOP.UNIVERSE,
    name: '天界商店',
    group: JOURNEY,
    currency: WAR_MERIT,
    source: '上古战场与异界入侵',
    condition: of(FEATURE.UNIVERSE),
    goods: [RECRUIT_TICKET, ...awakening, ...totemGoods],
  },
  {
    id: SHOP.PALACE,
    name: '寂灭宫商店',
    group: JOURNEY,
    currency: MERIT,
    source: '寂灭宫',
    condition: of(FEATURE.DEVILPALACE),
    goods: [...forging, ...breakStones],
  },
  {
    id: SHOP.TEAM,
    name: '组队商店',
    group: JOURNEY,
    currency: MERIT,
    source: '组队副本',
    condition: of(FEATURE.TEAM_FUBEN),
    goods: [...totemGoods, ...starStones],
  },
  {
    id: SHOP.CHAOTIC,
    name: '混沌商店',
    group: JOURNEY,
    currency: MERIT,
    source: '混沌战场',
    condition: of(FEATURE.CHAOTIC_BATTLE),
    goods: [...relicBooks, ...awakening, ...goldenSand],
  },
  {
    id: SHOP.LINEUP,
    name: '列阵商店',
    group: JOURNEY,
    currency: MERIT,
    source: '列阵塔',
    condition: of(FEATURE.LINEUP_TOWER),
    goods: [PROMOTION, ...weaponCare, ...mountCare, ...gems],
  },
];

// ---- how many there are

/** Coins come in faster and faster on the way. */
const LIMIT_STAGES = 100;

/** In jade: so many a day of small things, and so many a week of what is dear. */
const DEAR = 150;
const A_DAY = { limitType: 1, limit_num: 50 } as const;
const A_WEEK = { limitType: 7, limit_num: 5 } as const;

function goodsOf({ id: shop, currency, goods }: Shop): Record<number, Omit<ShopGoodsRow, 'id'>>[] {
  const [money = JADE] = typeof currency === 'number' ? [currency] : currency;
  return goods.map((its, i) => {
    const item = itemOf(its);
    const { id = goodsKey(shop, item), ...more } = typeof its === 'number' ? {} : its[1];
    const one = [[item, 1]] as const;
    const limit = worthOf(one) < DEAR ? A_DAY : A_WEEK;
    const growing = currency === COIN && limit === A_DAY && { limitStages: LIMIT_STAGES };
    const row = { shop, item: one[0], cost: priceIn(money, one), sort: i + 1, ...limit, ...growing };
    return { [id]: { ...row, ...more, ...(more.limitType === 0 && { limit_num: 0 }) } };
  });
}

export const tables = {
  SHOP_FIG: together(...SHOPS.flatMap(goodsOf)),
  SHOP_WIN_FIG: Object.fromEntries(
    SHOPS.map(({ id, goods: _, ...row }, i): [number, Omit<ShopRow, 'id'>] => [id, { ...row, sort: i + 1 }]),
  ),
} satisfies TableData;

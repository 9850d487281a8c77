/** What swims in the garden's waters, and the rods and bowls of those who fish there. Weights are hundredths of a jin. */
import { BAIT, JADE, RECRUIT_TICKET, SCALES } from '#data/const/items';
import { SystemConst } from '#data/const/SystemConst';
import { attack, defence, health, journeyCoins, keyed, numbered, prop } from '../Rows.ts';
import type { AttrPair, ItemCount, ItemRow, TableData } from '../Tables.ts';

declare module '../Tables.ts' {
  interface Tables {
    GARDEN_FISH_FIG: FishRow;
    GARDEN_FISH_POOL_FIG: Row & {
      map: number;
      fish: number;
      weights: readonly number[];
      /** How often it bites, beside the others. */
      chance: number;
    };
    GARDEN_FISH_ROD_FIG: Row & {
      /** What it can lift, and out of ten thousand casts those on which something bites. */
      lift: number;
      luck: number;
    };
    GARDEN_FISH_BOWL_FIG: Row & { capacity: readonly number[]; cost?: ItemCount };
  }
  interface FishRow extends Row {
    name: string;
    quality: number;
    icon: string;
    /** The bowl that it lives in. */
    bowl: number;
    /** Each value is for a hundredth of a jin, as the price is. */
    attrs: readonly AttrPair[];
    price: ItemCount;
    /** From this weight on it is a big one. */
    bigWeight: number;
    /** For the first one. */
    reward: ItemCount;
  }
}

const FROM_GARDEN = { features: [SystemConst.FEATURE_ID.GARDEN] };

export const gardenItems: Record<number, ItemRow> = {
  40362: prop('游园体力', 4, 'vigour', '在仙园中行事所需，随时间恢复', FROM_GARDEN),
  40363: prop('花钥', 6, 'key', '开启园中宝箱的秘钥，所得更为丰厚', FROM_GARDEN),
  40364: prop('百花酿', 5, 'honey', '园中酿成的灵酒，可开启宝箱，也可与园中摊主换物', FROM_GARDEN),
  40365: prop('鱼饵', 4, 'bait', '在园中垂钓所需', FROM_GARDEN),
  40366: prop('晨露', 4, 'dew', '清晨从花叶上收集的露水，可酿百花酿，也可在水边换取花瓣', FROM_GARDEN),
  40367: prop('百花瓣', 4, 'wake_flower', '园中落下的花瓣，可酿百花酿', FROM_GARDEN),
  40369: prop('灵鳞', 5, 'dragon_scale', '出售灵鱼所得，可在渔家小铺换物', FROM_GARDEN),
  40371: prop('紫竹竿', 4, 'rod', '紫竹削成的鱼竿，可钓起更重的鱼', FROM_GARDEN),
  40372: prop('沉香竿', 5, 'rod', '沉香木制成的鱼竿，鱼儿闻香而来', FROM_GARDEN),
  40373: prop('龙骨竿', 6, 'rod', '龙骨磨成的鱼竿，再重的鱼也不在话下', FROM_GARDEN),
};

/** `most` is its greatest weight; of a big one it has four fifths. */
const fish = (
  name: string,
  icon: string,
  quality: number,
  bowl: number,
  most: number,
  attrs: readonly AttrPair[],
  reward: ItemCount,
) => ({ name, icon, quality, bowl, most, attrs, reward });

const catches: Readonly<Record<number, ReturnType<typeof fish>>> = {
  1: fish('溪石斑', 'brook', 2, 1, 80, attack(1), journeyCoins(10)),
  2: fish('银鲦', 'silver', 3, 1, 120, attack(1), [BAIT, 3]),
  3: fish('青鳉', 'green', 4, 1, 160, attack(2), [BAIT, 5]),
  4: fish('锦鳞鳜', 'perch', 5, 1, 260, attack(2), [JADE, 50]),
  5: fish('墨鲫', 'ink', 2, 2, 150, health(8), journeyCoins(10)),
  6: fish('丹顶锦鲤', 'koi', 3, 2, 260, health(8), [BAIT, 3]),
  7: fish('睡莲金鱼', 'goldfish', 4, 2, 200, health(14), [BAIT, 5]),
  8: fish('金龙鱼', 'arowana', 6, 2, 900, health(16), [JADE, 100]),
  9: fish('寒鳞鲑', 'salmon', 3, 3, 400, defence(1), [BAIT, 5]),
  10: fish('月影鳟', 'trout', 4, 3, 500, defence(1), [BAIT, 5]),
  11: fish('冰玉鲟', 'sturgeon', 5, 3, 1200, defence(1), [JADE, 60]),
  12: fish('卧冰龙鲤', 'ice', 6, 3, 1600, defence(2), [JADE, 120]),
  13: fish('云飞鱼', 'flying', 4, 4, 240, [...attack(1), ...health(6)], [BAIT, 5]),
  14: fish('霞光鳐', 'ray', 5, 4, 1500, [...attack(1), ...health(8)], [JADE, 80]),
  15: fish('虹尾仙鱼', 'rainbow', 6, 4, 1800, [...attack(1), ...health(10)], [RECRUIT_TICKET, 2]),
  16: fish('幼鲲', 'kun', 7, 4, 3000, [...attack(2), ...health(16)], [RECRUIT_TICKET, 5]),
};

/** Out of a hundred fish of a quality on the hook. */
const CHANCES: Readonly<Record<number, number>> = { 2: 100, 3: 70, 4: 40, 5: 18, 6: 6, 7: 2 };

/** Fish by their key. */
const pools: Readonly<Record<number, readonly number[]>> = {
  1: [1, 2, 3, 4, 5, 6, 7, 8, 9],
  2: [3, 4, 7, 8, 9, 10, 11, 12, 13, 14, 15, 16],
};

export const tables = {
  GARDEN_FISH_FIG: keyed(catches, ({ most, ...row }) => ({
    ...row,
    price: [SCALES, Math.max(1, row.quality - 3)] as const,
    bigWeight: Math.round(most * 0.8),
  })),
  GARDEN_FISH_POOL_FIG: numbered(
    Object.entries(pools).flatMap(([map, ids]) =>
      ids.map(id => {
        const { most = 0, quality = 0 } = catches[id] ?? {};
        const weights = [0.2, 0.4, 0.6, 0.8, 1].map(share => Math.round(most * share));
        return { map: Number(map), fish: id, weights, chance: CHANCES[quality] ?? 0 };
      }),
    ),
  ),
  GARDEN_FISH_ROD_FIG: {
    1: { lift: 500, luck: 8000 },
    40371: { lift: 1000, luck: 8500 },
    40372: { lift: 1800, luck: 9200 },
    40373: { lift: 5000, luck: 9600 },
  },
  GARDEN_FISH_BOWL_FIG: {
    1: { capacity: [2, 2, 1, 1], cost: [SCALES, 1000] },
    2: { capacity: [3, 3, 2, 1], cost: [SCALES, 4000] },
    3: { capacity: [4, 4, 3, 2], cost: [SCALES, 12_000] },
    4: { capacity: [5, 5, 4, 3], cost: [SCALES, 30_000] },
    5: { capacity: [6, 6, 5, 4], cost: [SCALES, 80_000] },
    6: { capacity: [8, 8, 6, 6] },
  },
} satisfies TableData;

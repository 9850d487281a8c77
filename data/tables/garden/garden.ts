/** The garden's maps, what stands on them, the tasks of each, and what is sold there. */

import { GardenConst } from '#data/const/GardenConst';
import {
  AWAKENING_LOTUS,
  BAIT,
  DEW,
  GARDEN_KEY,
  GREAT_BREAK_STONE,
  GREAT_STAR_STONE,
  JADE,
  PETALS,
  RECRUIT_TICKET,
  REFINE_STONE,
  SCALES,
  STAR_IRON,
  WINE,
} from '#data/const/items';
import { PARAMETER } from '#data/const/parameters';
import { SHOP, type ShopId } from '#data/const/shops';
import { CHARGE_TYPE, goodsFor, jadeWith } from '../activity/recharge.ts';
import { journeyCoins, keyed } from '../Rows.ts';
import { type Currency, priceIn } from '../shop/Worth.ts';
import type { GardenEventRow, ItemCount, ParamRow, ShopGoodsRow, TableData } from '../Tables.ts';
import { CELL, gardenPlans, type Thing, thingsOf } from './GardenPlans.ts';

/** What tasks count. */
export type GardenDeed = 'item' | 'box' | 'mist' | 'spot' | 'fish' | 'wine';

/**
 * Merged into the module `../Tables.ts`, which is why `GardenEventRow`, declared here, is imported
 * from there at the top.
 */
declare module '../Tables.ts' {
  interface Tables {
    /**
     * `start` is in points of the map, not in cells as in the plan.
     */
    GARDEN_MAP_FIG: Row & { name: string; start: readonly [x: number, y: number] };
    GARDEN_EVENT_FIG: GardenEventRow;
    GARDEN_TASK_FIG: GardenTaskRow;
    GARDEN_DIRECT_RECHARGE_FIG: GardenPurchaseRow;
  }
  // Optional fields are left out of a row instead of being set to zero or null, so readers must
  // expect them to be undefined.
  interface GardenEventRow extends Row {
    map: number;
    area: number;
    /** Of `GardenConst.CELL_KIND`. */
    kind: number;
    /** After so many times it is done. */
    count?: number;
    power?: number;
    /**
     * Item and amount that open it. Mists have either this or `power` in the plans, not both.
     */
    cost?: ItemCount;
    /** Opens a chest in the better way. */
    secondCost?: ItemCount;
    /** Rows of `DROP_FIG`. */
    rewardId?: number;
    /**
     * Set only for things with `secondGains`, the chests that a key can open.
     */
    secondRewardId?: number;
    /** Of `GardenConst.BOX`. */
    box?: number;
    /** 1: figures walk around it. */
    blocks?: 0 | 1;
    model?: number;
    /** Size of the sparkle over it. */
    effect?: number;
    /** What a stall sells: rows of `SHOP_FIG`. */
    goods?: readonly number[];
    /** The part of the map that lies behind the mist. */
    opens?: number;
  }
  // `levelRewards` is repeated on each task row of a map, so any one of them tells the reward for
  // the whole map.
  interface GardenTaskRow extends Row {
    /** The map. */
    level: number;
    target: number;
    counts: GardenDeed;
    description: string;
    icon: string;
    rewards: readonly ItemCount[];
    /** For all tasks of the map together. */
    levelRewards: readonly ItemCount[];
  }
  // A row has either `recharge` or `gems`: the products below are paid with money, row 9 with
  // jade.
  interface GardenPurchaseRow extends Row {
    /** Of `GardenConst.ITEM_KIND`. */
    kind: number;
    /** A day. */
    limit: number;
    /** In jade; without it the product is paid with money. */
    gems?: number;
    /**
     * Key of the product's row in `RECHARGE_FIG`, which is `PRODUCTS` plus its number here.
     */
    recharge?: number;
    rewards: readonly ItemCount[];
  }
}

/**
 * From the weakest to the strongest, with the same ids as in `gardenItems` and
 * `GARDEN_FISH_ROD_FIG`. The waterside shop picks them by position, so the order matters.
 */
const RODS = [40_371, 40_372, 40_373] as const;

const maps = Object.entries(gardenPlans).map(([id, plan]) => ({ id: Number(id), plan }));
/**
 * Ids come from the order of the signs in the rows: the gate of map 1 is the first found and gets
 * 101, the chest `j` below it 102. A thing added to a plan therefore moves the ids of all later
 * things on that map, and of their drops. More than a hundred things on one map would run into the
 * ids of the next.
 */
const places = maps.flatMap(({ id }) => thingsOf(id).map(place => ({ map: id, ...place })));

// ---- what stands on the maps

const FIRST_DROP = 460_000;
/**
 * The last digit tells the way of opening, so no two events share a drop. Event 103, a chest with
 * two ways, has 461_031 for the plain one and 461_032 for the better one.
 */
const dropOf = (event: number, way: 1 | 2) => FIRST_DROP + event * 10 + way;

/**
 * Turns a thing of the plan into its table row. Anything missing or zero is dropped by the `&&`
 * spreads; only `count` gets a default, 1. Gains are not copied but replaced by the id from
 * `dropOf`.
 */
function eventRow(map: number, id: number, thing: Thing): Omit<GardenEventRow, 'id'> {
  const { area, kind, count = 1, power, cost, secondCost, gains, secondGains, box, figure, effect } = thing;
  return {
    map,
    area,
    kind,
    count,
    blocks: 1,
    ...(power && { power }),
    ...(cost && { cost }),
    ...(secondCost && { secondCost }),
    ...(gains && { rewardId: dropOf(id, 1) }),
    ...(secondGains && { secondRewardId: dropOf(id, 2) }),
    ...(box && { box }),
    ...(figure && { model: figure }),
    ...(effect && { effect }),
    ...(thing.goods && { goods: thing.goods }),
    ...(thing.opens && { opens: thing.opens }),
  };
}

/**
 * Tests the same two fields as `eventRow` and builds the ids with the same `dropOf`, so each
 * reward id in an event row has its drop. Change both together.
 */
const drops = places.flatMap(({ id, thing: { gains, secondGains } }) => [
  ...(gains ? [[dropOf(id, 1), { rewards: gains }] as const] : []),
  ...(secondGains ? [[dropOf(id, 2), { rewards: secondGains }] as const] : []),
]);

// ---- tasks

const tasksOf = (
  level: number,
  levelRewards: readonly ItemCount[],
  tasks: Readonly<
    Record<
      number,
      readonly [
        counts: GardenDeed,
        target: number,
        description: string,
        icon: string,
        rewards: readonly ItemCount[],
      ]
    >
  >,
) =>
  keyed(
    tasks,
    ([counts, target, description, icon, rewards]) => ({
      level,
      counts,
      target,
      description,
      icon,
      rewards,
      levelRewards,
    }),
    level * 100,
  );

/**
 * Targets depend on the plans. Map 1 has exactly 3 mists and 5 chests, map 2 has 4 and 7, so these
 * tasks ask for all of them. Picking leaves some room: the plants of map 1 give 27 times for a
 * target of 20, those of map 2 give 31 for 28. Whoever takes things off a plan or lowers a `count`
 * must check these numbers.
 */
const tasks = {
  ...tasksOf(
    1,
    [
      [JADE, 200],
      [RECRUIT_TICKET, 5],
      [GARDEN_KEY, 2],
    ],
    {
      1: [
        'mist',
        3,
        '拨开3处迷雾',
        'wind_essence',
        [
          [JADE, 50],
          [BAIT, 10],
        ],
      ],
      2: [
        'item',
        20,
        '在花草间采撷20次',
        'wake_flower',
        [
          [JADE, 50],
          [DEW, 100],
        ],
      ],
      3: ['wine', 5, '酿制5坛百花酿', 'honey', [[JADE, 50], journeyCoins(90)]],
      4: ['spot', 1, '清出垂钓之处', 'rod', [[BAIT, 20]]],
      5: [
        'fish',
        5,
        '钓起5尾鱼',
        'fish',
        [
          [JADE, 50],
          [SCALES, 1000],
        ],
      ],
      6: [
        'box',
        5,
        '开启5只宝箱',
        'chest_gold',
        [
          [JADE, 50],
          [REFINE_STONE, 40],
        ],
      ],
    },
  ),
  ...tasksOf(
    2,
    [
      [JADE, 100],
      [RECRUIT_TICKET, 13],
      [GREAT_STAR_STONE, 1],
    ],
    {
      1: [
        'mist',
        4,
        '拨开4处迷雾',
        'wind_essence',
        [
          [JADE, 50],
          [BAIT, 15],
        ],
      ],
      2: [
        'item',
        28,
        '在花草间采撷28次',
        'wake_flower',
        [
          [JADE, 50],
          [DEW, 200],
        ],
      ],
      3: ['wine', 10, '酿制10坛百花酿', 'honey', [[JADE, 50], journeyCoins(240)]],
      4: ['spot', 1, '清出垂钓之处', 'rod', [[BAIT, 30]]],
      5: [
        'fish',
        15,
        '钓起15尾鱼',
        'koi',
        [
          [JADE, 50],
          [SCALES, 3000],
        ],
      ],
      6: [
        'box',
        7,
        '开启7只宝箱',
        'chest_gold',
        [
          [JADE, 50],
          [STAR_IRON, 50],
        ],
      ],
    },
  ),
};

// ---- what is sold

type Goods = readonly [item: ItemCount, limit: number, limitType: 1 | 2 | 7, money?: Currency];
/**
 * Prices are not written down but worked out by `priceIn` from the item and its amount. A fourth
 * entry in a row replaces the shop's usual currency. `sort` is the small number from the list, as
 * the remainder takes off the thousands of the shop; this holds for numbers below 1000.
 */
const goodsOf = (shop: ShopId, currency: Currency, goods: Readonly<Record<number, Goods>>) =>
  keyed(
    goods,
    ([item, limit_num, limitType, money = currency], id): Omit<ShopGoodsRow, 'id'> => ({
      shop,
      item,
      cost: priceIn(money, [item]),
      sort: id % 1000,
      limitType,
      limit_num,
    }),
    shop * 1000,
  );

/**
 * The plans name stall goods by number, 33_001 to 33_006 on map 1 and 33_007 to 33_012 on map 2.
 * Renumbering rows here changes what each stall offers.
 */
const stallGoods = goodsOf(SHOP.STALLS, WINE, {
  1: [[BAIT, 5], 5, 1],
  2: [[REFINE_STONE, 10], 5, 1],
  3: [[STAR_IRON, 5], 5, 1],
  4: [[AWAKENING_LOTUS, 1], 3, 1],
  5: [[GREAT_BREAK_STONE, 1], 2, 7],
  6: [[GARDEN_KEY, 1], 2, 7],
  7: [[BAIT, 10], 10, 1],
  8: [[REFINE_STONE, 30], 5, 1],
  9: [[STAR_IRON, 15], 5, 1],
  10: [[AWAKENING_LOTUS, 3], 3, 1],
  11: [[GREAT_STAR_STONE, 1], 2, 7],
  12: [[GARDEN_KEY, 2], 2, 7],
});
/**
 * Petals and bait are paid with dew, all else with scales.
 */
const watersideGoods = goodsOf(SHOP.WATERSIDE, SCALES, {
  1: [[PETALS, 1], 5, 1, DEW],
  2: [[BAIT, 5], 10, 1, DEW],
  3: [[RECRUIT_TICKET, 1], 5, 7],
  4: [[GREAT_STAR_STONE, 1], 2, 7],
  5: [[GREAT_BREAK_STONE, 1], 2, 7],
  6: [[GARDEN_KEY, 1], 2, 7],
  7: [[RODS[0], 1], 1, 2],
  8: [[RODS[1], 1], 1, 2],
  9: [[RODS[2], 1], 1, 2],
});

/**
 * Feeds two tables, the purchases and `RECHARGE_FIG`, which have to agree on the numbers. Number 9
 * is taken by the jade purchase below, which would overwrite a product of that number.
 */
const products = {
  1: { kind: 1, limit: 2, price: 6, name: '花钥小匣', things: [GARDEN_KEY] },
  2: { kind: 1, limit: 2, price: 30, name: '花钥锦匣', things: [GARDEN_KEY, [WINE, 5]] },
  3: { kind: 1, limit: 1, price: 68, name: '花钥宝匣', things: [GARDEN_KEY, [WINE, 15]] },
  4: { kind: 2, limit: 2, price: 6, name: '花露小礼', things: [PETALS, [DEW, 400]] },
  5: { kind: 2, limit: 2, price: 30, name: '花露厚礼', things: [PETALS, [DEW, 2000]] },
} as const;
/**
 * Added to a product's number on both sides of the link: product 3 is 46_003.
 */
const PRODUCTS = 46_000;

export const gardenParameters = {
  /** The garden's power comes back until there is so much of it. */
  [PARAMETER.GARDEN_POWER]: { value: [100] },
} as const satisfies Record<number, ParamRow>;

/**
 * Starting cells become points here: the middle of the column, and slightly below the middle of
 * the row. Map 1 starts at column 8, row 25, which gives x = 96 × 8.5 = 816 and y = 96 × 25.6 =
 * 2457.6.
 */
export const tables = {
  GARDEN_MAP_FIG: Object.fromEntries(
    maps.map(({ id, plan: { name, start } }) => [
      id,
      { name, start: [CELL * (start[0] + 0.5), CELL * (start[1] + 0.6)] },
    ]),
  ),
  GARDEN_EVENT_FIG: Object.fromEntries(places.map(({ id, map, thing }) => [id, eventRow(map, id, thing)])),
  GARDEN_TASK_FIG: tasks,
  GARDEN_DIRECT_RECHARGE_FIG: {
    ...keyed(products, ({ kind, limit, price, things }, id) => ({
      kind,
      limit,
      recharge: PRODUCTS + id,
      rewards: [...goodsFor(price, ...things), ...jadeWith(price)],
    })),
    9: { kind: 3, limit: 5, gems: 50, rewards: [[GardenConst.POWER_ITEM, 50]] },
  },
  RECHARGE_FIG: keyed(products, ({ name, price }) => ({ type: CHARGE_TYPE.GARDEN, name, price }), PRODUCTS),
  SHOP_FIG: { ...stallGoods, ...watersideGoods },
  DROP_FIG: Object.fromEntries(drops),
} satisfies TableData;

/** The ground of the garden's maps, cell by cell, and what stands on them. Tables, paintings and map files follow from it. */

import { GardenConst } from '#data/const/GardenConst';
import {
  BAIT,
  DEW,
  GARDEN_KEY,
  GREAT_STAR_STONE,
  JADE,
  PETALS,
  RECRUIT_TICKET,
  REFINE_STONE,
  SCALES,
  STAR_IRON,
  WINE,
} from '#data/const/items';
import type { ValueOf } from '#data/const/ValueOf';
import { journeyCoins } from '../Rows.ts';
import type { ItemCount } from '../Tables.ts';

const { CELL_KIND, BOX } = GardenConst;

/** Points of a cell. */
export const CELL = 96;

/** What the ground shows by the sign in the rows; all that is no ground of its own stands on grass. */
export const GROUND = { WOODS: '#', WATER: '~', PATH: ',', GRASS: '.' } as const;

/** Pictures of things, by name: `garden_<name>_png`. Their size on the map. */
export const THINGS = {
  bush: { width: 124, height: 104 },
  lotus: { width: 124, height: 92 },
  herbs: { width: 112, height: 92 },
  chest: { width: 96, height: 84 },
  mist: { width: 236, height: 150 },
  pier: { width: 200, height: 146 },
  stall: { width: 194, height: 184 },
  gate: { width: 224, height: 222 },
  pest: { width: 90, height: 90 },
  tree_1: { width: 176, height: 216 },
  tree_2: { width: 176, height: 216 },
  bamboo_1: { width: 150, height: 222 },
  bamboo_2: { width: 150, height: 222 },
  shrub_1: { width: 124, height: 84 },
  shrub_2: { width: 124, height: 80 },
} as const;
export type ThingPicture = keyof typeof THINGS;

export interface Thing {
  /** The part of the map from which it can be reached. */
  readonly area: number;
  readonly kind: ValueOf<typeof CELL_KIND>;
  readonly picture: ThingPicture;
  /** How often it gives something; once unless told. */
  readonly count?: number;
  readonly power?: number;
  /** What opens it, and what opens it the other way. */
  readonly cost?: ItemCount;
  readonly secondCost?: ItemCount;
  readonly gains?: readonly ItemCount[];
  readonly secondGains?: readonly ItemCount[];
  readonly box?: ValueOf<typeof BOX>;
  /** Figure that stands in for the picture. */
  readonly figure?: number;
  /** Of the sparkle over it. */
  readonly effect?: number;
  readonly goods?: readonly number[];
  /** The part that it opens. */
  readonly opens?: number;
}

export interface GardenPlan {
  readonly name: string;
  /** One sign for each cell; letters are things. */
  readonly rows: readonly string[];
  readonly start: readonly [column: number, row: number];
  readonly things: Readonly<Record<string, Thing>>;
  /** At the edge of the woods; the low ones stand where they would hide who walks behind them. */
  readonly trees: readonly ThingPicture[];
  readonly shrubs: readonly ThingPicture[];
}

const item = (
  area: number,
  picture: ThingPicture,
  gains: readonly ItemCount[],
  more?: Partial<Thing>,
): Thing => ({
  area,
  kind: CELL_KIND.ITEM,
  picture,
  count: 3,
  power: 4,
  gains,
  effect: 1,
  ...more,
});
const mist = (area: number, opens: number, price: Partial<Thing>): Thing => ({
  area,
  kind: CELL_KIND.OPEN_FOG,
  picture: 'mist',
  opens,
  ...price,
});
/** Whoever is near may take it. */
const freeBox = (area: number, gains: readonly ItemCount[]): Thing => ({
  area,
  kind: CELL_KIND.BOX,
  picture: 'chest',
  box: BOX.BOX_1,
  power: 4,
  gains,
});
const wineBox = (area: number, gains: readonly ItemCount[]): Thing => ({
  area,
  kind: CELL_KIND.BOX,
  picture: 'chest',
  box: BOX.BOX_2,
  cost: [WINE, 1],
  gains,
});
const keyBox = (area: number, gains: readonly ItemCount[], secondGains: readonly ItemCount[]): Thing => ({
  area,
  kind: CELL_KIND.BOX,
  picture: 'chest',
  box: BOX.BOX_3,
  cost: [WINE, 2],
  secondCost: [GARDEN_KEY, 1],
  gains,
  secondGains,
});
const stall = (area: number, figure: number, goods: readonly number[]): Thing => ({
  area,
  kind: CELL_KIND.SHOP,
  picture: 'stall',
  figure,
  goods,
});

const petals: readonly ItemCount[] = [[PETALS, 2]];
const dew: readonly ItemCount[] = [[DEW, 60]];

export const gardenPlans: Readonly<Record<number, GardenPlan>> = {
  1: {
    name: '百花园',
    start: [8, 25],
    trees: ['tree_1', 'tree_2'],
    shrubs: ['shrub_1', 'shrub_2'],
    rows: [
      '##################',
      '##################',
      '##################',
      '##################',
      '#######..E..######',
      '#####.,,,,,,..####',
      '####..j,..,.k..###',
      '###...,....,,i.###',
      '###.i,,...h.,..###',
      '####..,,,,,,..####',
      '#########C########',
      '######..,,.~~~~###',
      '####.g..,...~~~~##',
      '####....,,,,F~~~##',
      '###.S..,,...~~~~##',
      '####..,,...f.~~###',
      '########B#########',
      '#######.,.########',
      '###.d..,,..e..####',
      '##...,,,....d.####',
      '##.c..,,,.....####',
      '###...,..,,..#####',
      '#########A########',
      '#####..,,,..######',
      '###.a..,,...b.####',
      '###....,,.....####',
      '####.x..,...######',
      '##################',
    ],
    things: {
      a: item(1, 'bush', petals),
      b: item(1, 'herbs', dew),
      x: freeBox(1, [journeyCoins(15), [BAIT, 5]]),
      A: mist(1, 2, { power: 6 }),
      c: item(2, 'bush', petals, { count: 4 }),
      d: item(2, 'herbs', dew, { count: 2 }),
      e: wineBox(2, [
        [REFINE_STONE, 20],
        [BAIT, 10],
      ]),
      B: mist(2, 3, { cost: [WINE, 2] }),
      F: { area: 3, kind: CELL_KIND.FISHING, picture: 'pier', power: 8 },
      S: stall(3, 52_021, [33_001, 33_002, 33_003, 33_004, 33_005, 33_006]),
      f: item(3, 'lotus', [
        [DEW, 30],
        [PETALS, 1],
      ]),
      g: keyBox(
        3,
        [
          [STAR_IRON, 15],
          [BAIT, 10],
        ],
        [
          [JADE, 50],
          [RECRUIT_TICKET, 2],
        ],
      ),
      C: mist(3, 4, { power: 12 }),
      h: item(4, 'lotus', petals, { count: 4 }),
      i: item(4, 'herbs', dew, { count: 3 }),
      j: wineBox(4, [
        [GREAT_STAR_STONE, 1],
        [SCALES, 2000],
      ]),
      k: keyBox(
        4,
        [
          [STAR_IRON, 20],
          [BAIT, 15],
        ],
        [
          [JADE, 50],
          [RECRUIT_TICKET, 4],
        ],
      ),
      E: { area: 4, kind: CELL_KIND.ENTER_MAP, picture: 'gate', power: 10 },
    },
  },
  2: {
    name: '竹露幽谷',
    start: [4, 25],
    trees: ['bamboo_1', 'bamboo_2'],
    shrubs: ['shrub_2', 'shrub_1'],
    rows: [
      '##################',
      '##################',
      '##################',
      '##################',
      '######.....#######',
      '####..,E,,..######',
      '###.m.,..,,..#####',
      '###...,...,.n.####',
      '####.o,,,,,..#####',
      '######..D#########',
      '########.#########',
      '#######.,,..~~~###',
      '####..,,,.,,F~~~##',
      '###.h.,..i,,~~~~##',
      '###...,,,,..~~~~##',
      '####.S....j..~~###',
      '#####..###########',
      '#####C############',
      '####..,..#######.#',
      '###.e.,,,,,Bf...##',
      '###...,..,.##.g..#',
      '####d..,,..##.,..#',
      '#######A####..,.##',
      '#####..,..###.k.##',
      '###.,,,,..########',
      '###.,..a.b.#######',
      '####..x...########',
      '##################',
    ],
    things: {
      a: item(1, 'bush', petals, { count: 4 }),
      b: item(1, 'herbs', dew, { count: 4 }),
      x: freeBox(1, [journeyCoins(45), [BAIT, 10]]),
      A: mist(1, 2, { power: 10 }),
      d: item(2, 'herbs', dew, { count: 4 }),
      e: wineBox(2, [
        [REFINE_STONE, 40],
        [BAIT, 10],
      ]),
      B: mist(2, 3, { cost: [WINE, 2] }),
      f: item(3, 'bush', petals, { count: 4 }),
      g: keyBox(
        3,
        [
          [STAR_IRON, 30],
          [BAIT, 15],
        ],
        [
          [JADE, 100],
          [RECRUIT_TICKET, 5],
        ],
      ),
      k: freeBox(3, [[SCALES, 3000], journeyCoins(45)]),
      C: mist(2, 4, { power: 15 }),
      F: { area: 4, kind: CELL_KIND.FISHING, picture: 'pier', power: 12 },
      S: stall(4, 54_002, [33_007, 33_008, 33_009, 33_010, 33_011, 33_012]),
      h: item(4, 'bush', petals, { count: 5 }),
      i: item(4, 'lotus', dew, { count: 5 }),
      j: wineBox(4, [
        [GREAT_STAR_STONE, 1],
        [SCALES, 3000],
      ]),
      D: mist(4, 5, { cost: [WINE, 4] }),
      m: keyBox(
        5,
        [
          [STAR_IRON, 40],
          [BAIT, 20],
        ],
        [
          [JADE, 100],
          [RECRUIT_TICKET, 9],
        ],
      ),
      n: wineBox(5, [
        [GREAT_STAR_STONE, 1],
        [REFINE_STONE, 60],
      ]),
      o: item(5, 'herbs', dew, { count: 5 }),
      E: { area: 5, kind: CELL_KIND.ENTER_MAP, picture: 'gate', power: 15 },
    },
  },
};

const isOpen = ({ rows }: GardenPlan, column: number, row: number): boolean =>
  (rows[row]?.[column] ?? GROUND.WOODS) !== GROUND.WOODS;

/** What stands in a cell of the woods from which open ground is near: a tree, something low, or nothing deeper inside. */
export function edgeOf(plan: GardenPlan, column: number, row: number): 'tree' | 'shrub' | null {
  if (isOpen(plan, column, row)) return null;
  const isNear = (downs: readonly number[]) =>
    downs.some(down => [-1, 0, 1].some(side => isOpen(plan, column + side, row + down)));
  if (isNear([-1, -2])) return 'shrub';
  return isNear([0, 1, 2]) ? 'tree' : null;
}

/** The things of a map with their places and the ids of their events, from the upper left corner on. */
export function thingsOf(map: number): { id: number; column: number; row: number; thing: Thing }[] {
  const { rows = [], things = {} } = gardenPlans[map] ?? {};
  const found = rows.flatMap((line, row) =>
    [...line].flatMap((sign, column) => {
      const thing = things[sign];
      return thing ? [{ column, row, thing }] : [];
    }),
  );
  return found.map((place, i) => ({ id: map * 100 + i + 1, ...place }));
}

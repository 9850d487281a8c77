/** The two workshops: what their levels take, and what they make. */
import {
  COIN,
  FATE_STAR_STONE,
  IRON,
  MOUNT_HERB,
  SPIRIT_POINTS,
  STAR_DUST,
  TALISMAN_ELIXIR,
  WEAPON_ORE,
} from '#data/const/items';
import { PackageConst } from '#data/const/PackageConst';
import { EQUIPMENT_QUALITIES, equipmentId, gearOf } from '../hero/gear.ts';
import { byLevel, numbered, range } from '../Rows.ts';
import type { ItemCount, Row, TableData } from '../Tables.ts';
import { speedUpItems } from './buildings.ts';
import { FLAG } from './formations.ts';
import { techniqueGroups } from './techniques.ts';

interface WorkshopRow extends Row {
  /** To reach the next level; 0 at the last. */
  exp: number;
}

/**
 * The part common to both lists of products; `product` builds it, and rows of gear add their kind.
 */
export interface ProductRow extends Row {
  productId: number;
  /** Of the workshop. */
  level: number;
  /** For one. */
  cost: readonly ItemCount[];
}

interface GearProductRow extends ProductRow {
  /** Six below the forge's number for it. */
  kind: number;
}

declare module '../Tables.ts' {
  interface Tables {
    /** Keyed by workshop and level. */
    DONGFU_SHUGE_FIG: WorkshopRow;
    DONGFU_SHUGELIANDIAN_FIG: ProductRow;
    DONGFU_SHUGELIANQI_FIG: GearProductRow;
  }
}

/**
 * Read at level - 1. The length also sets how many levels there are, so a longer list needs a real
 * amount in place of the closing 0.
 */
const EXP = [100, 300, 800, 2000, 4000, 8000, 15_000, 25_000, 0];

/**
 * One kind each for equipment, talismans and fate stars, in that order.
 */
const { TRANS_MAKE1, TRANS_MAKE2, TRANS_MAKE3 } = PackageConst.RESOLVE_KIND;
const kindOf = (act: number): number => act - 6;

const product = (productId: number, level: number, ...cost: ItemCount[]): ProductRow => ({
  productId,
  level,
  cost,
});

/**
 * Speed-up items run in threes: the position modulo 3 picks level 1, 3 or 6 and 30, 300 or 2000
 * points, so the order of their keys matters. Books grow dearer along their group: the third (i =
 * 2) takes level 6, 60,000 coins and 300 points.
 */
const elixirs: readonly ProductRow[] = [
  product(FLAG, 1, [COIN, 2000], [SPIRIT_POINTS, 20]),
  product(200_301, 1, [COIN, 3000]),
  product(MOUNT_HERB, 2, [COIN, 5000]),
  product(WEAPON_ORE, 2, [COIN, 5000]),
  product(TALISMAN_ELIXIR, 3, [COIN, 6000], [SPIRIT_POINTS, 50]),
  product(FATE_STAR_STONE, 4, [COIN, 8000], [SPIRIT_POINTS, 60]),
  product(202_301, 5, [COIN, 20_000], [SPIRIT_POINTS, 100]),
  product(202_302, 6, [COIN, 20_000], [SPIRIT_POINTS, 100]),
  ...Object.keys(speedUpItems).map((item, i) =>
    product(Number(item), [1, 3, 6][i % 3] ?? 1, [SPIRIT_POINTS, [30, 300, 2000][i % 3] ?? 0]),
  ),
  ...techniqueGroups.flatMap(({ items }) =>
    items.map((item, i) =>
      product(item, 2 * i + 2, [COIN, 20_000 * (i + 1)], [SPIRIT_POINTS, 100 * (i + 1)]),
    ),
  ),
];

/**
 * Equipment triples in cost with each quality and comes three levels later: levels 1, 4 and 7 take
 * 40, 120 and 360 iron, whichever the slot. Talismans and fate stars grow evenly instead, and use
 * up the `TALISMAN_ELIXIR` and `FATE_STAR_STONE` that `elixirs` makes.
 */
const gear: readonly GearProductRow[] = [
  ...EQUIPMENT_QUALITIES.slice(0, 3).flatMap((quality, i) =>
    range(1, 4).map(slot => ({
      ...product(equipmentId(quality, slot), 1 + 3 * i, [IRON, 40 * 3 ** i], [COIN, 5000 * 3 ** i]),
      kind: kindOf(TRANS_MAKE1),
    })),
  ),
  ...gearOf('talisman')
    .slice(0, 3)
    .map((item, i) => ({
      ...product(item, 3 + 2 * i, [COIN, 50_000 * (i + 1)], [TALISMAN_ELIXIR, 20 * (i + 1)]),
      kind: kindOf(TRANS_MAKE2),
    })),
  ...gearOf('fateStar')
    .slice(0, 5)
    .map((item, i) => ({
      ...product(item, 2 + i, [STAR_DUST, 20 * (i + 1)], [FATE_STAR_STONE, 10 * (i + 1)]),
      kind: kindOf(TRANS_MAKE3),
    })),
];

/**
 * Both workshops share one curve, which is why the first argument is ignored: level 1 needs 100,
 * level 9 gets 0.
 */
export const tables = {
  DONGFU_SHUGE_FIG: byLevel([1, 2], range(1, EXP.length), (_, level) => ({ exp: EXP[level - 1] ?? 0 })),
  DONGFU_SHUGELIANDIAN_FIG: numbered(elixirs),
  DONGFU_SHUGELIANQI_FIG: numbered(gear),
} satisfies TableData;

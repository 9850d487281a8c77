/** How pieces of equipment grow: what each step gives, and what the next one costs. */

import type { CommonConst } from '#data/const/CommonConst';
import { GameConst } from '#data/const/GameConst';
import { HeroConst } from '#data/const/HeroConst';
import { COIN, REFINE_STONE, STAR_IRON } from '#data/const/items';
import { GOLDEN } from '#data/const/qualities';
import { allRound, byLevel, range, times } from '../Rows.ts';
import type { AttrPair, ItemCount, Row, SuitRow, TableData } from '../Tables.ts';
import { EQUIPMENT_QUALITIES, equipmentId } from './gear.ts';

const { ATTR } = HeroConst;

export type SlotColumn = (typeof CommonConst.SLOT_COLUMN)[1 | 2 | 3 | 4];
type GemColumn = NonNullable<(typeof HeroConst.GEM_COLUMN)[number]>;
type BySlot = Readonly<Record<SlotColumn, readonly AttrPair[]>>;

/** Keyed by quality and level. */
interface SlotRow<Cost> extends BySlot, Row {
  /** Of the next level; none at the highest. */
  cost?: Cost;
}

/** At every tenth level, what all tenth levels so far have given beyond the others. */
type Additions = { readonly [Addition in `${SlotColumn}Addition`]?: readonly AttrPair[] };

/** Keyed by the level of the gem, from 0. */
type GemRow = Row &
  Readonly<Record<GemColumn, readonly AttrPair[]>> & {
    readonly [Cost in `${GemColumn}Cost`]?: ItemCount;
  };

/** Keyed by item and level, from 0. */
interface CastGoldRow extends Row {
  /** To reach the level. */
  cost?: ItemCount;
  /** Raise what the piece gives, in ten-thousandths. */
  attrs: readonly AttrPair[];
  /** Raises what its suit gives, likewise. */
  suitBonus?: number;
}

/** Keyed by item and level, from 0. */
interface ForgeRow extends Row {
  /** To reach the level. */
  exp?: number;
  attrs: readonly AttrPair[];
}

type QualityKey = (typeof GameConst.QUALITY_KEY)[number];
/** Keyed by the refine level that all four pieces of a hero have reached, with a column for their lowest quality. */
type ChainRow = Row & Readonly<Record<QualityKey, readonly AttrPair[]>>;

/** Keyed by attribute: one that enchanting may bring. */
interface EnchantRow extends Row {
  /** The highest value of a line. */
  most: number;
}

/** Keyed by enchantment and by how many pieces of the hero have it. */
interface EnchantSuitRow extends Row {
  name: string;
  pieces: number;
  attrs: readonly AttrPair[];
}

declare module '../Tables.ts' {
  interface Tables {
    EQUIP_FUMO: EnchantRow;
    EQUIP_FUMO_SUIT: EnchantSuitRow;
    EQUIP_REFINE_CHAIN_FIG: ChainRow;
    EQUIP_STRENGTH_FIG: SlotRow<ItemCount>;
    EQUIP_REFINE_FIG: SlotRow<readonly [material: ItemCount, money: ItemCount]> & Additions;
    EQUIP_CAST_FIG: SlotRow<ItemCount> & {
      /** Takes a plain piece of the same quality as well. No row does so far, and the server would take none. */
      needsPiece?: 1;
    };
    EQUIP_GEM_FIG: GemRow;
    EQUIP_CAST_GOLD_FIG: CastGoldRow;
    EQUIP_CAST_ON_OUT_WEEL_FIG: ForgeRow;
  }
}

const GOLD_SAND = 200_303;
const GEMS: Record<GemColumn, number> = { attack: 200_311, life: 200_312, physical: 200_313, magic: 200_314 };

const MOST = { strength: 300, refine: 100, star: 10, gem: 30, castGold: 10, forge: 20 };

/** What one share of work gives. */
const SHARE: BySlot = {
  weapon: [
    [ATTR.ATT_P, 8],
    [ATTR.ATT_M, 8],
  ],
  necklace: [[ATTR.HP, 80]],
  clothes: [[ATTR.DEF_P, 4]],
  shoes: [[ATTR.DEF_M, 4]],
};

const bySlot = (shares: number): BySlot => ({
  weapon: times(SHARE.weapon, shares),
  necklace: times(SHARE.necklace, shares),
  clothes: times(SHARE.clothes, shares),
  shoes: times(SHARE.shoes, shares),
});

/** Better things gain more by the same work. */
const worth = (quality: number) => 1.4 ** (quality - 3);

function slotTable<Cost>(
  last: number,
  shares: (level: number) => number,
  cost: (quality: number, level: number) => Cost,
): Record<string, SlotRow<Cost>> {
  return byLevel(EQUIPMENT_QUALITIES, range(0, last), (quality, level) => ({
    ...bySlot(worth(quality) * shares(level)),
    ...(level < last && { cost: cost(quality, level) }),
  }));
}

function gemRow(level: number): GemRow {
  const price = (gem: number) => (level < MOST.gem ? ([gem, level + 1] as const) : undefined);
  return {
    attack: times(SHARE.weapon, 10 * level),
    life: times(SHARE.necklace, 10 * level),
    physical: times(SHARE.clothes, 10 * level),
    magic: times(SHARE.shoes, 10 * level),
    attackCost: price(GEMS.attack),
    lifeCost: price(GEMS.life),
    physicalCost: price(GEMS.physical),
    magicCost: price(GEMS.magic),
  };
}

/** Of each golden piece, and each level that it can reach. */
function goldenTable<Cells>(
  last: number,
  row: (slot: number, level: number) => Cells,
): Record<string, Cells> {
  const slots = [1, 2, 3, 4];
  const rows = slots.flatMap(slot =>
    range(0, last).map((level): [string, Cells] => [
      `${equipmentId(GOLDEN, slot)}_${level}`,
      row(slot, level),
    ]),
  );
  return Object.fromEntries(rows);
}

const BOOSTS = [ATTR.ATT_P_PER, ATTR.HP_PER, ATTR.DEF_P_PER, ATTR.DEF_M_PER];
const columns = ['weapon', 'necklace', 'clothes', 'shoes'] as const;

/** Every ten levels count. */
function chainRow(level: number): ChainRow {
  const steps = Math.floor(level / 10);
  const columns = GameConst.QUALITY_KEY.map((key, i) => {
    const share = Math.round(10 * steps * worth(EQUIPMENT_QUALITIES[i] ?? GOLDEN));
    return [key, allRound(share)];
  });
  return Object.fromEntries(columns);
}

const suit = (name: string, quality: number, share: number): Omit<SuitRow, 'id'> => ({
  name,
  items: [1, 2, 3, 4].map(slot => equipmentId(quality, slot)),
  attrs2: [[ATTR.HP, 150 * share]],
  // The third golden piece ends the suit below it, and must be worth more.
  attrs3: [
    [ATTR.ATT_P, 15 * share],
    [ATTR.ATT_M, 15 * share],
    [ATTR.CRIT_RATE, 5 * share],
  ],
  attrs4: [
    [ATTR.DEF_P, 6 * share],
    [ATTR.DEF_M, 6 * share],
  ],
});

/** What enchantments give to heroes who wear two, three and four pieces with them. */
const ENCHANTMENTS: readonly (readonly [name: string, attr: number, share: number])[] = [
  ['烈焰', ATTR.DAM, 100],
  ['玄冰', ATTR.RES, 100],
  ['惊雷', ATTR.CRIT_RATE, 150],
  ['疾风', ATTR.DODGE_RATE, 150],
];
const PIECES_OF_ENCHANTMENT = [2, 3, 4];

/** Shares of work that a refinement gives, and every tenth one beside. */
const REFINEMENT = 5;
const TENTH = 20;

function additions(quality: number, level: number): Additions {
  const { clothes, necklace, shoes, weapon } = bySlot(worth(quality) * TENTH * Math.floor(level / 10));
  return {
    weaponAddition: weapon,
    necklaceAddition: necklace,
    clothesAddition: clothes,
    shoesAddition: shoes,
  };
}

/**
 * Refinements and stars cost the same in all colours: a better piece takes them over as they are, and nobody may get back
 * more than was paid. Late ones are dear, as they come with better pieces.
 */
const refineRows = slotTable(
  MOST.refine,
  level => REFINEMENT * level + TENTH * Math.floor(level / 10),
  (_, level): readonly [ItemCount, ItemCount] => [
    [REFINE_STONE, 1 + Math.floor(level / 2)],
    [COIN, 500 * Math.min(5, 1 + Math.floor(level / 10)) * (level + 1)],
  ],
);
for (const quality of EQUIPMENT_QUALITIES) {
  for (let level = 10; level <= MOST.refine; level += 10) {
    const key = `${quality}_${level}`;
    refineRows[key] = { ...refineRows[key], ...additions(quality, level) } as (typeof refineRows)[string];
  }
}

export const tables = {
  EQUIP_SET_FIG: { 6: suit('赤霄', 6, 20), 7: suit('混沌', GOLDEN, 40) },
  EQUIP_FUMO: {
    [ATTR.ATT_P]: { most: 2000 },
    [ATTR.DEF_P]: { most: 800 },
    [ATTR.DEF_M]: { most: 800 },
    [ATTR.HP]: { most: 20_000 },
    [ATTR.HIT_RATE]: { most: 500 },
    [ATTR.DODGE_RATE]: { most: 500 },
    [ATTR.CRIT_RATE]: { most: 500 },
    [ATTR.TENACITY]: { most: 500 },
  },
  EQUIP_FUMO_SUIT: Object.fromEntries(
    ENCHANTMENTS.flatMap(([name, attr, share], i) =>
      PIECES_OF_ENCHANTMENT.map(pieces => [
        `${i + 1}_${pieces}`,
        { name, pieces, attrs: [[attr, share * (pieces - 1)]] },
      ]),
    ),
  ),
  EQUIP_REFINE_CHAIN_FIG: Object.fromEntries(range(1, MOST.refine).map(level => [level, chainRow(level)])),
  EQUIP_STRENGTH_FIG: slotTable(
    MOST.strength,
    level => 1.5 * level,
    (quality, level) => [COIN, 40 * (quality - 2) * (level + 1)],
  ),
  EQUIP_REFINE_FIG: refineRows,
  EQUIP_CAST_FIG: slotTable(
    MOST.star,
    level => 15 * level,
    (_, level) => [STAR_IRON, (level + 1) * (level + 2)],
  ),
  EQUIP_GEM_FIG: Object.fromEntries(range(0, MOST.gem).map(level => [level, gemRow(level)])),
  EQUIP_CAST_GOLD_FIG: goldenTable(
    MOST.castGold,
    (slot, level): CastGoldRow => ({
      attrs: level > 0 ? [[BOOSTS[slot - 1] ?? 0, 200 * level]] : [],
      suitBonus: 250 * level,
      ...(level > 0 && { cost: [GOLD_SAND, 5 * level] }),
    }),
  ),
  EQUIP_CAST_ON_OUT_WEEL_FIG: goldenTable(
    MOST.forge,
    (slot, level): ForgeRow => ({
      attrs: times(SHARE[columns[slot - 1] ?? 'weapon'], 40 * level),
      ...(level > 0 && { exp: 500 * level }),
    }),
  ),
} satisfies TableData;

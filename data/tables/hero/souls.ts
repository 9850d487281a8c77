/** How souls grow, what they bring by chance, and the places that heroes have for them. */
import { HeroConst } from '#data/const/HeroConst';
import { COIN } from '#data/const/items';
import { range } from '../Rows.ts';
import type { AttrPair, ItemCount, Row, TableData } from '../Tables.ts';
import { TREASURES } from './Treasures.ts';

const { ATTR } = HeroConst;

interface SoulRow extends Row {
  /** A hero wears one of each type. */
  type: number;
  /** Given in addition from this level on. */
  extraAttrLevel: number;
  extraAttrs: readonly AttrPair[];
  /** So many random attributes a soul of this kind has. */
  randomAttrCount: number;
  /** Of one refinement. */
  refineCost: readonly ItemCount[];
}

/** Keyed by soul and level, from 1. */
interface SoulLevelRow extends Row {
  /** To the next level. */
  exp: number;
  /** What the soul is worth to another that devours it. */
  feedExp: number;
  attrs: readonly AttrPair[];
}

/** A random attribute that souls of one kind can have. */
interface SoulRandomRow extends Row {
  soulItemId: number;
  attr: readonly [attr: number];
  range: readonly [min: number, max: number];
}

interface SoulSlotRow extends Row {
  /** How often the hero must have broken through. */
  breakLevel: number;
}

/** So many worn souls that have reached a level together give more. */
interface SoulSetRow extends Row {
  count: number;
  level: number;
  attrs: readonly AttrPair[];
}

declare module '../Tables.ts' {
  interface Tables {
    XIANHUN_INFO_FIG: SoulRow;
    XIANHUN_LEVELUP_FIG: SoulLevelRow;
    XIANHUN_REFINE_FIG: SoulRandomRow;
    XIANHUN_POS_UNLOCK_FIG: SoulSlotRow;
    XIANHUN_SUIT_FIG: SoulSetRow;
  }
}

const MAX_LEVEL = 30;
const EXTRA_LEVEL = 15;
/** Grows out of the mist where prayers end. */
const REFINING_DEW = 210_559;

/** By quality. */
const RANDOM_ATTRS: Readonly<Record<number, number>> = { 2: 1, 3: 2, 4: 3, 5: 3, 6: 4 };

const worthOf = (quality: number) => 1.25 ** (quality - 5);

/** Kinds give different things: by type, in turn. */
const GIVEN: readonly (readonly AttrPair[])[] = [
  [
    [ATTR.ATT_P, 300],
    [ATTR.ATT_M, 300],
    [ATTR.HP, 3000],
  ],
  [
    [ATTR.HP, 4800],
    [ATTR.DEF_P, 150],
  ],
  [
    [ATTR.HP, 4800],
    [ATTR.DEF_M, 150],
  ],
];

/** Lowest and highest value at quality 5. */
const RANGES: readonly (readonly [attr: number, min: number, max: number])[] = [
  [ATTR.ATT_P, 60, 600],
  [ATTR.HP, 600, 6000],
  [ATTR.DEF_P, 30, 300],
  [ATTR.DEF_M, 30, 300],
  [ATTR.CRIT_RATE, 20, 200],
];

const scaled = (attrs: readonly AttrPair[], factor: number): AttrPair[] =>
  attrs.map(([attr, value]) => [attr, Math.round(value * factor)]);

/** Whoever devours a soul gets all that it has eaten, and half of a first level for the soul itself. */
const soulLevel = (type: number, quality: number, level: number): SoulLevelRow => ({
  exp: 100 * quality * level,
  feedExp: 50 * quality * (1 + level * (level - 1)),
  attrs: scaled(GIVEN[type % GIVEN.length] ?? [], level * worthOf(quality)),
});

const SETS = [
  [2, 5],
  [3, 10],
  [4, 15],
  [5, 20],
  [6, 25],
  [6, 30],
] as const;

export const tables = {
  XIANHUN_INFO_FIG: Object.fromEntries(
    TREASURES.soul.map(({ id, quality, type }) => [
      id,
      {
        type,
        extraAttrLevel: EXTRA_LEVEL,
        extraAttrs: scaled([[ATTR.HP, 3000]], worthOf(quality)),
        randomAttrCount: RANDOM_ATTRS[quality] ?? 0,
        refineCost: [
          [REFINING_DEW, quality],
          [COIN, 2000 * quality],
        ] as const,
      },
    ]),
  ),
  XIANHUN_LEVELUP_FIG: Object.fromEntries(
    TREASURES.soul.flatMap(({ id, quality, type }) =>
      range(1, MAX_LEVEL).map(level => [`${id}_${level}`, soulLevel(type, quality, level)]),
    ),
  ),
  XIANHUN_REFINE_FIG: Object.fromEntries(
    TREASURES.soul.flatMap(({ id, quality }) =>
      RANGES.map(([attr, min, max], i) => [
        10 * id + i + 1,
        {
          soulItemId: id,
          attr: [attr] as const,
          range: [Math.ceil(min * worthOf(quality)), Math.ceil(max * worthOf(quality))] as const,
        },
      ]),
    ),
  ),
  XIANHUN_POS_UNLOCK_FIG: Object.fromEntries([1, 2, 3, 4, 5, 6].map(slot => [slot, { breakLevel: slot }])),
  XIANHUN_SUIT_FIG: Object.fromEntries(
    SETS.map(([count, level], i) => [
      i + 1,
      {
        count,
        level,
        attrs: scaled(
          [
            [ATTR.ATT_P, 200],
            [ATTR.ATT_M, 200],
            [ATTR.HP, 2000],
          ],
          i + 1,
        ),
      },
    ]),
  ),
} satisfies TableData;

/** Fate stars and talismans: what they give, how they grow, and what a talisman's skill does. */
import { BattleConst } from '#data/const/BattleConst';
import { HeroConst } from '#data/const/HeroConst';
import { COIN, FATE_STAR_STONE, TALISMAN_ELIXIR } from '#data/const/items';
import { byLevel, range, times } from '../Rows.ts';
import type { AttrPair, BuffRow, GalleryRow, ItemCount, Row, TableData } from '../Tables.ts';
import { anotherTurn } from './passives.ts';
import { TREASURES } from './Treasures.ts';

const { ATTR } = HeroConst;
const QUALITIES = [3, 4, 5, 6, 7];

interface CharmRow extends GalleryRow {
  /** A hero wears one of each type. */
  type: number;
  attrs: readonly AttrPair[];
  /** With each level above the first. */
  growth: readonly AttrPair[];
}

interface FateStarRow extends CharmRow {
  icon: string;
  maxLevel: number;
  /** Of the table of its costs. */
  group: number;
}

interface TalismanRow extends CharmRow {
  /** With each refinement. */
  refineGrowth: readonly AttrPair[];
  /** Its skill at each star of its level; a row of the buffs. */
  skills: readonly (readonly [star: number, skill: number])[];
  /** `{1}` stands for its first value. */
  skillText: string;
}

/** Keyed by group and level, or by quality and level. */
interface LevelCostRow extends Row {
  /** Of the next level: material, then money. */
  cost?: readonly ItemCount[];
}

interface TalismanLevelRow extends LevelCostRow {
  /** Ten levels make a star. */
  star: number;
  starLevel: number;
}

declare module '../Tables.ts' {
  interface Tables {
    LIFE_STAR_FIG: FateStarRow;
    LIFE_STAR_LVEXP_FIG: LevelCostRow;
    CIMELIA_FIG: TalismanRow;
    CIMELIA_LVUP_FIG: TalismanLevelRow;
  }
}

const MAX_LEVEL = 100;

const ATTACK: readonly AttrPair[] = [
  [ATTR.ATT_P, 150],
  [ATTR.ATT_M, 150],
];
/** By type, from 1. */
const GIVEN: readonly (readonly AttrPair[])[] = [
  ATTACK,
  [[ATTR.HP, 1500]],
  [[ATTR.DEF_P, 75]],
  [[ATTR.DEF_M, 75]],
  [[ATTR.CRIT_RATE, 40]],
  [[ATTR.TENACITY, 40]],
];

/** A hero has more places for fate stars. */
const WORTH = { fateStar: 2, talisman: 6 };
/** Of that, by a level. Levels of both cost the same. */
const GROWTH = { fateStar: 0.15, talisman: 0.065 };

const charms = (kind: 'fateStar' | 'talisman') =>
  TREASURES[kind].map(({ id, name, quality, icon, type }) => {
    const attrs = times(GIVEN[type - 1] ?? [], WORTH[kind] * 1.5 ** (quality - 4));
    return {
      id,
      icon,
      row: { name, quality, show: 1 as const, type, attrs, growth: times(attrs, GROWTH[kind]) },
    };
  });

const STARS = range(0, MAX_LEVEL / 10);

const skillOf = (talisman: number, star: number) => talisman * 100 + star;

const costs = (material: number, quality: number, level: number) =>
  level < MAX_LEVEL && {
    cost: [
      [material, quality * level],
      [COIN, 200 * quality * level],
    ] as const,
  };

const { BUFF, RATE_BASE, TARGET } = BattleConst;

/** By type of talisman, from 1: how its skill tells of itself, and what it does by a share in ten-thousandths. */
const SKILLS: readonly (readonly [text: string, effect: (share: number) => BuffRow['param'][number]])[] = [
  ['攻击时，有{1}的概率追加一击', anotherTurn],
  ['受到攻击时，反弹{1}的伤害', share => [ATTR.BACK_HURT, share]],
  ['攻击时，将造成伤害的{1}化为生命', share => [ATTR.SUCK_HP, share]],
  ['受到攻击时，抵挡{1}的伤害', share => [BUFF.DIDANG, share]],
];

/** Rows of the buffs: each lasts as long as the battle, and its share, in ten-thousandths, rises with the stars. */
export const talismanSkills: Record<number, BuffRow> = Object.fromEntries(
  charms('talisman').flatMap(({ id, row }) =>
    STARS.map(star => [
      skillOf(id, star),
      {
        param: SKILLS.slice(row.type - 1, row.type).map(([, effect]) =>
          effect(25 * row.quality * (star + 1)),
        ),
        target: TARGET.SELF,
        time: -1,
        rate: RATE_BASE,
      },
    ]),
  ),
);

export const tables = {
  LIFE_STAR_FIG: Object.fromEntries(
    charms('fateStar').map(({ id, icon, row }) => [
      id,
      { ...row, icon, maxLevel: MAX_LEVEL, group: row.quality },
    ]),
  ),
  LIFE_STAR_LVEXP_FIG: byLevel(QUALITIES, range(1, MAX_LEVEL), (quality, level) => ({
    ...costs(FATE_STAR_STONE, quality, level),
  })),
  CIMELIA_FIG: Object.fromEntries(
    charms('talisman').map(({ id, row }) => [
      id,
      {
        ...row,
        refineGrowth: times(row.attrs, 0.13),
        skills: STARS.map(star => [star, skillOf(id, star)] as const),
        skillText: SKILLS[row.type - 1]?.[0] ?? '',
      },
    ]),
  ),
  CIMELIA_LVUP_FIG: byLevel(QUALITIES, range(1, MAX_LEVEL), (quality, level) => ({
    star: Math.floor(level / 10),
    starLevel: level % 10,
    ...costs(TALISMAN_ELIXIR, quality, level),
  })),
} satisfies TableData;

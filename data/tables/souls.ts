/** How souls grow, and the places that heroes have for them. */
import { HeroConst } from '#core/const/HeroConst';
import { gearRows } from './gear.ts';
import { range } from './Rows.ts';
import type { AttrPair, Row, TableData } from './Tables.ts';

const { ATTR } = HeroConst;

/** Keyed by soul and level, from 1. */
interface SoulLevelRow extends Row {
  /** To the next level. */
  exp: number;
  /** What the soul is worth to another that devours it. */
  feedExp: number;
  attrs: readonly AttrPair[];
}

interface SoulSlotRow extends Row {
  /** How often the hero must have broken through. */
  breakLevel: number;
}

declare module './Tables.ts' {
  interface Tables {
    XIANHUN_LEVELUP_FIG: SoulLevelRow;
    XIANHUN_POS_UNLOCK_FIG: SoulSlotRow;
  }
}

const MAX_LEVEL = 30;

const soulLevel = (quality: number, level: number): SoulLevelRow => {
  const worth = level * 1.5 ** (quality - 5);
  return {
    exp: 100 * quality * level,
    feedExp: 50 * quality * level,
    attrs: [
      [ATTR.ATT_P, Math.round(50 * worth)],
      [ATTR.ATT_M, Math.round(50 * worth)],
      [ATTR.HP, Math.round(500 * worth)],
    ],
  };
};

export const tables = {
  XIANHUN_LEVELUP_FIG: Object.fromEntries(
    gearRows('soul').flatMap(({ id, quality }) =>
      range(1, MAX_LEVEL).map(level => [`${id}_${level}`, soulLevel(quality, level)]),
    ),
  ),
  XIANHUN_POS_UNLOCK_FIG: Object.fromEntries([1, 2, 3, 4, 5, 6].map(slot => [slot, { breakLevel: slot }])),
} satisfies TableData;

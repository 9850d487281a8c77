/** What the garrison lends to the line-up: which attributes of its heroes, and how much of them. */
import { HeroConst } from '#data/const/HeroConst';
import type { ReadRow } from '../growth/heroGrowth.ts';

const { ATTR } = HeroConst;

/** The first is what it is for. */
export const LENT: readonly number[] = [
  ATTR.ENERGY_RECOVER,
  ATTR.ATT_P,
  ATTR.ATT_M,
  ATTR.DEF_P,
  ATTR.DEF_M,
  ATTR.HP,
  ATTR.HIT_RATE,
  ATTR.DODGE_RATE,
  ATTR.CRIT_RATE,
  ATTR.TENACITY,
  ATTR.DAM,
  ATTR.RES,
  ATTR.SKILL_ADD,
];

const WHOLE = 10_000;

/** A part of 1, at a level of its building. */
export const lentShare = (read: ReadRow, level: number): number =>
  (read('DONGFU_ZHANZHEN_FIG', level)?.share ?? 0) / WHOLE;

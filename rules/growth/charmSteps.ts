/** What the levels of fate stars and talismans take. Neither outgrows the player. */
import type { StepCost } from './affordableSteps.ts';
import type { ReadRow } from './heroGrowth.ts';

export function fateStarStepCost(read: ReadRow, itemId: number, playerLevel: number): StepCost {
  const { group = 0, maxLevel = 0 } = read('LIFE_STAR_FIG', itemId) ?? {};
  const cap = Math.min(maxLevel, playerLevel);
  return from => (from < cap ? read('LIFE_STAR_LVEXP_FIG', `${group}_${from}`)?.cost : undefined);
}

/** The last level has no price. */
export function talismanStepCost(read: ReadRow, itemId: number, playerLevel: number): StepCost {
  const { quality = 0 } = read('CIMELIA_FIG', itemId) ?? {};
  return from => (from < playerLevel ? read('CIMELIA_LVUP_FIG', `${quality}_${from}`)?.cost : undefined);
}

/** Row of the buffs with what a talisman's skill does at that level. */
export function talismanSkillAt(read: ReadRow, itemId: number, level: number): number | undefined {
  const { quality = 0, skills = [] } = read('CIMELIA_FIG', itemId) ?? {};
  const star = read('CIMELIA_LVUP_FIG', `${quality}_${level}`)?.star;
  return skills.filter(([from]) => from === star).at(-1)?.[1];
}

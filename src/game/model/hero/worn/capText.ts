/** What keeps a piece of equipment from growing further than those who lead the heroes. */
import { heroes, player } from '#core/features';
import { codeText } from '#core/getText';
import type { Growth } from '#rules/growth/equipmentSteps';

/** Of the server's codes. */
const LEVELS_OF_HEROES = 98;

/** Whose level a piece would outgrow: that of the own hero, or that of the player. */
export function capText(growth: Growth | 'gem'): string {
  if (growth === 'gem') return '宝石等级不能超过角色等级';
  const isOfPlayer = growth === 'refine' && player().level < heroes().getLeaderLevel();
  return isOfPlayer ? '精炼等级不能超过角色等级' : codeText(LEVELS_OF_HEROES);
}

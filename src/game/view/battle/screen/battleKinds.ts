/** Whom the heroes meet, which decides how both sides come on the field. */
import { battlePlan } from '#game/ctrl/battle/battlePlans';
import type { Battle } from '#rules/battle/Battle';
import { battleTypeRow, Presentation, type PresentationKind } from '#rules/battle/battleTypes';

export function presentationOf(battle: Battle): PresentationKind {
  if (battle.isIdleFight) return Presentation.PLAIN;
  const { against } = battleTypeRow(battle.battleType);
  const hasBoss = Boolean(battlePlan(battle.battleType).boss?.(battle, battle.enemySide.waves.length - 1));
  return against === Presentation.BOSS && !hasBoss ? Presentation.MONSTERS : against;
}

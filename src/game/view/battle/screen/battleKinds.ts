/** Whom the heroes meet, and who of them is shown as the boss. */
import { battlePlan } from '#game/ctrl/battle/battlePlans';
import type { Battle } from '#game/model/battle/Battle';
import { battleTypeRow, Presentation, type PresentationKind } from '#game/model/battle/battleTypes';

/** With the monster that is the boss; 0 for none. */
export function presentationOf(battle: Battle): { kind: PresentationKind; boss: number } {
  const { battleType } = battle;
  if (battle.isIdleFight) return { kind: Presentation.PLAIN, boss: 0 };
  const boss = battlePlan(battleType).boss?.(battle) ?? 0;
  const { against } = battleTypeRow(battleType);
  return { kind: against === Presentation.BOSS && !boss ? Presentation.MONSTERS : against, boss };
}

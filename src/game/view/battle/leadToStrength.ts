/** Where the hand leads who cannot get on: to whatever makes stronger right now. */
import { JumpConst, type JumpType } from '#core/const/JumpConst';
import { activities, battles, carbon, heroes, items, jumpCtrl, recruit } from '#core/features';
import { canTravelOn } from './idleEarnings.ts';

/** To the heroes while they can grow; else to what the day still gives, and to what a full purse brings. False without any. */
export function leadToStrength(): boolean {
  const { BATTLE, DAILY, RECRUIT } = JumpConst.TYPE;
  const lead = (type: JumpType, parts?: readonly string[]) =>
    jumpCtrl().startGuidedJump(type, undefined, 'BATTLE_UI', parts);
  const { idleInfo } = battles();
  if (heroes().hasHeroTabRedDot()) return jumpCtrl().leadToGrowth();
  if (activities().hasBattlePassTaskReward()) {
    jumpCtrl().openAndPoint('DAILY_TASK_UI');
    return true;
  }
  if (carbon().hasDailyRedDot()) return lead(DAILY);
  if (idleInfo && canTravelOn(idleInfo)) return lead(BATTLE, ['idleBox', 'quickBtn']);
  return items().hasAllCosts(recruit().drawCost(true)) && lead(RECRUIT);
}

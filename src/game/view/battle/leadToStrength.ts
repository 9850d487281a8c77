/** Where the hand leads who cannot get on: to whatever makes stronger right now. */
import { JumpConst, type JumpType } from '#core/const/JumpConst';
import { activities, battles, carbon, heroes, items, jumpCtrl, player, recruit, union } from '#core/features';
import { anyBuildingWaits, harvestWaits } from '../build/baseNotices.ts';
import { canTravelOn } from './idleEarnings.ts';

/** To the heroes while they can grow; else to what the day still gives, and to what a full purse brings. False without any. */
export function leadToStrength(): boolean {
  const { ASSOCIATION_TACTICAL, BATTLE, BUILD, DAILY, GUILD_BUILD, RECRUIT } = JumpConst.TYPE;
  const lead = (type: JumpType, parts?: readonly string[]) =>
    jumpCtrl().startGuidedJump(type, undefined, 'BATTLE_UI', parts);
  const { idleInfo } = battles();
  if (heroes().canGrow()) return jumpCtrl().leadToGrowth();
  if (activities().hasBattlePassTaskReward()) {
    jumpCtrl().openAndPoint('DAILY_TASK_UI');
    return true;
  }
  if (carbon().hasDailyRedDot()) return lead(DAILY);
  if (harvestWaits()) return lead(BUILD);
  if (player().unionId > 0) {
    if (union().hasBuildRedDot()) return lead(GUILD_BUILD);
    if (union().hasSkillRedDot()) return lead(ASSOCIATION_TACTICAL);
  }
  if (idleInfo && canTravelOn(idleInfo)) return lead(BATTLE, ['idleBox', 'quickBtn']);
  if (anyBuildingWaits()) return lead(BUILD);
  return items().hasAllCosts(recruit().drawCost(true)) && lead(RECRUIT);
}

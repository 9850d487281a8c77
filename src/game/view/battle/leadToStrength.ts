/** Where the hand leads who cannot get on: to whatever makes stronger right now. */

import { activities, battles, carbon, heroes, items, jumpCtrl, player, recruit, union } from '#core/features';
import { JADE } from '#data/const/items';
import { JumpConst, type JumpType } from '#data/const/JumpConst';
import { canRaiseTechniques } from '#game/model/build/barrierToLearn';
import { nextQuickJourney } from '#game/model/fuben/idleEarnings';
import { anyBuildingWaits, harvestWaits } from '../build/baseNotices.ts';

const { ASSOCIATION_TACTICAL, BATTLE, BUILD, DAILY, GUILD_BUILD, RECRUIT, SKILL } = JumpConst.TYPE;

const isMember = () => player().unionId > 0;

/** Jade is spent by those who want to. */
function canTravel(): boolean {
  const { idleInfo } = battles();
  return idleInfo !== null && nextQuickJourney(idleInfo).price === 0;
}

/** Likewise. */
function hasTickets(): boolean {
  const cost = recruit().drawCost(true);
  return cost.every(([item]) => item !== JADE) && items().hasAllCosts(cost);
}

/** What the day still gives, and what was saved up. */
const WAYS: readonly (readonly [goesOn: () => boolean, where: JumpType, parts?: readonly string[]])[] = [
  [harvestWaits, BUILD],
  [() => carbon().hasDailyRedDot(), DAILY],
  [() => isMember() && union().hasBuildRedDot(), GUILD_BUILD],
  [() => isMember() && union().hasSkillRedDot(), ASSOCIATION_TACTICAL],
  [canTravel, BATTLE, ['idleBox', 'quickBtn']],
  [anyBuildingWaits, BUILD],
  [hasTickets, RECRUIT],
];

const hasRewards = () => activities().hasBattlePassTaskReward();

/** Whether anything makes stronger right now. */
export const isStrengthInReach = (): boolean =>
  battles().hasEarnedMuch() ||
  heroes().canGrow() ||
  canRaiseTechniques() ||
  hasRewards() ||
  WAYS.some(([goesOn, where]) => goesOn() && !jumpCtrl().barrierToLead(where));

/**
 * To all that can be paid: to techniques first, as they give many times as much for the same coins, and then to the heroes. What
 * these have earned meanwhile is taken before, as it pays for most of it.
 */
export function leadToSpend(): boolean {
  const growth = () => jumpCtrl().leadToGrowth();
  const canStudy = () => canRaiseTechniques() && !jumpCtrl().barrierToLead(SKILL);
  const spend = () => jumpCtrl().leadWhile(canStudy, BUILD, undefined, growth) || growth();
  return (
    jumpCtrl().leadWhile(() => battles().hasEarnedMuch(), BATTLE, ['idleBox', 'claimBtn'], spend) || spend()
  );
}

/** To what can be paid; else to the first other thing that is open. False without any. */
export function leadToStrength(): boolean {
  if (leadToSpend()) return true;
  if (!hasRewards()) return WAYS.some(way => jumpCtrl().leadWhile(...way));
  jumpCtrl().openAndPoint('DAILY_TASK_UI');
  jumpCtrl().stayWhile(hasRewards);
  return true;
}

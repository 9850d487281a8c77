/** Where the hand leads who cannot get on: to whatever makes stronger right now. */

import { activities, battles, carbon, heroes, items, jumpCtrl, player, recruit, union } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { mostOf } from '#core/utils/mostOf';
import { JADE } from '#data/const/items';
import { JumpConst, type JumpType } from '#data/const/JumpConst';
import { mostWorthStudying } from '#game/model/build/worthOfStudies';
import { isJourneyFree } from '#game/model/fuben/idleEarnings';
import { bestStep } from '#game/model/hero/bestStep';
import { anyBuildingWaits, harvestWaits } from '../../build/baseNotices.ts';

const { ASSOCIATION_TACTICAL, BATTLE, BUILD, DAILY, GUILD_BUILD, HERO, RECRUIT } = JumpConst.TYPE;

/** Whoever leaves a place for another takes some taps on the way. */
const FAR_MORE = 2;

interface Spending {
  readonly goesOn: () => boolean;
  readonly where: JumpType;
  readonly parts?: readonly string[];
  readonly worth: () => number;
}

const isMember = () => player().unionId > 0;

/** Jade is spent by those who want to. */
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
  [isJourneyFree, BATTLE, ['idleBox', 'quickBtn']],
  [anyBuildingWaits, BUILD],
  [hasTickets, RECRUIT],
];

const hasRewards = () => activities().hasBattlePassTaskReward();

/** Whether anything makes stronger right now. */
export const isStrengthInReach = (): boolean =>
  battles().hasEarnedMuch() ||
  heroes().canGrow() ||
  mostWorthStudying() !== undefined ||
  hasRewards() ||
  WAYS.some(([goesOn, where]) => goesOn() && !jumpCtrl().barrierToLead(where));

/** Where the player pays for strength, and what a tap there is worth. */
const SPENDING: readonly Spending[] = [
  {
    goesOn: () => mostWorthStudying() !== undefined,
    where: BUILD,
    worth: () => mostWorthStudying()?.worth ?? 0,
  },
  { goesOn: () => heroes().canGrow(), where: HERO, parts: ['nextStep'], worth: () => bestStep()?.worth ?? 0 },
];

/**
 * To where a tap brings most of all that can be paid, and on as soon as it brings much more elsewhere. What the heroes have earned
 * meanwhile is taken before, as it pays for most of it.
 */
export function leadToSpend(): boolean {
  const open = () => SPENDING.filter(({ goesOn, where }) => goesOn() && !jumpCtrl().barrierToLead(where));
  const spend = () => {
    const best = mostOf(open(), ({ worth }) => worth()) ?? open()[0];
    if (!best) return false;
    const { goesOn, parts, where, worth } = best;
    const isBest = () => open().every(other => other === best || other.worth() <= FAR_MORE * worth());
    return jumpCtrl().leadWhile(() => goesOn() && isBest(), where, parts, spend);
  };
  // Behind what they have earned, a journey may be offered that costs nothing.
  const isOffered = () => isJourneyFree() && GameGlobal.viewer.getView('GUAJI_QUICK_VIEW') !== undefined;
  const goesOn = () => battles().hasEarnedMuch() || isOffered();
  return jumpCtrl().leadWhile(goesOn, BATTLE, ['idleBox', 'claimBtn'], spend) || spend();
}

/** To what can be paid; else to the first other thing that is open. False without any. */
export function leadToStrength(): boolean {
  if (leadToSpend()) return true;
  if (!hasRewards()) return WAYS.some(way => jumpCtrl().leadWhile(...way));
  jumpCtrl().openAndPoint('DAILY_TASK_UI');
  jumpCtrl().stayWhile(hasRewards);
  return true;
}

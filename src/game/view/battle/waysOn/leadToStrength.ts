/** Where the hand leads who cannot get on: to whatever makes stronger right now. */

import {
  activities,
  battles,
  carbon,
  chat,
  heroes,
  items,
  jumpCtrl,
  player,
  recruit,
  tasks,
  union,
} from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { mostOf } from '#core/utils/mostOf';
import { JADE } from '#data/const/items';
import { JumpConst, type JumpType } from '#data/const/JumpConst';
import { mostWorthStudying } from '#game/model/build/worthOfStudies';
import { isJourneyFree } from '#game/model/fuben/idleEarnings';
import { bestStep } from '#game/model/hero/bestStep';
import { anyBuildingCalls, harvestWaits } from '../../build/baseNotices.ts';

const { ASSOCIATION_TACTICAL, BATTLE, BUILD, DAILY, GUILD_BUILD, HERO, RECRUIT } = JumpConst.TYPE;

/** Whoever leaves a place for another takes some taps on the way. */
const FAR_MORE = 1.5;
/** A tap should make stronger by such a part. */
const WORTH_A_TAP = 30_000;

const isMember = () => player().unionId > 0;

/** Jade is spent by those who want to. */
function hasTickets(): boolean {
  const cost = recruit().drawCost(true);
  return cost.every(([item]) => item !== JADE) && items().hasAllCosts(cost);
}

type Way = readonly [goesOn: () => boolean, where: JumpType, parts?: readonly string[]];

const JOURNEY = [isJourneyFree, BATTLE, ['idleBox', 'quickBtn']] as const satisfies Way;

/** What the day still gives. */
const GIVEN: readonly Way[] = [[harvestWaits, BUILD], [() => carbon().hasDailyRedDot(), DAILY], JOURNEY];

/** What helps only later, with the money that the heroes leave. */
const FOR_LATER: readonly Way[] = [
  [() => isMember() && union().hasSkillRedDot(), ASSOCIATION_TACTICAL],
  [() => isMember() && union().plainDonation >= 0, GUILD_BUILD],
  [anyBuildingCalls, BUILD],
  [hasTickets, RECRUIT],
];

const hasRewards = () => activities().hasBattlePassTaskReward();

/** Where the player pays for strength, and what a tap there is worth; nothing while there is nothing to do. */
interface Spending {
  readonly where: JumpType;
  readonly parts?: readonly string[];
  readonly worth: () => number | undefined;
}

function worthOfHeroes(): number | undefined {
  if (heroes().canFillLineup()) return Number.POSITIVE_INFINITY;
  return bestStep()?.worth ?? (heroes().canGrow() ? 0 : undefined);
}

const SPENDING: readonly Spending[] = [
  { where: BUILD, worth: () => mostWorthStudying()?.worth },
  { where: HERO, parts: ['nextStep'], worth: worthOfHeroes },
];

/** Below 0 where there is nothing to do, or no way. */
const worthIn = ({ where, worth }: Spending): number =>
  jumpCtrl().barrierToLead(where) ? -1 : (worth() ?? -1);

/** Whether anything makes stronger right now. */
export const isStrengthInReach = (): boolean =>
  battles().hasEarnedMuch() ||
  SPENDING.some(place => worthIn(place) >= 0) ||
  hasRewards() ||
  chat().hasGifts() ||
  [...GIVEN, ...FOR_LATER].some(([goesOn, where]) => goesOn() && !jumpCtrl().barrierToLead(where));

/** Where a tap brings most of all that can be paid; not for steps that bring less than `least`. */
function placeToSpend(least: number): Spending | undefined {
  const open = SPENDING.map(place => ({ place, worth: worthIn(place) })).filter(
    ({ worth }) => worth >= least,
  );
  // What some steps bring is not known.
  return (mostOf(open, ({ worth }) => worth) ?? open[0])?.place;
}

/** Where whoever wants to be stronger begins: where the heroes' earnings lie, or where they are spent. */
export const firstPlace = (): JumpType | undefined =>
  battles().hasEarnedMuch() ? BATTLE : placeToSpend(0)?.where;

/** There, and on as soon as a tap brings much more elsewhere. */
function spend(least: () => number, leadsOn: () => boolean): boolean {
  const best = placeToSpend(least());
  if (!best) return false;
  const goesOn = () => {
    const worth = worthIn(best);
    return worth >= least() && SPENDING.every(place => place === best || worthIn(place) <= FAR_MORE * worth);
  };
  return jumpCtrl().leadWhile(goesOn, best.where, best.parts, leadsOn);
}

/** What brings less for a tap waits until nothing else is left to do. */
const worthATap = () => player().profileValue / WORTH_A_TAP;

/** Apps under stricter review have no buttons for what was won on the way, nor for letters. */
const fromScreen = (waits: () => boolean, parts: readonly string[], leadsOn?: () => boolean): boolean =>
  jumpCtrl().leadWhile(() => waits() && !GameGlobal.platform.isRestrictedLevel, BATTLE, parts, leadsOn);

/** Letters are read once the purse has done its best: what they bring then pays for more. */
const spendWell = (): boolean =>
  spend(worthATap, spendWell) || fromScreen(() => chat().hasGifts(), ['mailBtn', 'claimBtn'], spendWell);
const spendRest = (): boolean => spend(() => 0, spendRest);

/** To the rewards along the campaign, and then on. */
export const leadToRewards = (leadsOn?: () => boolean): boolean =>
  fromScreen(() => tasks().hasClaimable(), ['stageTaskButton'], leadsOn);

const EARNINGS = 'GUAJI_INFO_VIEW';
const hasEarnings = () => isJourneyFree() || battles().hasEarnedMuch();

/** A full chest opens its window by itself. */
export const isAtEarnings = (): boolean => GameGlobal.viewer.topViewId() === EARNINGS;

/**
 * What the heroes have earned and won meanwhile is taken before, as it pays for most of it, and the day's free journeys with it.
 */
export function leadToSpend(): boolean {
  const takeRewards = () => leadToRewards(spendWell) || spendWell();
  if (hasEarnings() && isAtEarnings()) {
    jumpCtrl().pointAgain(EARNINGS);
    jumpCtrl().stayWhile(hasEarnings, takeRewards);
    return true;
  }
  return jumpCtrl().leadWhile(hasEarnings, BATTLE, ['idleBox'], takeRewards) || takeRewards();
}

/** To what can be paid, and to all else that is open; false without any. */
export function leadToStrength(): boolean {
  if (leadToSpend()) return true;
  if (hasRewards()) {
    jumpCtrl().openAndPoint('DAILY_TASK_UI');
    jumpCtrl().stayWhile(hasRewards);
    return true;
  }
  const follow = (way: Way) => jumpCtrl().leadWhile(...way);
  return GIVEN.some(follow) || spendRest() || FOR_LATER.some(follow);
}

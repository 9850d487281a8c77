/** How far something can grow in a row for what the player has. */
import { player } from '#core/features';
import { affordableSteps, type StepCost } from '#rules/growth/affordableSteps';

/** More steps than any way has. */
const ENDLESS = 1000;

export const stepsInReach = (costOf: StepCost, from: number): number =>
  affordableSteps(costOf, from, ENDLESS, item => player().getResourceAmount(item)).count;

/** How far something can grow in a row. Preview, red dot and server ask this one function, so that they always agree. */
import type { ItemCount } from '#data/tables/Tables';
import { CostSum } from './growthCosts.ts';

/** What the step that starts there takes; nothing at the end of the way, where no step starts. */
export type StepCost = (from: number) => readonly ItemCount[] | undefined;

export interface Steps {
  readonly count: number;
  /** Of all of them, each item once. */
  readonly costs: readonly ItemCount[];
}

/** Without `ownedOf` money is no object: it tells what so many steps would take. */
export function affordableSteps(
  costOf: StepCost,
  from: number,
  most: number,
  ownedOf: (item: number) => number = () => Number.POSITIVE_INFINITY,
): Steps {
  const sum = new CostSum(ownedOf);
  let count = 0;
  while (count < most) {
    const cost = costOf(from + count);
    if (!cost || !sum.add(cost)) break;
    count++;
  }
  return { count, costs: sum.costs };
}

/** What the terms of the two workshops cost, last and bring, as client and server count it. */
import type { ItemCount } from '#data/tables/Tables';
import { secondsUntil } from './baseBuildings.ts';
import type { ReadRow } from './growth/heroGrowth.ts';
import { parameter } from './parameters.ts';

/** Kind of a term to how many times the base it is. */
const TIMES: Readonly<Record<number, number>> = { 1: 10, 2: 100 };
const timesOf = (termKind: number): number => TIMES[termKind] ?? 0;

/** Parameters of each workshop: seconds, price, price of finishing it at once, and experience. */
const PARAMETERS = {
  1: [1301, 1302, 1303, 1304],
  2: [1311, 1312, 1313, 1314],
} as const;

export interface Term {
  seconds: number;
  cost: ItemCount;
  finishCost: ItemCount;
  exp: number;
}

/** Nothing for a workshop or a kind that there is not. */
export function termOf(read: ReadRow, workshop: number, termKind: number): Term | undefined {
  const times = timesOf(termKind);
  const ids = PARAMETERS[workshop as keyof typeof PARAMETERS];
  if (!ids || !times) return undefined;
  const [[seconds], cost, finishCost, [exp]] = [
    parameter(read, ids[0]),
    parameter(read, ids[1]),
    parameter(read, ids[2]),
    parameter(read, ids[3]),
  ];
  const price = ([item, count]: ItemCount): ItemCount => [item, count * times];
  return {
    seconds: seconds * times,
    cost: price(cost),
    finishCost: price(finishCost),
    exp: exp * times,
  };
}

/** What finishing it now costs: each minute that has begun has its price. */
export function finishPrice({ seconds, finishCost }: Term, end: number, now: number): ItemCount {
  const [item, whole] = finishCost;
  const minutePrice = Math.ceil(whole / (seconds / 60));
  return [item, Math.ceil(secondsUntil(end, now) / 60) * minutePrice];
}

/** Of one thing. */
export const MOST_AT_ONCE = 200;

/** The forge takes the orders for the second workshop, by numbers of its own for the kinds of the products. */
export const forgeKindOf = (kind: number): number => kind + 6;

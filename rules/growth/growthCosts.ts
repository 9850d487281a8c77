/** Adds up what it has cost to come this far. */
import type { ItemCount } from '#data/tables/Tables';

/** Every level below the given one: what it took to leave it has been paid. */
export const before = (level: number, first = 0): number[] =>
  Array.from({ length: Math.max(0, level - first) }, (_, i) => first + i);

/** Each item comes once, in the order of the ids; missing costs and those of nothing are left out. */
export function sumCosts(costs: readonly (ItemCount | undefined)[]): ItemCount[] {
  const sums: Record<number, number> = {};
  for (const cost of costs) if (cost && cost[1] > 0) sums[cost[0]] = (sums[cost[0]] ?? 0) + cost[1];
  return Object.entries(sums).map(([item, count]) => [Number(item), count]);
}

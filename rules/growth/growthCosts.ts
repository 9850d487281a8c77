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

/** What there is now and was not there before. */
export function moreThan(before: readonly ItemCount[], now: readonly ItemCount[]): ItemCount[] {
  const counts = new Map(sumCosts(before));
  return sumCosts(sumCosts(now).map(([item, count]) => [item, count - (counts.get(item) ?? 0)]));
}

/** Grows by one cost after the other, as long as the player can pay for all of them together. */
export class CostSum {
  private readonly counts = new Map<number, number>();
  private readonly ownedOf: (item: number) => number;

  constructor(ownedOf: (item: number) => number) {
    this.ownedOf = ownedOf;
  }

  /** False, and nothing added, where that is too much. */
  add(cost: readonly ItemCount[]): boolean {
    const { counts, ownedOf } = this;
    const sumOf = (item: number) =>
      cost.reduce((sum, [other, count]) => (other === item ? sum + count : sum), counts.get(item) ?? 0);
    if (cost.some(([item]) => sumOf(item) > ownedOf(item))) return false;
    for (const [item, count] of cost) counts.set(item, (counts.get(item) ?? 0) + count);
    return true;
  }

  get costs(): ItemCount[] {
    return sumCosts([...this.counts]);
  }
}

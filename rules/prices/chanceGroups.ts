/** Rewards of which one comes, by its weight. Things of one weight are a group, and the groups are drawn first. */
import type { ItemCount } from '#data/tables/Tables';
import type { RateGroup } from './rateGroups.ts';

/** As tables write it; 0 for what never comes. */
type Chance = readonly [item: number, count: number, kind: number, weight: number];

/** The rarest first. The rates add up to the sum of all weights. */
export function chanceGroups(chances: readonly Chance[]): RateGroup[] {
  const weights = [...new Set(chances.map(([, , , weight]) => weight))].filter(weight => weight > 0);
  return weights
    .sort((a, b) => a - b)
    .map(rate => ({
      rate,
      reward: chances.flatMap(([item, count, , weight]): ItemCount[] =>
        weight === rate ? [[item, count]] : [],
      ),
    }));
}

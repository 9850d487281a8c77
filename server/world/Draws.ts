/** Draws: with the odds that players are shown, and plain ones. */
import type { RateGroup } from '#rules/prices/rateGroups';
import type { ItemCount } from '../../data/tables/Tables.ts';

/** Rates that add up to something else would be other odds than those shown. */
const WHOLE = 100;
const TOLERANCE = 1e-6;

/** Within a group, all things are equally likely. `whole` is what the rates add up to. */
export function draw(groups: readonly RateGroup[], whole = WHOLE): ItemCount {
  const sum = groups.reduce((total, { rate }) => total + rate, 0);
  if (Math.abs(sum - whole) > TOLERANCE * whole)
    throw new Error(`The rates add up to ${sum} instead of ${whole}`);
  // Whoever draws pays for it.
  if (groups.some(({ rate, reward }) => rate > 0 && reward.length === 0))
    throw new Error('A group of prizes is empty');
  const group = oneByWeight(groups, ({ rate }) => rate);
  const { reward } = group ?? (groups.findLast(({ rate }) => rate > 0) as RateGroup);
  return reward[Math.floor(reward.length * Math.random())] as ItemCount;
}

/** All are equally likely. */
export const oneOf = <Entry>(entries: readonly Entry[]): Entry | undefined =>
  entries[Math.floor(entries.length * Math.random())];

/** Each is as likely as its weight among those of all. */
export function oneByWeight<Entry>(
  entries: readonly Entry[],
  weightOf: (entry: Entry) => number,
): Entry | undefined {
  let left = Math.random() * entries.reduce((sum, entry) => sum + weightOf(entry), 0);
  return entries.find(entry => {
    left -= weightOf(entry);
    return left < 0;
  });
}

export function shuffled<Entry>(entries: readonly Entry[]): Entry[] {
  const left = [...entries];
  return entries.map(() => left.splice(Math.floor(left.length * Math.random()), 1)[0] as Entry);
}

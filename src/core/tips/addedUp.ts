/*
 * Sums the counts of equal rewards in a first pass, then builds a new list in which each sum
 * stands where its item first came.
 */
import type { OpenArguments } from '../GameViewer.ts';

type Rewards = NonNullable<OpenArguments<'GET_REWARDS'>[0]>;

/** Equal things become one entry. Heroes, and what has more to it than a count, stay as they are. */
export function addedUp(rewards: Rewards): Rewards {
  const counts = new Map<number, number>();
  // 0 marks an entry that is passed on unmerged.
  const idOf = (reward: Rewards[number]): number => {
    if (typeof reward === 'number') return 0;
    if ('itemId' in reward) return Object.keys(reward).length === 2 ? reward.itemId : 0;
    return reward[2] ? 0 : reward[0];
  };
  const countOf = (reward: Rewards[number]): number => {
    if (typeof reward === 'number') return 0;
    return 'itemId' in reward ? reward.count : (reward[1] ?? 0);
  };
  for (const reward of rewards) {
    const id = idOf(reward);
    if (id) counts.set(id, (counts.get(id) ?? 0) + countOf(reward));
  }
  return rewards.flatMap(reward => {
    const id = idOf(reward);
    if (!id) return [reward];
    const count = counts.get(id);
    // Of [7, 2] and [7, 3] the first becomes [7, 5]; the second then finds no sum and drops out.
    counts.delete(id);
    return count === undefined ? [] : [[id, count] as const];
  });
}

/** Rewards whose window has to wait, since another one is being looked at. What they share is told in one list. */
import type { OpenArguments } from '../GameViewer.ts';

type Opening = OpenArguments<'GET_REWARDS'>;
type Rewards = NonNullable<Opening[0]>;

/** It says no more than what was found. */
const isPlain = (opening: Opening): boolean => !opening.slice(1).some(Boolean);

export class WaitingRewards {
  private openings: Opening[] = [];

  add(opening: Opening): void {
    const last = this.openings.at(-1);
    if (!last || !isPlain(last) || !isPlain(opening)) this.openings.push(opening);
    else this.openings.splice(-1, 1, [addedUp([...(last[0] ?? []), ...(opening[0] ?? [])])]);
  }

  get isEmpty(): boolean {
    return this.openings.length === 0;
  }

  /** The one that has waited longest. */
  take(): Opening | undefined {
    return this.openings.shift();
  }

  clear(): void {
    this.openings = [];
  }
}

/** Equal things become one entry. Heroes, and what has more to it than a count, stay as they are. */
export function addedUp(rewards: Rewards): Rewards {
  const counts = new Map<number, number>();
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
    counts.delete(id);
    return count === undefined ? [] : [[id, count] as const];
  });
}

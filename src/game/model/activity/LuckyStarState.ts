/** The lucky star. */
import { Family } from '#core/base/Family';
import type { RunningActivity } from './RunningActivity.ts';

/**
 * `luckyStar` starts as null, so its tickets need a check first; both reward checks answer false
 * whatever it holds.
 */
export class LuckyStarState extends Family {
  /** Draws take tickets, item 3001001. */
  luckyStar: (RunningActivity & { tickets: number }) | null = null;

  hasLuckyStarTaskReward(): boolean {
    return false;
  }

  hasLuckyStarRechargeReward(): boolean {
    return false;
  }
}

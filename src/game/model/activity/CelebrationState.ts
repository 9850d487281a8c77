/** The celebration: eggs, tasks, recharges. */
import { Family } from '#core/base/Family';
import type { RunningActivity } from './RunningActivity.ts';

interface Celebration extends RunningActivity {
  eggsLeft: number;
  /** The items of `ActivityConst.CELEBRATION_ITEM`. */
  hammers: number;
  coins: number;
}

/**
 * The five checks answer false without reading `celebration`, so eggs left or hammers in hand do
 * not change them.
 */
export class CelebrationState extends Family {
  /**
   * Null until one is set, so readers must check before they take its counts.
   */
  celebration: Celebration | null = null;

  hasCelebrationLevelUp(): boolean {
    return false;
  }

  hasCelebrationRechargeReward(): boolean {
    return false;
  }

  hasCelebrationEggs(): boolean {
    return false;
  }

  hasCelebrationLoginReward(): boolean {
    return false;
  }

  hasCelebrationTaskReward(): boolean {
    return false;
  }
}

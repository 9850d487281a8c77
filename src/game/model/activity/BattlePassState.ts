/** The battle passes and their tasks. */
import { Family } from '#core/base/Family';
import type { RunningActivity } from './RunningActivity.ts';

/**
 * Both reward checks are constant: they answer false without reading `battlePasses`, so filling
 * the list changes neither.
 */
export class BattlePassState extends Family {
  battlePasses: RunningActivity[] = [];

  hasBattlePassReward(): boolean {
    return false;
  }

  hasBattlePassTaskReward(): boolean {
    return false;
  }
}

/** What a player gets for coming to a level of the line-up tower. */
import { carbonCtrl } from '#core/features';
import type { LineupGoal } from '#game/model/fuben/LineupTowerState';
import { claimState } from '../../common/rows/claims.ts';
import { type RewardRecord, RewardRow } from '../../common/rows/RewardRow.ts';

/**
 * Turns a goal into the record that RewardRow draws and sends the claim for it. The button state
 * comes from claimState, given whether the level is reached and the reward taken.
 */
export class LineupTowerRewardItemRender extends RewardRow<LineupGoal> {
  /**
   * The level is enough as a key because a list holds the goals of one map.
   */
  static override keyOf({ level }: LineupGoal): unknown {
    return level;
  }

  protected describe({ level, rewards, isReached, isTaken }: LineupGoal): RewardRecord {
    return { title: `通关第${level}阵`, rewards, state: claimState(isReached, isTaken) };
  }

  protected claim({ map, level }: LineupGoal): void {
    carbonCtrl().claimLineupTowerReward(map, level);
  }
}

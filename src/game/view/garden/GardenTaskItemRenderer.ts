/** A task of one of the garden's maps. */

import { gardenCtrl } from '#core/features';
import { GardenConst } from '#data/const/GardenConst';
import type { GardenTask } from '#game/model/GardenModel';
import { claimState } from '../common/rows/claims.ts';
import { type RewardRecord, RewardRow } from '../common/rows/RewardRow.ts';

const { TASK_ACT, TASK_CLAIMED } = GardenConst;

export class GardenTaskItemRenderer extends RewardRow<GardenTask> {
  protected describe({ description, progress, rewards, state, target }: GardenTask): RewardRecord {
    return {
      title: description,
      rewards,
      progress: [Math.floor(progress), target],
      state: claimState(progress >= target, state === TASK_CLAIMED),
    };
  }

  protected claim({ id }: GardenTask): void {
    gardenCtrl().taskOp(TASK_ACT.CLAIM, id);
  }
}

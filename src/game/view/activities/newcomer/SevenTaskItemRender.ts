/** A task of one of the seven days. Those of later days can only be looked at. */
import { activities, activityCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ActivityConst } from '#data/const/ActivityConst';
import type { MainTask } from '#game/model/activity/newcomer/MainTaskState';
import { type RewardRecord, RewardRow } from '../../common/rows/RewardRow.ts';
import { taskReward } from '../taskReward.ts';

/**
 * Rows of the seven-day task list. Each task carries the day it belongs to, because the claim
 * request needs day and task id together. What a row shows comes from the shared reward helper,
 * and going to a task closes the window only if the jump reports success.
 */
export interface SevenDayTask extends MainTask {
  day: number;
}

export class SevenTaskItemRender extends RewardRow<SevenDayTask> {
  protected describe(task: SevenDayTask): RewardRecord {
    return taskReward(task);
  }

  protected claim({ day, taskId }: SevenDayTask): void {
    activityCtrl().claimSevenDayTask(day, ActivityConst.SEVEN_DAY_CLAIM.TASK, taskId);
  }

  protected override go({ taskId }: SevenDayTask): void {
    if (activities().jumpToTaskSource(taskId)) GameGlobal.viewer.close('SEVEN_TASK_UI');
  }
}

/** A task of an activity: its reward is claimed here, or the player goes to where it is done. */
import { activities, activityCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import type { TaskData } from '#game/model/activity/welfare/TaskData';
import { type RewardRecord, RewardRow } from '../../common/rows/RewardRow.ts';
import { taskReward } from '../taskReward.ts';

export class TaskItemRender extends RewardRow<TaskData> {
  protected describe(task: TaskData): RewardRecord {
    return taskReward(task, true);
  }

  protected claim({ activityId, taskId }: TaskData): void {
    activityCtrl().claimActivityTasks(activityId, [taskId]);
  }

  protected override go({ taskId }: TaskData): void {
    if (!activities().jumpToTaskSource(taskId)) return;
    for (const id of ['DAILY_TASK_UI', 'GOD_TRIAL_VIEW', 'GOD_TRIAL_MAIN_VIEW'] as const) {
      GameGlobal.viewer.close(id, true);
    }
  }
}

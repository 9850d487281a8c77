/** A task of an activity: its reward is claimed here, or the player goes to where it is done. */
import { activityCtrl, jumpCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { type TaskData, taskRewards, taskRow } from '#game/model/activity/welfare/TaskData';
import { taskClaimState } from '../../common/rows/claims.ts';
import { type RewardRecord, RewardRow } from '../../common/rows/RewardRow.ts';

export class TaskItemRender extends RewardRow<TaskData> {
  protected describe(task: TaskData): RewardRecord {
    const { target = 1, text = '' } = taskRow(task) ?? {};
    return {
      title: text,
      rewards: taskRewards(task),
      state: taskClaimState(task.taskState),
      progress: [Math.min(task.taskProgress, target), target],
    };
  }

  protected claim({ activityId, taskId }: TaskData): void {
    activityCtrl().claimActivityTasks(activityId, [taskId]);
  }

  protected override go(task: TaskData): void {
    const row = taskRow(task);
    if (row && !jumpCtrl().leadToSystem(row.jump, undefined, row.parts)) return;
    for (const id of ['DAILY_TASK_UI', 'GOD_TRIAL_VIEW', 'GOD_TRIAL_MAIN_VIEW'] as const) {
      GameGlobal.viewer.close(id, true);
    }
  }
}

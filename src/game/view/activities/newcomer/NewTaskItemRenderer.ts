/** A task of the main line: its reward is taken here, or the player is led to where it is done. */
import { activityCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import type { MainTask } from '#game/model/activity/newcomer/MainTaskState';
import { shownProgress, taskRewards, taskRow } from '#game/model/activity/welfare/TaskData';
import { taskClaimState } from '../../common/rows/claims.ts';
import { type RewardRecord, RewardRow } from '../../common/rows/RewardRow.ts';

export class NewTaskItemRenderer extends RewardRow<MainTask> {
  protected describe(task: MainTask): RewardRecord {
    const row = taskRow(task);
    return {
      title: row?.text ?? '',
      rewards: taskRewards(task),
      state: taskClaimState(task.taskState),
      ...(row && { progress: shownProgress(row, task.taskProgress) }),
    };
  }

  protected claim(task: MainTask): void {
    activityCtrl().claimTasks([task.taskId], taskRow(task)?.taskType ?? 0);
  }

  protected override go(task: MainTask): void {
    const { viewer } = GameGlobal;
    if (viewer.getView('BATTLE_UI')?.leadToTask(task.taskId)) viewer.close('NEW_TASK_UI');
  }
}

/** A task of one of the seven days. Those of later days can only be looked at. */
import { activities, activityCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import type { MainTask } from '#game/model/activity/newcomer/MainTaskState';
import { shownProgress, taskRewards, taskRow } from '#game/model/activity/welfare/TaskData';
import { taskClaimState } from '../../common/rows/claims.ts';
import { type RewardRecord, RewardRow } from '../../common/rows/RewardRow.ts';

export interface SevenDayTask extends MainTask {
  day: number;
}

export class SevenTaskItemRender extends RewardRow<SevenDayTask> {
  protected describe(task: SevenDayTask): RewardRecord {
    const row = taskRow(task);
    return {
      title: row?.text ?? '',
      rewards: taskRewards(task),
      state: taskClaimState(task.taskState),
      ...(row && { progress: shownProgress(row, task.taskProgress) }),
    };
  }

  protected claim({ day, taskId }: SevenDayTask): void {
    activityCtrl().claimSevenDayTask(day, taskId);
  }

  protected override go({ taskId }: SevenDayTask): void {
    if (activities().jumpToTaskSource(taskId)) GameGlobal.viewer.close('SEVEN_TASK_UI');
  }
}

/** A task of the main line: its reward is taken here, or the player is led to where it is done. */
import { activityCtrl, jumpCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import type { MainTask } from '#game/model/activity/newcomer/MainTaskState';
import { shownProgress, taskRewards, taskRow } from '#game/model/activity/welfare/TaskData';
import { taskClaimState } from '../../common/rows/claims.ts';
import { type RewardRecord, RewardRow } from '../../common/rows/RewardRow.ts';
import { isGuidedTask } from '../../main/TabGuide.ts';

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
    if (!leadTo(task)) return;
    viewer.getView('MAIN_BOTTOM_UI')?.showTaskPointer();
    viewer.close('NEW_TASK_UI');
  }
}

/** Some tasks are shown step by step, from the tab on which they begin. False when the player cannot go there yet. */
function leadTo(task: MainTask): boolean {
  const row = taskRow(task);
  if (!row) return false;
  if (isGuidedTask(task.taskId)) {
    if (!jumpCtrl().canJumpToSystem(row.jump)) return false;
    jumpCtrl().beginTask(task.taskId);
    return true;
  }
  return GameGlobal.viewer.getView('BATTLE_UI')?.leadToTask(task.taskId) ?? false;
}

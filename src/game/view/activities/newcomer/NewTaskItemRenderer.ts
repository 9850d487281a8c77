/** A task of the main line: its reward is taken here, or the player is led to where it is done. */
import { activityCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { barrierToTask } from '#game/ctrl/jump/barrierToTask';
import type { MainTask } from '#game/model/activity/newcomer/MainTaskState';
import { taskRow } from '#game/model/activity/welfare/TaskData';
import { type RewardRecord, RewardRow } from '../../common/rows/RewardRow.ts';
import { taskReward } from '../taskReward.ts';

export class NewTaskItemRenderer extends RewardRow<MainTask> {
  protected describe(task: MainTask): RewardRecord {
    return { ...taskReward(task), barrier: barrierToTask(task.taskId) };
  }

  protected claim(task: MainTask): void {
    activityCtrl().claimTasks([task.taskId], taskRow(task)?.taskType ?? 0);
  }

  /** Whoever has to wait is led to what makes stronger. */
  protected override go(task: MainTask): void {
    const { viewer } = GameGlobal;
    if (viewer.getView('BATTLE_UI')?.leadToTask(task.taskId)) viewer.close('NEW_TASK_UI');
  }
}

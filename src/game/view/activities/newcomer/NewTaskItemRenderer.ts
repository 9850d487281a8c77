/** A task of the main line: its reward is taken here, or the player is led to where it is done. */
import { activityCtrl, jumpCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { barrierToTask } from '#game/ctrl/jump/barrierToTask';
import type { MainTask } from '#game/model/activity/newcomer/MainTaskState';
import { taskRow } from '#game/model/activity/welfare/TaskData';
import { offering } from '#game/model/common/Barrier';
import { type RewardRecord, RewardRow } from '../../common/rows/RewardRow.ts';
import { taskReward } from '../taskReward.ts';

export class NewTaskItemRenderer extends RewardRow<MainTask> {
  protected describe(task: MainTask): RewardRecord {
    const barrier = barrierToTask(task.taskId);
    // What is lacking is found in its own window; whoever waits for something else is led to what makes stronger.
    const led = offering(barrier, () =>
      barrier?.item ? jumpCtrl().leadToLack(task.taskId, barrier) : this.go(task),
    );
    return { ...taskReward(task), barrier: led };
  }

  protected claim(task: MainTask): void {
    activityCtrl().claimTasks([task.taskId], taskRow(task)?.taskType ?? 0);
  }

  protected override go(task: MainTask): void {
    const { viewer } = GameGlobal;
    if (viewer.getView('BATTLE_UI')?.leadToTask(task.taskId)) viewer.close('NEW_TASK_UI');
  }
}

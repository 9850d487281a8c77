/** Tasks with a target: they follow each other within their group, and the player works on one of each. */
import { Family } from '#core/base/Family';
import { ActivityConst } from '#core/const/ActivityConst';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import type { Reply } from '../Reply.ts';

const { TASK_COMPLETE, TASK_NEXT, TASK_REWARD_GETTED } = ActivityConst.TASK_STATE;

export type TargetTask = Reply<'SC_TASK_DATA_UPDATE'>['tasks'][number];

const groupOf = (task: number) => ConfigUtil.getRow('TASK_FIG', task)?.group;

export class TargetTaskState extends Family {
  targetTasks: TargetTask[] = [];

  hasTargetTaskReward(): boolean {
    return this.targetTasks.some(({ taskState }) => taskState === TASK_COMPLETE);
  }

  /** Those before it are done, those after it are still to come. */
  updateTargetTask({ startTime, taskId, taskProgress, taskState }: TargetTask): void {
    const group = groupOf(taskId);
    if (group === undefined) return;
    for (const task of this.targetTasks) {
      if (groupOf(task.taskId) !== group) continue;
      task.taskProgress = taskProgress;
      if (task.taskId === taskId) {
        task.taskState = taskState;
        task.startTime = startTime;
      } else task.taskState = task.taskId < taskId ? TASK_REWARD_GETTED : TASK_NEXT;
    }
  }
}

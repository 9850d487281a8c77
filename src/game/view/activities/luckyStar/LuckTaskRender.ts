/** A task that brings tickets. */
import { activityCtrl } from '#core/features';
import type { LuckyStarTaskState } from '#game/model/activity/events/LuckyStarState';
import { taskRow } from '#game/model/activity/welfare/TaskData';
import { type EventTask, EventTaskRow } from '../EventTaskRow.ts';

/**
 * Fits a lucky star task to the common task row: `read` hands over its progress and state under
 * the names used there, and `claim` sends the task's type, or 0 if it has no row, with its id.
 */
export class LuckTaskRender extends EventTaskRow<LuckyStarTaskState> {
  protected readonly windows = ['LUCKY_TASK_VIEW', 'LUCKY_STAR'] as const;

  protected read({ progress, state, taskId }: LuckyStarTaskState): EventTask {
    return { taskId, taskProgress: progress, taskState: state };
  }

  protected claim(task: LuckyStarTaskState): void {
    activityCtrl().claimLuckyTask(taskRow(task)?.taskType ?? 0, task.taskId);
  }
}

/** A task of the celebration. */
import { activityCtrl } from '#core/features';
import type { CelebrationTask } from '#game/model/activity/events/CelebrationState';
import { type EventTask, EventTaskRow } from '../EventTaskRow.ts';

/**
 * Feeds a celebration task to the shared task row: `read` lays `isOverdue` over the task's data as
 * `isMissed`, and `claim` asks for the reward by the task's id alone.
 */
export class CelebrationTaskItemRender extends EventTaskRow<CelebrationTask> {
  protected readonly windows = ['CELEBRATION_MAIN_VIEW'] as const;

  protected read({ data, isOverdue }: CelebrationTask): EventTask {
    return { ...data, isMissed: isOverdue };
  }

  protected claim({ data }: CelebrationTask): void {
    activityCtrl().claimCelebrationTask(data.taskId);
  }
}

/** A task of the pray altar. */
import type { ViewId } from '#core/const/ViewConst';
import { activityCtrl } from '#core/features';
import type { PrayAltarTaskState } from '#game/model/activity/events/PrayAltarState';
import { type EventTask, EventTaskRow } from '../EventTaskRow.ts';

/**
 * Hands task state to the shared event row and sends its claims by task id; a missing expired flag
 * counts as false, and the row gets it under the name isMissed.
 */
export class PrayAltarTaskItemRenderer extends EventTaskRow<PrayAltarTaskState> {
  protected readonly windows: readonly ViewId[] = ['PRAY_ALTAR_TASK_VIEW', 'PRAY_ALTAR_MAIN_VIEW'];

  protected read({ expired = false, ...task }: PrayAltarTaskState): EventTask {
    return { ...task, isMissed: expired };
  }

  protected claim({ taskId }: PrayAltarTaskState): void {
    activityCtrl().claimPrayAltarTask(taskId);
  }
}

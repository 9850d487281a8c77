/** A task of the pray altar. Some are worth nothing once their day is over. */
import { activityCtrl, jumpCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import type { PrayAltarTaskState } from '#game/model/activity/events/PrayAltarState';
import { taskRewards, taskRow } from '#game/model/activity/welfare/TaskData';
import { taskClaimState } from '../../common/rows/claims.ts';
import { type RewardRecord, RewardRow } from '../../common/rows/RewardRow.ts';

export class PrayAltarTaskItemRenderer extends RewardRow<PrayAltarTaskState> {
  /** They make room for the place to which a task leads. */
  protected readonly windows: readonly (
    | 'PRAY_ALTAR_MAIN_VIEW'
    | 'PRAY_ALTAR_ROBBERS_VIEW'
    | 'PRAY_ALTAR_GET_ROBBERS_VIEW'
    | 'PRAY_ALTAR_TASK_VIEW'
  )[] = ['PRAY_ALTAR_TASK_VIEW', 'PRAY_ALTAR_MAIN_VIEW'];

  protected describe(task: PrayAltarTaskState): RewardRecord {
    const { target = 1, text = '' } = taskRow(task) ?? {};
    return {
      title: text,
      rewards: taskRewards(task),
      state: task.expired ? 'open' : taskClaimState(task.taskState),
      progress: [task.taskProgress, target],
      leads: !task.expired,
    };
  }

  protected override onData(): void {
    super.onData();
    this.openLbl.text = this.data.expired ? getText('OUT_DATE') : getText('NOT_REACHED');
  }

  protected claim({ taskId }: PrayAltarTaskState): void {
    activityCtrl().claimPrayAltarTask(taskId);
  }

  protected override go(task: PrayAltarTaskState): void {
    const row = taskRow(task);
    if (!row || !jumpCtrl().leadToSystem(row.jump, undefined, row.parts)) return;
    for (const window of this.windows) GameGlobal.viewer.close(window, true);
  }
}

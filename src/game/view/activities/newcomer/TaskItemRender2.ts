/** A long-running aim, with the one that follows it. */

import { activityCtrl } from '#core/features';
import { getText } from '#core/getText';
import { ActivityConst } from '#data/const/ActivityConst';
import type { TargetTask } from '#game/model/activity/newcomer/TargetTaskState';
import { shownProgress, taskRewards, taskRow } from '#game/model/activity/welfare/TaskData';
import { taskClaimState } from '../../common/rows/claims.ts';
import { type RewardRecord, RewardRow } from '../../common/rows/RewardRow.ts';

/**
 * A row for one long-running aim. describe puts title and text into one label in two styles and
 * adds rewards, claim state and progress, while onData sets the label that tells whether the aim
 * has begun.
 */
const { TASK_KIND, TASK_STATE } = ActivityConst;
const DESCRIPTION = { textColor: 0x7a5a3a, size: 22, bold: false };

export class TaskItemRender2 extends RewardRow<TargetTask> {
  protected override onData(): void {
    super.onData();
    this.openLbl.text = this.data.taskState === TASK_STATE.TASK_NEXT ? '未开始' : getText('IN_PROGRESS');
  }

  protected describe(task: TargetTask): RewardRecord {
    const row = taskRow(task);
    // Without a config row the texts are empty and progress is left out, since it is worked out
    // from that row.
    return {
      title: [{ text: row?.title ?? '' }, { text: `  ${row?.text ?? ''}`, style: DESCRIPTION }],
      rewards: taskRewards(task),
      state: taskClaimState(task.taskState),
      ...(row && { progress: shownProgress(row, task.taskProgress, true) }),
    };
  }

  protected claim({ taskId }: TargetTask): void {
    // The same request as for claiming all at once, here with a list of one.
    activityCtrl().claimTasks([taskId], TASK_KIND.ACHIEVE_TASK);
  }
}

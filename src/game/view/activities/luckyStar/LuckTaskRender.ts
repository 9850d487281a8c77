/** A task that brings tickets. */
import { activityCtrl, jumpCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import type { LuckyStarTaskState } from '#game/model/activity/events/LuckyStarState';
import { taskRewards, taskRow } from '#game/model/activity/welfare/TaskData';
import { taskClaimState } from '../../common/rows/claims.ts';
import { type RewardRecord, RewardRow } from '../../common/rows/RewardRow.ts';

export class LuckTaskRender extends RewardRow<LuckyStarTaskState> {
  protected describe(task: LuckyStarTaskState): RewardRecord {
    const { target = 1, text = '' } = taskRow(task) ?? {};
    return {
      title: text,
      rewards: taskRewards(task),
      state: taskClaimState(task.state),
      progress: [task.progress, target],
    };
  }

  protected claim(task: LuckyStarTaskState): void {
    activityCtrl().claimLuckyTask(taskRow(task)?.taskType ?? 0, task.taskId);
  }

  protected override go(task: LuckyStarTaskState): void {
    const row = taskRow(task);
    if (!row || !jumpCtrl().leadToSystem(row.jump, undefined, row.parts)) return;
    GameGlobal.viewer.close('LUCKY_TASK_VIEW', true);
    GameGlobal.viewer.close('LUCKY_STAR', true);
  }
}

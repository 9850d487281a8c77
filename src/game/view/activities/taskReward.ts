/** A task as its row shows it: what it asks for and brings, how far it is, and whether there is a way to it yet. */
import { jumpCtrl } from '#core/features';
import { shownProgress, taskRewards, taskRow } from '#game/model/activity/welfare/TaskData';
import { taskClaimState } from '../common/rows/claims.ts';
import type { RewardRecord } from '../common/rows/RewardRow.ts';

export interface TaskRecord {
  readonly taskId: number;
  readonly taskProgress: number;
  readonly taskState: number;
}

export function taskReward(task: TaskRecord, goesBeyond?: boolean): RewardRecord {
  const row = taskRow(task);
  return {
    title: row?.text ?? '',
    rewards: taskRewards(task),
    state: taskClaimState(task.taskState),
    ...(row && {
      progress: shownProgress(row, task.taskProgress, goesBeyond),
      leads: row.jump !== undefined,
      barrier: row.jump && jumpCtrl().barrierTo(row.jump),
    }),
  };
}

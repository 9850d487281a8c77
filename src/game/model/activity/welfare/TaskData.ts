/** A task of an activity, or one with a target. */

import { ConfigUtil } from '#core/utils/ConfigUtil';
import { ActivityConst } from '#data/const/ActivityConst';
import type { ItemCount, RowOf } from '#data/tables/Tables';
import type { Reply } from '../../Reply.ts';

const { ARENA, STAGE } = ActivityConst.TASK_COUNT;
/** The kind of event tasks that end with their day. */
const OF_THE_DAY = 46;

type TaskRecord = Reply<'SC_ACT_TASK_DATA'>['tasks'][number];

export interface TaskData extends TaskRecord {
  /** 0 for tasks with a target. */
  activityId: number;
}

export const taskRow = ({ taskId }: { taskId: number }): RowOf<'TASK_FIG'> | undefined =>
  ConfigUtil.getRow('TASK_FIG', taskId);

export const taskRewards = (task: { taskId: number }): readonly ItemCount[] =>
  ConfigUtil.getReward(taskRow(task)?.rewardId ?? 0)?.rewards ?? [];

/** Whether the day of an event's task is over, and nothing is given for it any more. */
export const isMissed = (
  task: { readonly taskId: number; readonly day: number; readonly taskState: number },
  today: number,
): boolean =>
  taskRow(task)?.taskType === OF_THE_DAY &&
  task.day < today &&
  task.taskState !== ActivityConst.TASK_STATE.TASK_REWARD_GETTED;

/**
 * As players count: a stage is won once the next one is fought for, and a place is reached or not. Some lists also tell what
 * goes beyond the target.
 */
export function shownProgress(
  { counts, target }: Pick<RowOf<'TASK_FIG'>, 'counts' | 'target'>,
  progress: number,
  goesBeyond = false,
): readonly [now: number, needed: number] {
  if (counts === ARENA) return [progress < target ? 1 : 0, 1];
  const ahead = counts === STAGE ? 1 : 0;
  return [Math.max(0, (goesBeyond ? progress : Math.min(progress, target)) - ahead), target - ahead];
}

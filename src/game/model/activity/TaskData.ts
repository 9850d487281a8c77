/** A task of an activity, or one with a target. */
import { ConfigUtil } from '#core/utils/ConfigUtil';
import type { ItemCount, RowOf } from '#data/tables/Tables';
import type { Reply } from '../Reply.ts';

type TaskRecord = Reply<'SC_ACT_TASK_DATA'>['tasks'][number];

export interface TaskData extends TaskRecord {
  /** 0 for tasks with a target. */
  activityId: number;
}

export const taskRow = ({ taskId }: { taskId: number }): RowOf<'TASK_FIG'> | undefined =>
  ConfigUtil.getRow('TASK_FIG', taskId);

export const taskRewards = (task: { taskId: number }): readonly ItemCount[] =>
  ConfigUtil.getReward(taskRow(task)?.rewardId ?? 0)?.rewards ?? [];

/** A task of an event. Some are worth nothing once their day is over. */
import type { ViewId } from '#core/const/ViewConst';
import { jumpCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { taskRewards, taskRow } from '#game/model/activity/welfare/TaskData';
import { taskClaimState } from '../common/rows/claims.ts';
import { type RewardRecord, RewardRow } from '../common/rows/RewardRow.ts';

export interface EventTask {
  readonly taskId: number;
  readonly taskProgress: number;
  readonly taskState: number;
  readonly isMissed?: boolean;
}

export abstract class EventTaskRow<Task> extends RewardRow<Task> {
  /** They make room for the place to which a task leads. */
  protected abstract readonly windows: readonly ViewId[];

  protected abstract read(task: Task): EventTask;

  protected describe(record: Task): RewardRecord {
    const task = this.read(record);
    const { target = 1, text = '' } = taskRow(task) ?? {};
    return {
      title: text,
      rewards: taskRewards(task),
      state: task.isMissed ? 'open' : taskClaimState(task.taskState),
      progress: [task.taskProgress, target],
      ...(task.isMissed && { locked: getText('OUT_DATE') }),
    };
  }

  protected override go(record: Task): void {
    const row = taskRow(this.read(record));
    if (!row || !jumpCtrl().leadToSystem(row.jump, undefined, row.parts)) return;
    for (const window of this.windows) GameGlobal.viewer.close(window, true);
  }
}

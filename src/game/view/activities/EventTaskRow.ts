/** A task of an event. Some are worth nothing once their day is over. */
import type { ViewId } from '#core/const/ViewConst';
import { activities } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { type RewardRecord, RewardRow } from '../common/rows/RewardRow.ts';
import { type TaskRecord, taskReward } from './taskReward.ts';

export interface EventTask extends TaskRecord {
  readonly isMissed?: boolean;
}

export abstract class EventTaskRow<Task> extends RewardRow<Task> {
  /** They make room for the place to which a task leads. */
  protected abstract readonly windows: readonly ViewId[];

  protected abstract read(task: Task): EventTask;

  protected describe(record: Task): RewardRecord {
    const task = this.read(record);
    return { ...taskReward(task), ...(task.isMissed && { state: 'open', asleep: getText('OUT_DATE') }) };
  }

  protected override go(record: Task): void {
    if (!activities().jumpToTaskSource(this.read(record).taskId)) return;
    for (const window of this.windows) GameGlobal.viewer.close(window, true);
  }
}

/** How far the player has come in the search for relics. */

import { ConfigUtil } from '#core/utils/ConfigUtil';
import { ActivityConst } from '#data/const/ActivityConst';
import type { Seconds } from '#data/const/time';
import type { Reply } from '../../Reply.ts';
import { BaseActivityData } from '../BaseActivityData.ts';

type RelicSearchRecord = Reply<'SC_YJTB_ROLE_INFO'>['searches'][number];
export type RelicTaskState = RelicSearchRecord['personalTasks'][number];

/** Kinds of rows in the table of challenges; all others are tasks of the guild. */
export const RELIC_ROW = { OWN: 1, STAGE: 3 } as const;

export class RelicSearchData extends BaseActivityData implements RelicSearchRecord {
  actId = 0;
  /** What a floor costs. */
  tickets = 0;
  /** Floors dug so far. */
  depth = 0;
  /** Floors since the last great prize: 0 right after it. */
  prizeCounter = 0;
  coins = 0;
  /** In seconds; 0 once it is over. */
  endTime: Seconds = 0;
  /** From 1; one more than there are stages when all are done. */
  challengeStage = 0;
  /** Those of the current stage. */
  personalTasks: RelicTaskState[] = [];
  guildTasks: RelicTaskState[] = [];

  applyServerRecord(record: RelicSearchRecord | null): void {
    if (record) Object.assign(this, record);
  }

  /** What was reached stays so. */
  markReachedTasks(tasks: readonly RelicTaskState[]): void {
    for (const task of tasks) {
      const target = ConfigUtil.getRow('RELIC_SEARCH_TASK_FIG', task.taskId)?.target ?? 0;
      if (task.progress >= target && task.state !== ActivityConst.RELIC_STATE.TAKEN)
        task.state = ActivityConst.RELIC_STATE.REACHED;
    }
  }

  hasClaimableTask(tasks: readonly RelicTaskState[]): boolean {
    return this.endTime !== 0 && tasks.some(({ state }) => state === ActivityConst.RELIC_STATE.REACHED);
  }

  /** The current stage can be handed in. */
  isAllDone(): boolean {
    const taken = this.personalTasks.filter(({ state }) => state === ActivityConst.RELIC_STATE.TAKEN);
    return this.challengeStage <= this.stageCount && taken.length >= this.personalTasks.length;
  }

  get stageCount(): number {
    return Object.values(ConfigUtil.getTable('RELIC_SEARCH_TASK_FIG') ?? {}).filter(
      ({ activity, kind }) => activity === this.actId && kind === RELIC_ROW.STAGE,
    ).length;
  }
}

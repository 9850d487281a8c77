/** Something to do against the devils. */

import { arena, arenaCtrl } from '#core/features';
import { ON_PAPER } from '#data/const/colours';
import { ServerConst } from '#data/const/ServerConst';
import type { RowOf } from '#data/tables/Tables';
import type { ClaimState } from '#game/view/common/rows/claims';
import { type RewardRecord, RewardRow } from '#game/view/common/rows/RewardRow';

/**
 * One row of the task table with its key as a number, joined with the state that the player's
 * flags give it.
 */
export interface DevilTask {
  readonly id: number;
  readonly row: RowOf<'XUKONG_TASK_FIG'>;
  readonly state: ClaimState;
}

/**
 * The kind of the tasks that a player does alone, which fill the first tab of the task window.
 */
const OWN = 1;

export class DevilComesTaskRender extends RewardRow<DevilTask> {
  protected override readonly answer = ServerConst.MESSAGE_ID.SC_DEVIL_COMES_DATAS;

  protected describe({ row, state }: DevilTask): RewardRecord {
    // One progress serves all the player's own tasks; they differ by target. With 12 done, a
    // target of 10 shows 12/10 in the colour for enough, and a target of 20 shows 12/20 in the one
    // for short.
    const done = arena().devilComesInfo?.taskProgress ?? 0;
    const textColor = done >= row.target ? ON_PAPER.enough : ON_PAPER.short;
    const count = { text: `（已完成${done}/${row.target}）`, style: { textColor } };
    // What all do together is not counted for the player.
    return { title: [{ text: row.text }, ...(row.kind === OWN ? [count] : [])], rewards: row.rewards, state };
  }

  /**
   * The id is sent together with its kind, which tells the player's own tasks from the common
   * ones.
   */
  protected claim({ id, row: { kind } }: DevilTask): void {
    arenaCtrl().requestDevilTaskReward(kind, id);
  }
}

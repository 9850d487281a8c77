/** Something to do against the devils. */

import { arena, arenaCtrl } from '#core/features';
import { ServerConst } from '#data/const/ServerConst';
import type { RowOf } from '#data/tables/Tables';
import type { ClaimState } from '#game/view/common/rows/claims';
import { type RewardRecord, RewardRow } from '#game/view/common/rows/RewardRow';

export interface DevilTask {
  readonly id: number;
  readonly row: RowOf<'XUKONG_TASK_FIG'>;
  readonly state: ClaimState;
}

const OWN = 1;

export class DevilComesTaskRender extends RewardRow<DevilTask> {
  protected override readonly answer = ServerConst.MESSAGE_ID.SC_DEVIL_COMES_DATAS;

  protected describe({ row, state }: DevilTask): RewardRecord {
    const done = arena().devilComesInfo?.taskProgress ?? 0;
    return {
      title: row.text,
      rewards: row.rewards,
      state,
      // What all do together is not counted for the player.
      ...(row.kind === OWN && { progress: [Math.min(done, row.target), row.target] as const }),
    };
  }

  protected claim({ id, row: { kind } }: DevilTask): void {
    arenaCtrl().requestDevilTaskReward(kind, id);
  }
}

/** Something to do in the invasion, and what it brings. */

import { arenaCtrl } from '#core/features';
import { ServerConst } from '#data/const/ServerConst';
import type { ItemCount } from '#data/tables/Tables';
import type { ClaimState } from '#game/view/common/rows/claims';
import { type RewardRecord, RewardRow } from '#game/view/common/rows/RewardRow';

/**
 * Shows one task as a reward row and sends the claim for it. The record keeps the short field
 * names used by the task list; describe turns them into those the row expects, and claim passes on
 * the id alone.
 */
export interface AlienTask {
  readonly id: number;
  readonly des: string;
  readonly num: number;
  readonly reward: readonly ItemCount[];
  readonly statu: ClaimState;
}

export class AlienInvasionTaskRender extends RewardRow<AlienTask> {
  protected override readonly answer = ServerConst.MESSAGE_ID.SC_ALIEN_TASK_INFO;

  protected describe({ des: title, reward: rewards, statu: state }: AlienTask): RewardRecord {
    return { title, rewards, state };
  }

  protected claim({ id }: AlienTask): void {
    // Nothing is changed here when the claim is sent; the row's state is whatever its record says.
    arenaCtrl().requestAlienTaskReward(id);
  }
}

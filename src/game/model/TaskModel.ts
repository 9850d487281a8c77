/** Which rewards along the campaign can be taken, and which were. */
import { BaseModel } from '#core/base/BaseModel';
import { carbon } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import type { Reply } from './Reply.ts';

export class TaskModel extends BaseModel {
  /** Rows of the rewards that the server has offered. */
  claimableIds: readonly number[] = [];
  /** Rows of the rewards that the player has taken. */
  claimedIds: readonly number[] = [];

  setTaskList({ claimable, claimed }: Reply<'SC_TASK_INFO'>): void {
    this.claimableIds = claimable.filter(id => !claimed.includes(id));
    this.claimedIds = claimed;
  }

  addCompleted({ ids }: Reply<'SC_TASK_CAN_GET_LIST_UPDATE'>): void {
    this.claimableIds = [...new Set([...this.claimableIds, ...ids])];
  }

  markClaimed({ id }: Reply<'SC_TASK_GETTED_LIST_UPDATE'>): void {
    this.claimableIds = this.claimableIds.filter(its => its !== id);
    this.claimedIds = [...new Set([...this.claimedIds, id])];
  }

  /** The last stage that the player has won; 0 for none. */
  get lastStage(): number {
    return Math.max(0, carbon().getCurrentStageId() - 1);
  }

  /** How many wait for the player. */
  get waiting(): number {
    const most = carbon().isStageCapLifted() ? Number.POSITIVE_INFINITY : carbon().getStageCap();
    return ConfigUtil.progressRewards().filter(
      ({ id, needNum }) =>
        !this.claimedIds.includes(Number(id)) && needNum <= this.lastStage && needNum <= most,
    ).length;
  }

  hasClaimable(): boolean {
    return this.waiting > 0;
  }
}

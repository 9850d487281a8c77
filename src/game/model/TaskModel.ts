/** Which rewards along the campaign can be taken, and which were. */
import { BaseModel } from '#core/base/BaseModel';

export class TaskModel extends BaseModel {
  /** Rows of the rewards that wait for the player, and of those that were taken. */
  claimableIds: readonly number[] = [];
  claimedIds: readonly number[] = [];

  hasClaimable(): boolean {
    return this.claimableIds.length > 0;
  }
}

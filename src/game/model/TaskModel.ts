/** Which rewards along the campaign can be taken, and which were. */
import { BaseModel } from '#core/base/BaseModel';

export class TaskModel extends BaseModel {
  /** Rows of the rewards that the player has taken. */
  claimedIds: readonly number[] = [];
}

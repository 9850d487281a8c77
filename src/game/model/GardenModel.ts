/** How far the player has come in the garden. */
import { BaseModel } from '#core/base/BaseModel';

export class GardenModel extends BaseModel {
  /** Item 40362. */
  powerAmount(): number {
    return 0;
  }

  /** Of its place on the map of the dungeons. */
  hasEntryRedDot(): boolean {
    return false;
  }
}

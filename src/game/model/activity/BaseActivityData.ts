/** An offer that the main screen shows for as long as it is open. */
import { BaseClass } from '#core/base/BaseClass';

export class BaseActivityData extends BaseClass {
  /** The player has not looked at the offer since the start of the game. No red dot asks for it yet. */
  unseen = true;

  setUnseen(unseen: boolean): void {
    this.unseen = unseen;
  }

  get hasUnseenRedDot(): boolean {
    return this.unseen;
  }

  /** Open offers count, whether or not something can be taken. */
  hasRedDot(): boolean {
    return true;
  }

  /** Something that was paid for waits to be taken. */
  hasClaimable(): boolean {
    return false;
  }
}

/** An offer that the main screen shows for as long as it is open. */
import { BaseClass } from '#core/base/BaseClass';

export class BaseActivityData extends BaseClass {
  /** Open offers count, whether or not something can be taken. */
  hasRedDot(): boolean {
    return true;
  }

  /** Something that was paid for waits to be taken. */
  hasClaimable(): boolean {
    return false;
  }
}

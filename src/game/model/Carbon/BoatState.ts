/** The boats that players send on their way and rob. */
import { Family } from '#core/base/Family';

export class BoatState extends Family {
  /** The player has not looked at the boats yet. */
  hubFlagB = true;

  hasBoatRedDot(): boolean {
    return false;
  }
}

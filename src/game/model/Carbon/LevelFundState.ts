/** The fund that pays with the player's levels. */
import { Family } from '#core/base/Family';

export class LevelFundState extends Family {
  isLevelFundsOpen(): boolean {
    return false;
  }

  hasLevelFundsRedDot(): boolean {
    return false;
  }

  /** When the offer ends, in milliseconds. */
  levelFundsTimeLeft(): number {
    return 0;
  }
}

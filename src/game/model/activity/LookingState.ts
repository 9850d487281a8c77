/** The looks that are won by looking for them. */
import { Family } from '#core/base/Family';

export class LookingState extends Family {
  hasLookingRedDot(): boolean {
    return false;
  }

  /** Rewards come due as time goes by: called every second. */
  refreshLookingRedDots(): boolean {
    return false;
  }
}

/** The relic sites that players search, occupy and rob. */
import { Family } from '#core/base/Family';

export class RelicState extends Family {
  relicOccupyBonus = 0;
  relicOccupyUsed = 0;
  relicAttacksUsed = 0;
  /** Seconds. */
  relicTimeStamp = 0;
  /** The kind of site that the last search has found; 0 for none. */
  relicSearchResult = 0;
  /** The player has not looked at the sites yet. */
  hubFlagA = true;

  hasRelicRedDot(): boolean {
    return false;
  }
}

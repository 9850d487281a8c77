/** The trial through which the player ascends to the universe. */
import { Family } from '#core/base/Family';
import { ConfigUtil } from '#core/utils/ConfigUtil';

export class AscensionState extends Family {
  /** 1 once the player has a place in the universe. */
  universeState = 0;
  /** The last level that was won. */
  universeLevel = 0;
  /** The next level follows by itself. */
  universeAutoNext = false;

  get universeLevelCount(): number {
    return Object.keys(ConfigUtil.getTable('IMMORTAL_FIG') ?? {}).length;
  }
}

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

  /** Of the questions that follow the last level. */
  universeAttrStep = 1;

  /** The questions are asked anew; what was reached stays. */
  resetUniverse(): void {
    this.universeAttrStep = 1;
  }

  get universeAttrSteps(): number {
    return Object.keys(ConfigUtil.getTable('IMMORTAREWARDL_FIG') ?? {}).length;
  }

  get universeLevelCount(): number {
    return Object.keys(ConfigUtil.getTable('IMMORTAL_FIG') ?? {}).length;
  }
}

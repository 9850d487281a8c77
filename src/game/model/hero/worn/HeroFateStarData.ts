/** A fate star that a hero wears, in one of six slots. */

import { items } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { PackageConst } from '#data/const/PackageConst';
import type { StepCost } from '#rules/growth/affordableSteps';
import { fateStarStepCost } from '#rules/growth/charmSteps';
import { LevelledCharm } from './LevelledCharm.ts';

export class HeroFateStarData extends LevelledCharm {
  protected readonly bagKind = PackageConst.BAG_KIND.TYPE_FATE_STAR;
  /**
   * `costOfLevels` picks this item and coins out of the summed costs, and lists 0 for one that is
   * not among them.
   */
  protected readonly material = 201_407;

  costsFor(playerLevel: number): StepCost {
    return fateStarStepCost(ConfigUtil.getRow, this.item.itemId, playerLevel);
  }

  /**
   * The cost comes from `costOf`, which goes by the player's own level and not by the fixed 1000
   * of `costOfLevels`.
   */
  canUpgrade(steps = 1): boolean {
    return items().paysFor(this.costOf(this.item.equipInfo.level), steps);
  }

  /**
   * A star of another type never counts, however good it is.
   */
  hasBetterInBag(): boolean {
    return items()
      .listFateStars([], undefined, false, true)
      .some(({ data }) => data.fateStarType === this.item.fateStarType && this.isWorseThan(data));
  }
}

/** A talisman that a hero wears, in one of four slots. */

import { heroes, items } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { HeroConst } from '#data/const/HeroConst';
import { PackageConst } from '#data/const/PackageConst';
import type { StepCost } from '#rules/growth/affordableSteps';
import { talismanStepCost } from '#rules/growth/charmSteps';
import { LevelledCharm } from './LevelledCharm.ts';

export class TalismanItemData extends LevelledCharm {
  protected readonly bagKind = PackageConst.BAG_KIND.TYPE_TALISMAN;
  protected readonly material = 201_406;

  costsFor(playerLevel: number): StepCost {
    return talismanStepCost(ConfigUtil.getRow, this.item.itemId, playerLevel);
  }

  canLevelUp(steps = 1): boolean {
    return items().paysFor(this.costOf(this.item.equipInfo.level), steps);
  }

  /** The talisman within it; 0 without one. */
  get fused(): number {
    return this.item.equipInfo.valueOfType(HeroConst.FORGE_OP.TALISMAN_INLAY);
  }

  /** Whether it can take in another one. */
  canFuse(): boolean {
    if (!this.item.isAboveQuality6()) return false;
    return this.fused === 0 && heroes().getTalismanFeedList().length > 0;
  }

  /** Nobody wears two of a type, so other types than the hero's own count. */
  hasBetterInBag(hero?: { lineupPosition: number }): boolean {
    const types = hero ? heroes().getWornTalismanTypes(hero.lineupPosition) : [];
    return items()
      .unwornTalismans(types)
      .some(({ data }) => this.isWorseThan(data));
  }
}

/** A talisman that a hero wears, in one of four slots. */

import { heroes, items, player } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { HeroConst } from '#data/const/HeroConst';
import { PackageConst } from '#data/const/PackageConst';
import type { StepCost } from '#rules/growth/affordableSteps';
import { talismanStepCost } from '#rules/growth/charmSteps';
import { WornCharm } from './WornCharm.ts';

export class TalismanItemData extends WornCharm {
  protected readonly bagKind = PackageConst.BAG_KIND.TYPE_TALISMAN;

  /** No talisman outgrows the player. */
  get costOf(): StepCost {
    return this.costsFor(player().level);
  }

  /** As for a player of that level. */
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
      .listTalismanCandidates(types, null, undefined, true, false, true)
      .some(({ data }) => this.isWorseThan(data));
  }
}

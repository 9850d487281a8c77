/** A fate star that a hero wears, in one of six slots. */
import { PackageConst } from '#core/const/PackageConst';
import { items, player } from '#core/features';
import { WornCharm } from './WornCharm.ts';

export class HeroFateStarData extends WornCharm {
  protected readonly bagKind = PackageConst.BAG_KIND.TYPE_FATE_STAR;

  /**
   * Item and resource must both suffice, and having exactly the price is enough. At the highest
   * level neither is looked at.
   */
  canUpgrade(): boolean {
    const { isMaxLevel, nextCostItemId, nextCostCount, nextCostCount2 } = this.item;
    return (
      !isMaxLevel &&
      items().getItemCount(nextCostItemId) >= nextCostCount &&
      player().resource1002 >= nextCostCount2
    );
  }

  /**
   * Only a star of the same type counts, and its quality must be strictly higher: an equal one is
   * no improvement.
   */
  hasBetterInBag(): boolean {
    const { fateStarType, quality } = this.item;
    return items()
      .listFateStars([], undefined, true)
      .some(({ data }) => data.fateStarType === fateStarType && data.quality > quality);
  }
}

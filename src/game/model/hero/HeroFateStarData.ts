/** A fate star that a hero wears, in one of six slots. */
import { PackageConst } from '#core/const/PackageConst';
import { SystemConst } from '#core/const/SystemConst';
import { GameGlobal } from '#core/GameGlobal';
import { WornCharm } from './WornCharm.ts';

const { ITEM, PLAYER } = SystemConst.SYSTEM_ID;

export class HeroFateStarData extends WornCharm {
  protected readonly bagKind = PackageConst.BAG_KIND.TYPE_FATE_STAR;

  canUpgrade(): boolean {
    const { isMaxLevel, nextCostItemId, nextCostCount, nextCostCount2 } = this.item;
    const { system } = GameGlobal;
    return (
      !isMaxLevel &&
      system.getModel(ITEM).getItemCount(nextCostItemId) >= nextCostCount &&
      system.getModel(PLAYER).resource1002 >= nextCostCount2
    );
  }

  hasBetterInBag(): boolean {
    const { fateStarType, quality } = this.item;
    return GameGlobal.system
      .getModel(ITEM)
      .listFateStars([], undefined, true)
      .some(({ data }) => data.fateStarType === fateStarType && data.quality > quality);
  }
}

/** A talisman that a hero wears, in one of four slots. */
import { HeroConst } from '#core/const/HeroConst';
import { PackageConst } from '#core/const/PackageConst';
import { heroes, items, player } from '#core/features';
import { WornCharm } from './WornCharm.ts';

export class TalismanItemData extends WornCharm {
  protected readonly bagKind = PackageConst.BAG_KIND.TYPE_TALISMAN;

  /** No talisman outgrows the player. */
  canLevelUp(): boolean {
    const { isMaxLevel, equipInfo, levelRow } = this.item;
    if (isMaxLevel || player().level <= equipInfo.level) return false;
    return items().hasAllCosts(levelRow?.cost ?? []);
  }

  /** Whether it can take in another one. */
  canFuse(): boolean {
    if (!this.item.isAboveQuality6()) return false;
    if (this.item.equipInfo.valueOfType(HeroConst.FORGE_OP.TALISMAN_INLAY) !== 0) return false;
    return heroes().getTalismanFeedList().length > 0;
  }

  /** Nobody wears two of a type, so other types than the hero's own count. */
  hasBetterInBag(hero?: { lineupPosition: number }): boolean {
    const types = hero ? heroes().getWornTalismanTypes(hero.lineupPosition) : [];
    return items()
      .listTalismanCandidates(types, { leaveOutWorn: true })
      .some(({ data }) => data.quality > this.item.quality);
  }
}

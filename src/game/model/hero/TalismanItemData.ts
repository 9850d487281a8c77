/** A talisman that a hero wears, in one of four slots. */
import { HeroConst } from '#core/const/HeroConst';
import { PackageConst } from '#core/const/PackageConst';
import { SystemConst } from '#core/const/SystemConst';
import { GameGlobal } from '#core/GameGlobal';
import { WornCharm } from './WornCharm.ts';

const { HERO, ITEM, PLAYER } = SystemConst.SYSTEM_ID;

export class TalismanItemData extends WornCharm {
  protected readonly bagKind = PackageConst.BAG_KIND.TYPE_TALISMAN;

  /** No talisman outgrows the player. */
  canLevelUp(): boolean {
    const { isMaxLevel, equipInfo, levelRow } = this.item;
    const { system } = GameGlobal;
    if (isMaxLevel || system.getModel(PLAYER).level <= equipInfo.level) return false;
    return system.getModel(ITEM).hasAllCosts(levelRow?.cost ?? []);
  }

  /** Whether it can take in another one. */
  canFuse(): boolean {
    if (!this.item.isAboveQuality6()) return false;
    if (this.item.equipInfo.valueOfType(HeroConst.FORGE_OP.TALISMAN_INLAY) !== 0) return false;
    return GameGlobal.system.getModel(HERO).getTalismanFeedList().length > 0;
  }

  /** Nobody wears two of a type, so other types than the hero's own count. */
  hasBetterInBag(hero?: { lineupPosition: number }): boolean {
    const { system } = GameGlobal;
    const types = hero ? system.getModel(HERO).getWornTalismanTypes(hero.lineupPosition) : [];
    return system
      .getModel(ITEM)
      .listTalismanCandidates(types, { leaveOutWorn: true })
      .some(({ data }) => data.quality > this.item.quality);
  }
}

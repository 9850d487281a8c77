/** One of a hero's four places for talismans. */

import { heroCtrl, heroes, items } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { PackageConst } from '#data/const/PackageConst';
import type { FightHeroData } from '#game/model/hero/FightHeroData';
import { TALISMANS } from '#game/model/hero/FightHeroData';
import type { TalismanItemData } from '#game/model/hero/worn/TalismanItemData';
import { placeOf } from '#game/model/hero/worn/wornPlace';
import { SocketItem, without } from './SocketItem.ts';

/**
 * Fills in for talismans what SocketItem leaves open: where the hero keeps them, what may go into
 * the slot and which requests are sent. Unlike a fate star, a talisman can hold another one, so
 * this class also reports the fused item for the base class to draw.
 */
export class HeroMagicItem extends SocketItem<TalismanItemData> {
  protected readonly kind = {
    place: 'icon_bell_png',
    picker: 'MAGIC_SELECT_SCROLLER',
    nothing: 459,
    feature: TALISMANS,
    type: PackageConst.ITEM_TYPE.TYPE_TALISMAN,
  } as const;

  protected wornBy({ talismanSlots }: FightHeroData): TalismanItemData | undefined {
    return talismanSlots[this.slot];
  }

  protected candidates({ lineupPosition }: FightHeroData, replaced?: TalismanItemData) {
    const types = heroes().getWornTalismanTypes(lineupPosition);
    // The type being replaced is taken off the list, so another talisman of that same type can be
    // offered in its stead.
    const others = without(types, replaced?.item.talismanType);
    return items().unwornTalismans(others);
  }

  protected canImprove(talisman: TalismanItemData, hero: FightHeroData): boolean {
    // One reason is enough for the red dot. Only the search for a better one depends on the hero.
    return talisman.canLevelUp() || talisman.canFuse() || talisman.hasBetterInBag(hero);
  }

  protected override fusedIn({ fused }: TalismanItemData): number {
    // An item id, whose icon SocketItem.refresh puts on the slot; 0 leaves that picture empty.
    return fused;
  }

  protected override showDetails(talisman: TalismanItemData): void {
    const others = without(heroes().getWornTalismanTypes(placeOf(talisman)), talisman.item.talismanType);
    GameGlobal.viewer.open('MAGIC_DETAIL', talisman.item, talisman.lineupPosition, others, false);
  }

  protected wear(uid: number, key: number): void {
    heroCtrl().sendTalismanWear(uid, key);
  }

  protected takeOff(uid: number, key: number): void {
    heroCtrl().sendTalismanTakeOff(uid, key);
  }

  /**
   * `from` is the place of the wearer × 100 + slot, so 302 is slot 2 of the hero at place 3.
   */
  protected override move(from: number, to: number): void {
    heroCtrl().sendTalismanMove(from, to);
  }
}

/** One of a hero's six places for fate stars. */

import { heroCtrl, heroes, items } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { PackageConst } from '#data/const/PackageConst';
import { SystemConst } from '#data/const/SystemConst';
import type { FightHeroData } from '#game/model/hero/FightHeroData';
import type { HeroFateStarData } from '#game/model/hero/worn/HeroFateStarData';
import { placeOf } from '#game/model/hero/worn/wornPlace';
import { SocketItem, without } from './SocketItem.ts';

/**
 * Supplies the fate star side of a slot: which of the hero's stars sits there, what the bag offers
 * for it and which requests go out. SocketItem decides when each method runs: a tap on an empty
 * slot leads to the candidates, a tap on the chosen star to its details, and a pick to wearing or
 * moving.
 */
export class HeroFateItem extends SocketItem<HeroFateStarData> {
  protected readonly kind = {
    place: 'icon_star_stone_png',
    picker: 'FATE_STAR_SCROLLER',
    nothing: 4031,
    feature: SystemConst.FEATURE_ID.FATE_STAR,
    type: PackageConst.ITEM_TYPE.TYPE_FATE_STAR,
  } as const;

  protected wornBy({ fateStarSlots }: FightHeroData): HeroFateStarData | undefined {
    // `slot` counts from 1, as HeroFateWin numbers its parts, so the places read here are 1 to 6.
    return fateStarSlots[this.slot];
  }

  protected candidates({ lineupPosition }: FightHeroData, replaced?: HeroFateStarData) {
    const types = heroes().getWornFateStarTypes(lineupPosition);
    // A star about to be replaced gives its type back first: worn types 3, 5 and 8 with a 5
    // replaced leave 3 and 8.
    return items().listFateStars(without(types, replaced?.item.fateStarType), undefined, false, true);
  }

  protected canImprove(star: HeroFateStarData): boolean {
    return star.canUpgrade() || star.hasBetterInBag();
  }

  protected override get emptyText(): string {
    return `命宫${this.slot}`;
  }

  protected override showDetails(star: HeroFateStarData): void {
    const others = without(heroes().getWornFateStarTypes(placeOf(star)), star.item.fateStarType);
    GameGlobal.viewer.open('FATE_STAR_DETAIL', star.item, star.lineupPosition, others, false);
  }

  protected wear(uid: number, key: number): void {
    heroCtrl().sendFateStarWear(uid, key);
  }

  protected takeOff(uid: number, key: number): void {
    heroCtrl().sendFateStarTakeOff(uid, key);
  }

  protected override move(from: number, to: number): void {
    heroCtrl().sendFateStarMove(from, to);
  }
}

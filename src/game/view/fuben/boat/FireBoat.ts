/** Whose boat it is that the player is about to rob, and what there is to get. */

import { carbon, carbonCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { PARAMETER } from '#data/const/parameters';
import type { ItemCount } from '#data/tables/Tables';
import { offering, unless } from '#game/model/common/Barrier';
import type { BoatRecord } from '#game/model/fuben/BoatState';
import { keepBarrier } from '#game/view/common/parts/showBarrier';
import { PreyView } from '../PreyView.ts';

export interface FireBoat extends Skin<'FireBoatSkin'> {}
export class FireBoat extends PreyView {
  private boat: BoatRecord | null = null;

  constructor() {
    super('FireBoatSkin');
    // The check is a function because no boat is known yet when the constructor runs; onOpen()
    // sets it later. An id of 0 counts as no boat.
    const barrier = () => unless(Boolean(this.boat?.boatId), getText('CARBON_BOAT_FIREBOAT_DES3'));
    keepBarrier(this.robBtn, () => offering(barrier(), () => this.tellGone()));
  }

  override onOpen(boat: BoatRecord): void {
    this.boat = boat;
    const { fireTotalTime, needTime, prizes, unionName } = boat;
    // The part of each prize that can be taken. With a fireTotalTime of 360 and a needTime of
    // 3600000 it is 0.1, so 25 of an item yield 2, while 9 yield 0 and are filtered out of the
    // list.
    const share = (1000 * fireTotalTime) / needTime;
    const loot = prizes
      .map(([item, count]): ItemCount => [item, Math.trunc(count * share)])
      .filter(([, count]) => count > 0);
    const left = `${carbon().boatData?.robsLeft ?? 0}/${ConfigUtil.getParam(PARAMETER.BOAT_ROBBERIES, 0)}`;
    const caption = getText('CARBON_BOAT_FIREBOAT_DES1');
    this.showPrey({ ...boat, guild: unionName }, loot, [caption, left]);
  }

  protected rob(): void {
    const { boat } = this;
    // The boat is read before the window closes, so the request concerns the one that was shown
    // when the player tapped.
    this.closeThen(() => boat && carbonCtrl().robBoat(boat.playerId, boat.boatId));
  }

  private tellGone(): void {
    this.close();
    GameGlobal.tips.refuse(getText('CARBON_BOAT_FIREBOAT_DES3'));
  }
}

/** A boat on its way: whose it is, what kind, and how it fares. */

import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import { ArtConst } from '#data/const/ArtConst';
import { Component, ease, stopTweens, tween } from '#engine';
import type { BoatRecord } from '#game/model/fuben/BoatState';

/** Pictures are counted from the lowest quality of a boat. */
const BELOW_FIRST = 2;
/** Where the skin puts the boat. */
const TOP = 34;
const COUNTDOWN = 0x3aa148;

const boatPicture = (quality: number): string => `boat_${quality - BELOW_FIRST}${ArtConst.IMAGE}`;

export interface BoatView extends Skin<'BoatSkin'> {}
export abstract class BoatView extends Component {
  protected boat: BoatRecord | null = null;

  constructor() {
    super();
    this.skinName = 'BoatSkin';
    this.statusGrp.statusLbl.color = COUNTDOWN;
    UIUtil.onTap(this, this.onTap, this);
    this.on('added', this.rock, this);
    this.on('removed', () => stopTweens(this.boatImg));
  }

  /** Each boat at its own pace. */
  private rock(): void {
    const time = 1500 + 700 * Math.random();
    tween(this.boatImg, { loop: true })
      .to({ top: TOP + 6 }, time, ease.sineInOut)
      .to({ top: TOP }, time, ease.sineInOut);
  }

  setBoat(boat: BoatRecord | undefined): void {
    this.boat = boat?.boatId ? boat : null;
    setShown(this, this.boat);
    if (!this.boat) return;
    const row = ConfigUtil.getRow('BOAT_FIG', this.boat.boatId);
    this.nameLbl.text = row?.name ?? '';
    this.boatImg.source = boatPicture(row?.quality ?? 0);
    this.ownerLbl.text = this.ownerName(this.boat);
    this.update();
  }

  protected showStatus(text: string): void {
    setShown(this.statusGrp, text);
    this.statusGrp.statusLbl.text = text;
  }

  protected abstract ownerName(boat: BoatRecord): string;
  /** Every second. */
  abstract update(): void;
  protected abstract onTap(): void;
}

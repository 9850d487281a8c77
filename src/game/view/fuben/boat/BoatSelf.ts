/** The player's own boat. A tap puts out the fire that others have set on it. */
import { carbonCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { Util } from '#core/utils/Util';
import { stopTweens, tween } from '#engine';
import { type BoatRecord, isHome, remainingTime } from '#game/model/fuben/BoatState';
import { BoatView } from './BoatView.ts';

/** Where the fire bobs. */
const FIRE_TOP = 70;

export class BoatSelf extends BoatView {
  /**
   * What the fire image was last told to show. It starts false, so a first update without fire
   * changes nothing and leaves the image as the skin has it.
   */
  private isBurning = false;

  constructor() {
    super();
    this.on('removed', () => stopTweens(this.fireImg));
  }

  override setBoat(boat: BoatRecord | undefined): void {
    super.setBoat(boat);
    // The base method has to run first, because it sets this.boat, and sets it to null for a boat
    // without an id.
    if (this.boat && isHome(this.boat)) GameGlobal.viewer.show('BOAT_SUCCESS');
  }

  protected ownerName(): string {
    return getText('CARBON_BOAT_SELF');
  }

  update(): void {
    const { boat } = this;
    if (!boat) return;
    // One fire that has not run out is enough to keep the boat burning.
    this.burning = boat.fireList.some(({ endTime }) => !Util.isPast(endTime));
    const left = isHome(boat) ? 0 : remainingTime(boat);
    this.showStatus(left > 0 ? Util.formatCountdown(left) : '');
  }

  get burning(): boolean {
    return this.isBurning;
  }

  set burning(burning: boolean) {
    // update() assigns this every second, so without this check the bobbing would start over each
    // time.
    if (burning === this.isBurning) return;
    this.isBurning = burning;
    const { fireImg } = this;
    stopTweens(fireImg);
    // An earlier fade may have left the image hidden, faint and 30 higher, so both tweens set out
    // from the same resting place.
    fireImg.visible = true;
    fireImg.alpha = 1;
    fireImg.top = FIRE_TOP;
    if (burning) {
      tween(fireImg, { loop: true })
        .to({ top: FIRE_TOP - 2 }, 250)
        .to({ top: FIRE_TOP + 2 }, 500)
        .to({ top: FIRE_TOP }, 250);
    } else {
      tween(fireImg)
        .to({ top: FIRE_TOP - 30, alpha: 0.2 }, 250)
        .call(() => {
          fireImg.visible = false;
        });
    }
  }

  protected onTap(): void {
    if (this.boat && this.burning) carbonCtrl().sendOwnBoatAction();
  }
}

/** The boat of another player, which can be robbed while it does not burn. */
import { carbon } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { Util } from '#core/utils/Util';
import { setShown } from '#core/utils/ui/setShown';
import { type BoatRecord, remainingTime } from '#game/model/fuben/BoatState';
import { BoatView } from './BoatView.ts';

/**
 * Keeps the look of another player's boat up to date and decides what a tap on it does. `update`
 * has to be called again and again: it works out whether the boat has arrived or burns, and leaves
 * the latter in `burning`. `onTap` goes by that field, so it sees the state of the last update.
 */
export class BoatOther extends BoatView {
  private burning = false;

  protected ownerName({ playerName }: BoatRecord): string {
    return playerName;
  }

  update(): void {
    const { boat } = this;
    if (!boat) return;
    if (remainingTime(boat) < 0) {
      // An open window about this boat sees it too.
      boat.boatId = 0;
      this.setBoat(boat);
      return;
    }
    const left = Util.remainingMs(boat.fireInfo.endTime);
    this.burning = left > 0;
    setShown(this.fireImg, this.burning);
    const burns = getText('CARBON_BOAT_OTHER_COOLDOWN');
    // Cuts off the first three characters: a countdown written as 00:04:30 becomes 04:30.
    this.showStatus(this.burning ? burns + Util.formatCountdown(left).slice(3) : '');
    // The mark goes by this boat alone. A tap on prey can still be refused because the player has
    // no robberies left.
    this.statusImg.source = this.burning ? '' : boat.remainTimes > 0 ? 'mark_prey_png' : 'mark_safe_png';
  }

  protected onTap(): void {
    const { boat, burning } = this;
    const { tips, viewer } = GameGlobal;
    if (!boat || burning) return;
    // The first reason that applies is the one told: the kind of boat, then this boat, then the
    // player.
    if (!ConfigUtil.getField('BOAT_FIG', boat.boatId, 'maxTimes', 0))
      tips.refuse(getText('CARBON_BOAT_UNATACKABLE'));
    else if (boat.remainTimes <= 0) tips.refuse(getText('CARBON_BOAT_MAX_ATTACK_TIMES'));
    else if ((carbon().boatData?.robsLeft ?? 0) <= 0) tips.refuse(getText('CARBON_BOAT_OTHER_NOATTACK'));
    else viewer.open('BOAT_FIRE', boat);
  }
}

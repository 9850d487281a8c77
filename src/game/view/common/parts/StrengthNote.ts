/** A label that says how strong another player is, so that one can judge whom to challenge. */
import { MessageConst } from '#core/const/MessageConst';
import { playerCtrl } from '#core/features';
import { listen } from '#core/news';
import { Util } from '#core/utils/Util';
import type { Label } from '#engine';

export class StrengthNote {
  private readonly label: Label;
  private playerId = 0;

  constructor(label: Label) {
    this.label = label;
    listen(label, { [MessageConst.PLAYER_CACHE_DATA_CHANGE]: this.onProfile }, this);
  }

  /** Asks for the player's profile when it isn't known, and stays empty until then. */
  show(playerId: number): void {
    this.playerId = playerId;
    const profile = playerCtrl().getOtherPlayer(playerId, 0, true);
    this.label.text = profile ? `战力 ${Util.formatDecimalUnits(profile.power)}` : '';
  }

  private onProfile(playerId: number): void {
    if (playerId === this.playerId) this.show(playerId);
  }
}

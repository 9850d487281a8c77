/** A label that says how strong another player is, so that one can judge whom to challenge. */
import { MessageConst } from '#core/const/MessageConst';
import { playerCtrl } from '#core/features';
import { listen } from '#core/news';
import { Util } from '#core/utils/Util';
import { clock, type Label } from '#engine';

export const strengthText = (power: number): string => `战力 ${Util.formatDecimalUnits(power)}`;

export class StrengthNote {
  private readonly label: Label;
  private playerId = 0;
  private server = 0;

  constructor(label: Label) {
    this.label = label;
    listen(label, { [MessageConst.PLAYER_CACHE_DATA_CHANGE]: this.onProfile }, this);
  }

  /** Asks for the profile when it isn't known, and stays empty until then. Without a server it is the own one. */
  show(playerId: number, server = 0): void {
    // Lists show the same people again and again, also before the answer has come.
    const isNew = playerId !== this.playerId;
    this.playerId = playerId;
    this.server = server;
    // Who draws rows asks for nothing; the question follows.
    if (isNew) clock.after(1, () => playerCtrl().getOtherPlayer(playerId, server, true));
    const profile = playerCtrl().getOtherPlayer(playerId, server);
    this.label.text = profile ? strengthText(profile.power) : '';
  }

  private onProfile(playerId: number): void {
    if (playerId === this.playerId) this.show(playerId, this.server);
  }
}

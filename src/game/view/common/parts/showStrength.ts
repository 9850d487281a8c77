/** Writes how strong another player is, so that one can judge whom to challenge. */
import { playerCtrl } from '#core/features';
import { Util } from '#core/utils/Util';
import type { Label } from '#engine';

/** Asks for it when it isn't known; `PLAYER_CACHE_DATA_CHANGE` tells with the player's id that it is. */
export function showStrength(label: Label, playerId: number): void {
  const profile = playerCtrl().getOtherPlayer(playerId, 0, true);
  label.text = profile ? `战力 ${Util.formatDecimalUnits(profile.power)}` : '';
}

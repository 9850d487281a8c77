/**
 * What the player has in the mini games, and the rules of the games. It never leaves the device: `miniGame/` holds it by
 * subject.
 */
import { BaseModel } from '#core/base/BaseModel';
import { joinFamilies } from '#core/base/Family';
import { GameGlobal } from '#core/GameGlobal';
import { families } from '#families/MiniGameModel';
import type { MiniGameCtrl } from '../ctrl/MiniGameCtrl.ts';

export class MiniGameModel extends BaseModel<MiniGameCtrl> {
  /** The game that the player came for. Its record is meant wherever no game is named. */
  currentGameId = 0;

  constructor(ctrl: MiniGameCtrl) {
    super(ctrl);
    joinFamilies(this, families);
  }

  override init(): void {
    this.currentGameId = GameGlobal.settings.launchGameId ?? 0;
  }
}

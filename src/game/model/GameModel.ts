/** Since when the server is open, and how far the player has come into the game. */

import { BaseModel } from '#core/base/BaseModel';
import { Util } from '#core/utils/Util';
import { dayStart, type Milliseconds } from '#data/const/time';

export class GameModel extends BaseModel {
  /** Times are milliseconds. */
  openTime: Milliseconds = 0;
  /** 0 for a server that was never merged with others. */
  mergeTime: Milliseconds = 0;
  openDayStart = 0;
  mergeDayStart = 0;

  /** A lost connection comes back by itself; otherwise the player is asked. */
  reconnectOnLoss = true;
  /** Why the server is ending this connection, if it has said so. */
  kickText = '';
  /** The connection was lost before an answer came: the player is told once back in the game. */
  isInDoubt = false;
  /** The main screen has opened. */
  inGame = false;

  /** 1 on the day on which the server opened, 0 while that is not known. */
  get daysSinceOpen(): number {
    return Util.daysSince(this.openTime / 1000);
  }

  /** Seconds, as the server tells them. */
  setServerOpenTimes({ openTime, mergeTime }: { openTime: number; mergeTime: number }): void {
    this.openTime = openTime * 1000;
    this.mergeTime = mergeTime * 1000;
    this.openDayStart = dayStart(this.openTime);
    this.mergeDayStart = dayStart(this.mergeTime);
  }
}

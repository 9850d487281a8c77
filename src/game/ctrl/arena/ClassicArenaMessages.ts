/** The arena of the player's own server. */
import { MessageFamily } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { battleCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ArenaConst } from '#data/const/ArenaConst';
import { ServerConst } from '#data/const/ServerConst';
import type { ArenaModel } from '../../model/ArenaModel.ts';

/**
 * Asks for the arena's state, new opponents, more attempts and fights, and leads the arena reply
 * into the model with two news. Plain requests go to the socket, while a challenge goes through
 * the battle controller, whose answer decides whether the model is touched.
 */
const ID = ServerConst.MESSAGE_ID;
const M = MessageConst;

export class ClassicArenaMessages extends MessageFamily<ArenaModel> {
  onArenaInfo = this.keep(
    ID.SC_CARBON_ARENA_DATA,
    this.model.setArenaInfo,
    M.CARBON_ARENA_DATA_UPDATE,
    M.CARBON_CHECK_SHINE,
  );

  requestArenaInfo(): void {
    GameGlobal.socket.send(ID.CS_CARBON_ARENA_DATA, {});
  }

  requestArenaOpponents(): void {
    // The send is handed over as a callback, so the socket and not this method decides when it
    // runs.
    GameGlobal.socket.order(() => GameGlobal.socket.send(ID.CS_CARBON_ARENA_REFRESH, {}));
  }

  requestArenaBuyTimes(times: number): void {
    GameGlobal.socket.send(ID.CS_CARBON_ARENA_BUY_TIMES, { times });
  }

  /** `kind` is `CRUSH` when the player stands above the last of the ladder, else 0. Tells whether it was sent. */
  requestArenaChallenge(id: number, rank: number, kind: number, name?: string): boolean {
    const back = ['CARBON_WIN', 'ARENA_MAIN_VIEW', 'CARBON_ARENA_VIEW'] as const;
    const request = { id, rank, kind };
    // Without a name the spread adds nothing, so the key `opponent` is absent rather than
    // undefined.
    const isSent = battleCtrl().challengeBy(ID.CS_CARBON_ARENA_FIGHT, request, {
      back,
      ...(name && { opponent: name }),
    });
    // A sent fight of kind 0 clears the rival of an earlier one, and an unsent fight leaves the
    // field alone. Id 57 with `CRUSH` stores 57; the next ordinary fight that is sent stores 0.
    if (isSent) this.model.crushedRival = kind === ArenaConst.CRUSH ? id : 0;
    return isSent;
  }
}

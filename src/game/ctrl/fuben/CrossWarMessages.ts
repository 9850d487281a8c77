/** The war across the servers. */
import { MessageFamily } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import { ServerConst } from '#data/const/ServerConst';
import type { CarbonModel } from '../../model/CarbonModel.ts';

/**
 * Asks for the player's standing in the war, a match or more attempts, and hands three replies to
 * the carbon model, each with its own news. The requests return nothing, so callers have to wait
 * for the news to learn the outcome.
 */
const ID = ServerConst.MESSAGE_ID;
const M = MessageConst;

export class CrossWarMessages extends MessageFamily<CarbonModel> {
  onCrossWarInfo = this.keep(
    ID.SC_CARBON_ANCIENTBATTLE_INFO,
    this.model.onCrossWarInfo,
    M.ANCIENTBATTLE_INFO,
  );
  /**
   * The list is replaced whole by the players of the reply, and nothing is merged with the earlier
   * one.
   */
  onCrossWarList = this.keep(
    ID.SC_CARBON_ANCIENTBATTLE_RANKLIST,
    ({ players }) => (this.model.crossWarTopList = players),
    M.ANCIENTBATTLE_RANKLIST,
  );
  onCrossWarMatch = this.keep(
    ID.SC_CARBON_ANCIENTBATTLE_MATCHPLAYER,
    this.model.onCrossWarMatch,
    M.ANCIENTBATTLE_MATCHPLAYER,
  );

  requestCrossWarInfo(): void {
    // The id speaks of SENDPLAYER, yet the body is empty and no player is named.
    GameGlobal.socket.send(ID.CS_CARBON_ANCIENTBATTLE_SENDPLAYER, {});
  }

  startCrossWarMatch(): void {
    GameGlobal.socket.send(ID.CS_CARBON_ANCIENTBATTLE_MATCH, {});
  }

  buyCrossWarTimes(times: number): void {
    GameGlobal.socket.send(ID.CS_CARBON_ANCIENTBATTLE_BUYTIMES, { times });
  }
}

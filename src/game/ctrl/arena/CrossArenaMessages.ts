/** The contest across the servers. */
import { MessageFamily } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { battleCtrl, battles } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ToolUtil } from '#core/utils/ToolUtil';
import { ServerConst } from '#data/const/ServerConst';
import type { ArenaModel } from '../../model/ArenaModel.ts';
import type { CrossGuessData } from '../../model/arena/records.ts';
import type { Challenge } from '../BattleCtrl.ts';

/**
 * Leads the replies of the cross-server contest into the arena model and sends the player's
 * requests for panels, guesses, seats and replays. Seat fights and replays go through the battle
 * controller and report whether they were sent. A replay also writes to the battle model: the
 * names of both sides and the servers of the players, which are read out of their names.
 */
const ID = ServerConst.MESSAGE_ID;
const M = MessageConst;

/**
 * Shared by seat fights and, unless the caller gives another list, by replays.
 */
const BACK = ['CARBON_WIN', 'ARENA_MAIN_VIEW', 'ARENA_CROSS_VIEW'] as const;

/** With the server before the name. */
interface Contestant {
  /**
   * Only an id above 0 gets its server remembered in `requestCrossReplay`; others just lend their
   * name.
   */
  readonly id: number;
  /**
   * Serves twice, as the name of a side in the battle and as the source of the server number, so
   * the server must stay in it.
   */
  readonly name: string;
}

export class CrossArenaMessages extends MessageFamily<ArenaModel> {
  onCrossDailyFlags = this.keep(
    ID.SC_CROSS_WORSHIPSTATUS,
    this.model.setCrossDailyFlags,
    M.CROSS_WORSHIPSTATUS,
  );
  /**
   * Some of these fields name no news; `keep` then gets just the reply id and the model method.
   */
  onCrossStage = this.keep(ID.SC_CROSS_ACTSTATUS, this.model.setCrossStage);
  onGuessInfo = this.keep(ID.SC_CROSS_MATCHGUESSINFO, this.model.setGuessInfo, M.CROSS_GUESS_DATA);
  onCrossInfo = this.keep(ID.SC_CROSS_ACTBTLINFO, this.model.setCrossInfo);
  onCrossFirstStage = this.keep(
    ID.SC_CROSS_TESTMATCHPANEL,
    this.model.setCrossFirstStage,
    M.CROSS_TESTMATCH_DATA_CHANGE,
  );
  onCrossGroupInfo = this.keep(ID.SC_CROSS_MASSELECTEPANEL, this.model.setCrossGroupInfo);
  onCrossMatchInfo = this.keep(ID.SC_CROSS_FINALMATCHPANEL, this.model.setCrossMatchInfo);
  onCrossRankList = this.keep(ID.SC_CROSS_BTLPLAYERLIST, this.model.setCrossRankList);
  onCrossMatchLog = this.keep(ID.SC_CROSS_BTLRESULTMSG, this.model.setCrossMatchLog);
  onCrossServerRank = this.keep(
    ID.SC_CROSS_LOCALSERVERPLAYERSINFO,
    this.model.setCrossServerRank,
    M.CROSS_SERVER_RANK_CHANGE,
  );

  requestCrossDailyAction(type: number): void {
    GameGlobal.socket.send(ID.CS_CROSS_REQUESTMOBAI, { type });
  }

  /** The player fights for a seat, or takes a free one. Tells whether it was sent. */
  requestCrossStageSlot(pos: number, holder = ''): boolean {
    // `opponent` is passed even when no holder was given, whereas `requestCrossReplay` leaves the
    // key out when there is no loser.
    return battleCtrl().challengeBy(ID.CS_CROSS_TESTCHALLEN, { pos }, { back: BACK, opponent: holder });
  }

  requestCrossFirstStageData(): void {
    GameGlobal.socket.send(ID.CS_CROSS_TESTMATCHPANEL, {});
  }

  requestCrossSecondStageData(): void {
    GameGlobal.socket.send(ID.CS_CROSS_MASSELECTEPANEL, {});
  }

  requestCrossTopThree(): void {
    GameGlobal.socket.send(ID.CS_CROSS_FINALMATCHPANEL, {});
  }

  requestCrossRankAlert(): void {
    GameGlobal.socket.send(ID.CS_CROSS_SERVERPLAYERSINFO, {});
  }

  /** Tells whether it was sent. The winner of the game attacks in it, and is named before the loser. */
  requestCrossReplay(
    id: string,
    players: readonly Contestant[] = [],
    back: Challenge['back'] = BACK,
  ): boolean {
    const model = battles();
    // The order of the list carries the meaning: first the winner, then the loser. With the
    // default empty list both are undefined, so the names in the battle model stay as they are and
    // no server is remembered.
    const [winner, loser] = players;
    const how = { back, ...(loser && { opponent: loser.name }) };
    // Leaving before the first write keeps the battle model's names and servers unchanged when the
    // replay was not sent.
    if (!battleCtrl().challengeBy(ID.CS_CROSS_LOOKBACKVIDEO, { id }, how)) return false;
    // The winner is put down as the attacker whatever the side was in the real game. A missing
    // player keeps the name already there.
    model.attackerName = winner?.name ?? model.attackerName;
    model.defenderName = loser?.name ?? model.defenderName;
    // The id alone does not tell the server, so it is cut from the name and turned into a number
    // for the battle model.
    for (const { id: role, name } of players)
      if (role > 0) model.rememberOpponentServer(role, Number(ToolUtil.serverPart(name)));
    return true;
  }

  requestPlaceGuesses(infos: CrossGuessData[]): void {
    GameGlobal.socket.send(ID.CS_CROSS_MATCHGUESS, { infos });
  }

  requestGuessRewardClaim(id: number): void {
    GameGlobal.socket.send(ID.CS_CROSS_GETGUESSAWARD, { id });
  }
}

/** The contest across the servers. */
import { MessageFamily } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { ServerConst } from '#core/const/ServerConst';
import { battleCtrl, battles } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import { ToolUtil } from '#core/utils/ToolUtil';
import type { ArenaModel } from '../../model/ArenaModel.ts';
import type { CrossGuessData } from '../../model/arena/records.ts';
import type { Reply } from '../../model/Reply.ts';
import type { ArenaCtrl } from '../ArenaCtrl.ts';

const ID = ServerConst.MESSAGE_ID;

/** With the server before the name. */
interface Contestant {
  readonly id: number;
  readonly name: string;
}

export class CrossArenaMessages extends MessageFamily<ArenaModel> {
  constructor(ctrl: ArenaCtrl) {
    super(ctrl);
    const { socket } = GameGlobal;
    socket.addListener(ID.SC_CROSS_WORSHIPSTATUS, this.onCrossDailyFlags, this);
    socket.addListener(ID.SC_CROSS_ACTSTATUS, this.onCrossStage, this);
    socket.addListener(ID.SC_CROSS_MATCHGUESSINFO, this.onGuessInfo, this);
    socket.addListener(ID.SC_CROSS_ACTBTLINFO, this.onCrossInfo, this);
    socket.addListener(ID.SC_CROSS_TESTMATCHPANEL, this.onCrossFirstStage, this);
    socket.addListener(ID.SC_CROSS_MASSELECTEPANEL, this.onCrossGroupInfo, this);
    socket.addListener(ID.SC_CROSS_FINALMATCHPANEL, this.onCrossMatchInfo, this);
    socket.addListener(ID.SC_CROSS_BTLPLAYERLIST, this.onCrossRankList, this);
    socket.addListener(ID.SC_CROSS_BTLRESULTMSG, this.onCrossMatchLog, this);
    socket.addListener(ID.SC_CROSS_LOCALSERVERPLAYERSINFO, this.onCrossServerRank, this);
  }

  requestCrossDailyAction(type: number): void {
    GameGlobal.socket.send(ID.CS_CROSS_REQUESTMOBAI, { type });
  }

  /** The player fights for a seat, or takes a free one. Tells whether it was sent. */
  requestCrossStageSlot(pos: number, holder: string): boolean {
    const back = ['CARBON_WIN', 'ARENA_MAIN_VIEW', 'ARENA_CROSS_VIEW'] as const;
    return battleCtrl().challengeBy(ID.CS_CROSS_TESTCHALLEN, { pos }, { back, opponent: holder });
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

  /** Tells whether it was sent. The winner of the game attacks in it. */
  requestCrossReplay(id: string, winner: Contestant, loser: Contestant): boolean {
    const back = ['CARBON_WIN', 'ARENA_MAIN_VIEW', 'ARENA_CROSS_VIEW'] as const;
    const model = battles();
    if (!battleCtrl().challengeBy(ID.CS_CROSS_LOOKBACKVIDEO, { id }, { back, opponent: loser.name }))
      return false;
    model.attackerName = winner.name;
    model.defenderName = loser.name;
    for (const { id: role, name } of [winner, loser])
      if (role > 0) model.rememberOpponentServer(role, Number(ToolUtil.serverPart(name)));
    return true;
  }

  requestPlaceGuesses(infos: CrossGuessData[]): void {
    GameGlobal.socket.send(ID.CS_CROSS_MATCHGUESS, { infos });
  }

  requestGuessRewardClaim(id: number): void {
    GameGlobal.socket.send(ID.CS_CROSS_GETGUESSAWARD, { id });
  }

  onCrossDailyFlags(reply: Reply<'SC_CROSS_WORSHIPSTATUS'>): void {
    this.model.setCrossDailyFlags(reply);
    tell(MessageConst.CROSS_WORSHIPSTATUS);
  }

  onCrossStage(reply: Reply<'SC_CROSS_ACTSTATUS'>): void {
    this.model.setCrossStage(reply);
  }

  onGuessInfo(reply: Reply<'SC_CROSS_MATCHGUESSINFO'>): void {
    this.model.setGuessInfo(reply);
    tell(MessageConst.CROSS_GUESS_DATA);
  }

  onCrossInfo(reply: Reply<'SC_CROSS_ACTBTLINFO'>): void {
    this.model.setCrossInfo(reply);
  }

  onCrossFirstStage(reply: Reply<'SC_CROSS_TESTMATCHPANEL'>): void {
    this.model.setCrossFirstStage(reply);
    tell(MessageConst.CROSS_TESTMATCH_DATA_CHANGE);
  }

  onCrossGroupInfo(reply: Reply<'SC_CROSS_MASSELECTEPANEL'>): void {
    this.model.setCrossGroupInfo(reply);
  }

  onCrossMatchInfo(reply: Reply<'SC_CROSS_FINALMATCHPANEL'>): void {
    this.model.setCrossMatchInfo(reply);
  }

  onCrossRankList(reply: Reply<'SC_CROSS_BTLPLAYERLIST'>): void {
    this.model.setCrossRankList(reply);
  }

  onCrossMatchLog(reply: Reply<'SC_CROSS_BTLRESULTMSG'>): void {
    this.model.setCrossMatchLog(reply);
  }

  onCrossServerRank(reply: Reply<'SC_CROSS_LOCALSERVERPLAYERSINFO'>): void {
    this.model.setCrossServerRank(reply);
    tell(MessageConst.CROSS_SERVER_RANK_CHANGE);
  }
}

/** The dungeon for teams: rooms, their battles, and boards. */
import { MessageFamily } from '#core/base/Family';
import type { CarbonConst } from '#core/const/CarbonConst';
import { MessageConst } from '#core/const/MessageConst';
import { ServerConst } from '#core/const/ServerConst';
import type { ValueOf } from '#core/const/ValueOf';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import type { CarbonModel } from '../../model/CarbonModel.ts';
import type { Reply } from '../../model/Reply.ts';
import type { CarbonCtrl } from '../CarbonCtrl.ts';

/**
 * Sends the requests of the team dungeon over the game socket and takes in the server's six
 * replies. No request returns a result. What the server answers comes later through the listeners
 * that the constructor adds. A reply goes first into the carbon model, and five of the six are
 * then announced with tell, so those who hear the news find the new data in the model. Nothing is
 * kept here, so the model is the one place to look for state.
 */
const ID = ServerConst.MESSAGE_ID;

export type TeamJoin = ValueOf<typeof CarbonConst.TEAM_JOIN>;

export class TeamMessages extends MessageFamily<CarbonModel> {
  constructor(ctrl: CarbonCtrl) {
    // The handlers are methods of the class and lose their object when passed by name. That is why
    // this goes along as the third argument: without it they could not reach this.model.
    super(ctrl);
    const { socket } = GameGlobal;
    socket.addListener(ID.SC_TEAM_FUBEN_LIST_INFO, this.onTeamList, this);
    socket.addListener(ID.SC_TEAM_FUBEN_ROOM_INFO, this.onTeamRoom, this);
    socket.addListener(ID.SC_TEAM_FUBEN_BASE_INFO, this.onTeamMainInfo, this);
    socket.addListener(ID.SC_TEAM_FUBEN_POWER_CP_PASS_INFO, this.onTeamChapterRank, this);
    socket.addListener(ID.SC_TEAM_FUBEN_POWER_PG_RANK_INFO, this.onTeamRank, this);
    socket.addListener(ID.SC_TEAM_FUBEN_STATE_INFO, this.onTeamState, this);
  }

  /** Only one of the kinds names a room. */
  joinTeam(chapter: number, chapterLevel: number, kind: TeamJoin, room = 0): void {
    // Kinds that name no room go out with room 0: joinTeam(3, 2, kind) sends chapter 3,
    // chapterLevel 2, the kind and room 0.
    GameGlobal.socket.send(ID.CS_ASK_TEAM_FUBEN_INFO, { chapter, chapterLevel, kind, room });
  }

  sendRoomOperation(
    room: number,
    kind: ValueOf<typeof CarbonConst.ROOM_ACT>,
    arg1 = 0,
    arg2 = 0,
    arg3 = 0,
  ): void {
    // Arguments left out travel as 0, so the request has the same five fields for any kind.
    GameGlobal.socket.send(ID.CS_TEAM_FUBEN_OPERATION, { room, kind, arg1, arg2, arg3 });
  }

  /** Sweeps for all that is left of the day. */
  requestTeamInfo(): void {
    GameGlobal.socket.send(ID.CS_ONE_KEY_PASS_TEAM_INFO, {});
  }

  requestTeamList(kind: ValueOf<typeof CarbonConst.TEAM_RANK>, chapter: number, chapterLevel = 0): void {
    GameGlobal.socket.send(ID.CS_GET_TEAM_FUBEN_RANK_INFO, { kind, chapter, chapterLevel });
  }

  onTeamList(list: Reply<'SC_TEAM_FUBEN_LIST_INFO'>): void {
    this.model.onTeamList(list);
    tell(MessageConst.TEAM_FUBEN_LIST_INFO);
  }

  onTeamRoom(room: Reply<'SC_TEAM_FUBEN_ROOM_INFO'>): void {
    this.model.onTeamRoom(room);
    tell(MessageConst.TEAM_FUBEN_ROOM_INFO);
  }

  onTeamMainInfo(progress: Reply<'SC_TEAM_FUBEN_BASE_INFO'>): void {
    this.model.onTeamMainInfo(progress);
    tell(MessageConst.TEAM_FUBEN_BASE_INFO);
  }

  onTeamChapterRank(ranks: Reply<'SC_TEAM_FUBEN_POWER_CP_PASS_INFO'>): void {
    this.model.onTeamChapterRank(ranks);
    tell(MessageConst.TEAM_FUBEN_POWER_CP_PASS_INFO);
  }

  onTeamRank(ranks: Reply<'SC_TEAM_FUBEN_POWER_PG_RANK_INFO'>): void {
    this.model.onTeamRank(ranks);
    tell(MessageConst.TEAM_FUBEN_POWER_PG_RANK_INFO);
  }

  onTeamState(state: Reply<'SC_TEAM_FUBEN_STATE_INFO'>): void {
    // This reply ends in the model. Unlike the other five, it is followed by no news from here.
    this.model.onTeamState(state);
  }
}

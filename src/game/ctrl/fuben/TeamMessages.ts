/** The dungeon for teams: rooms, their battles, and boards. */
import { MessageFamily } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import { CarbonConst } from '#data/const/CarbonConst';
import { ServerConst } from '#data/const/ServerConst';
import type { ValueOf } from '#data/const/ValueOf';
import type { CarbonModel } from '../../model/CarbonModel.ts';

/**
 * Pairs six server messages with methods of the model, and sends what the player asks about team
 * rooms, sweeps and boards. The requests return nothing, so a caller learns here neither that they
 * arrived nor how they ended.
 */
const ID = ServerConst.MESSAGE_ID;
const M = MessageConst;

export type TeamJoin = ValueOf<typeof CarbonConst.TEAM_JOIN>;

export class TeamMessages extends MessageFamily<CarbonModel> {
  /**
   * Fields are set up only after the base constructor has returned, so `this.model` has to exist
   * by then.
   */
  onTeamList = this.keep(ID.SC_TEAM_FUBEN_LIST_INFO, this.model.onTeamList, M.TEAM_FUBEN_LIST_INFO);
  onTeamRoom = this.keep(ID.SC_TEAM_FUBEN_ROOM_INFO, this.model.onTeamRoom, M.TEAM_FUBEN_ROOM_INFO);
  onTeamMainInfo = this.keep(ID.SC_TEAM_FUBEN_BASE_INFO, this.model.onTeamMainInfo, M.TEAM_FUBEN_BASE_INFO);
  onTeamChapterRank = this.keep(
    ID.SC_TEAM_FUBEN_POWER_CP_PASS_INFO,
    this.model.onTeamChapterRank,
    M.TEAM_FUBEN_POWER_CP_PASS_INFO,
  );
  onTeamRank = this.keep(
    ID.SC_TEAM_FUBEN_POWER_PG_RANK_INFO,
    this.model.onTeamRank,
    M.TEAM_FUBEN_POWER_PG_RANK_INFO,
  );
  /**
   * Unlike the five above, this one names no message of its own.
   */
  onTeamState = this.keep(ID.SC_TEAM_FUBEN_STATE_INFO, this.model.onTeamState);

  /** Only one of the kinds names a room. */
  joinTeam(chapter: number, chapterLevel: number, kind: TeamJoin, room = 0): void {
    GameGlobal.socket.send(ID.CS_ASK_TEAM_FUBEN_INFO, { chapter, chapterLevel, kind, room });
  }

  sendRoomOperation(
    room: number,
    kind: ValueOf<typeof CarbonConst.ROOM_ACT>,
    arg1 = 0,
    arg2 = 0,
    arg3 = 0,
  ): void {
    // What the three numbers mean hangs on `kind`; those left out go as 0.
    GameGlobal.socket.send(ID.CS_TEAM_FUBEN_OPERATION, { room, kind, arg1, arg2, arg3 });
  }

  /** Who stands at that place, from 1, has to leave. */
  sendAway(room: number, place: number): void {
    // The place travels as `arg3`, behind two zeros: `sendAway(7, 2)` sends room 7 with 0, 0, 2.
    this.sendRoomOperation(room, CarbonConst.ROOM_ACT.REMOVE, 0, 0, place);
  }

  /** Sweeps for all that is left of the day. */
  requestTeamInfo(): void {
    GameGlobal.socket.send(ID.CS_ONE_KEY_PASS_TEAM_INFO, {});
  }

  requestTeamList(kind: ValueOf<typeof CarbonConst.TEAM_RANK>, chapter: number, chapterLevel = 0): void {
    // Without a level, `chapterLevel` goes as 0.
    GameGlobal.socket.send(ID.CS_GET_TEAM_FUBEN_RANK_INFO, { kind, chapter, chapterLevel });
  }
}

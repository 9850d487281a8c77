/** The dungeon for teams. So far others can only be joined by their invitation in the chat. */
import { MessageFamily } from '#core/base/Family';
import { ServerConst } from '#core/const/ServerConst';
import { GameGlobal } from '#core/GameGlobal';
import type { CarbonModel } from '../../model/CarbonModel.ts';

const { CS_ASK_TEAM_FUBEN_INFO } = ServerConst.MESSAGE_ID;

export class TeamMessages extends MessageFamily<CarbonModel> {
  /** `kind` 2 joins the team in that room. */
  joinTeam(chapter: number, chapterLevel: number, kind: number, room: number): void {
    GameGlobal.socket.send(CS_ASK_TEAM_FUBEN_INFO, { chapter, chapterLevel, kind, room });
  }
}

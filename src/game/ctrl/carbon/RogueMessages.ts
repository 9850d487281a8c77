/** The rogue-like run: chapters, heroes, blessings, talents. */
import { MessageFamily } from '#core/base/Family';
import { ServerConst } from '#core/const/ServerConst';
import { GameGlobal } from '#core/GameGlobal';
import type { CarbonModel } from '../../model/CarbonModel.ts';

const { CS_MEAT_PIGEON_HERO_OP } = ServerConst.MESSAGE_ID;

export class RogueMessages extends MessageFamily<CarbonModel> {
  /** Begins a chapter (1), takes its first hero (2) or asks how the run stands (3). */
  sendRogueChapterOp(opType: number, opParam: number, chapterId: number): void {
    GameGlobal.socket.send(CS_MEAT_PIGEON_HERO_OP, { opType, opParam, chapterId });
  }
}

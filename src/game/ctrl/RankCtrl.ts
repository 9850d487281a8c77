/** Asks for the leaderboards. */
import { BaseCtrl } from '#core/base/BaseCtrl';
import { MessageConst } from '#core/const/MessageConst';
import { ServerConst } from '#core/const/ServerConst';
import type { SystemConst } from '#core/const/SystemConst';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import { RankModel } from '../model/RankModel.ts';
import type { Reply } from '../model/Reply.ts';

declare module '#core/GameSystem' {
  interface Controllers {
    [SystemConst.SYSTEM_ID.RANK]: RankCtrl;
  }
}

const { CS_RANK_DATA, SC_RANK_DATA } = ServerConst.MESSAGE_ID;

export class RankCtrl extends BaseCtrl<RankModel> {
  override init(): void {
    this.initModel(RankModel);
    GameGlobal.socket.addListener(SC_RANK_DATA, this.onRanks, this);
  }

  requestRanks(): void {
    GameGlobal.socket.send(CS_RANK_DATA, {});
  }

  private onRanks(ranks: Reply<'SC_RANK_DATA'>): void {
    this.model.onRanks(ranks);
    tell(MessageConst.RANK_DATA_CHANGE);
  }
}

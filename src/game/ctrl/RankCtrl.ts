/** Asks for the leaderboards. */
import { BaseCtrl } from '#core/base/BaseCtrl';
import { MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import { ServerConst } from '#data/const/ServerConst';
import type { SystemConst } from '#data/const/SystemConst';
import { RankModel } from '../model/RankModel.ts';

/**
 * Sends an empty request for the leaderboards and gives the reply to the model, with
 * RANK_DATA_CHANGE as the news for it. `requestRanks` returns nothing, so whoever shows the boards
 * has to wait for that news.
 */
declare module '#core/GameSystem' {
  interface Controllers {
    [SystemConst.SYSTEM_ID.RANK]: RankCtrl;
  }
}

const { CS_RANK_DATA, SC_RANK_DATA } = ServerConst.MESSAGE_ID;

export class RankCtrl extends BaseCtrl<RankModel> {
  /**
   * The arrow reads `this.model` when it runs, so the field can be set up before `init` has named
   * the model.
   */
  onRanks = this.keep(SC_RANK_DATA, ranks => this.model.onRanks(ranks), MessageConst.RANK_DATA_CHANGE);

  override init(): void {
    this.initModel(RankModel);
  }

  requestRanks(): void {
    GameGlobal.socket.send(CS_RANK_DATA, {});
  }
}

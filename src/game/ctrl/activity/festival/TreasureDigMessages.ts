/** Digging for treasures during a festival. */
import { MessageFamily } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import type { DrawType } from '#data/const/ActivityConst';
import { ServerConst } from '#data/const/ServerConst';
import type { ActivityModel } from '#game/model/ActivityModel';
import type { ActivityCtrl } from '../../ActivityCtrl.ts';

/**
 * Takes in the state of the digging and of the goods sold beside it, and sends the requests for
 * both. The state goes through `keep` with two pieces of news, while the goods go directly to the
 * model.
 */
const ID = ServerConst.MESSAGE_ID;
const M = MessageConst;

export class TreasureDigMessages extends MessageFamily<ActivityModel> {
  onTreasureDigState = this.keep(
    ID.SC_TREASURE_MJ_INFO,
    this.model.onTreasureDigState,
    M.TREASURE_MJ_UPDATE,
    M.ACT_HOLIDAY_UPDATE,
  );

  constructor(ctrl: ActivityCtrl) {
    super(ctrl);
    const { socket } = GameGlobal;
    const { model } = this;
    // The model is the receiver here, not this object, so its methods run with the right `this`.
    // No news is told from this class for these two messages.
    socket.addListener(ID.SC_TREASURE_MJ_DIRECT_INFO, model.setTreasureDigGoods, model);
    socket.addListener(ID.SC_TREASURE_MJ_DIRECT_INFO_UPDATE, model.updateTreasureDigGoods, model);
  }

  digTreasure(activity: number, type: DrawType): void {
    GameGlobal.socket.send(ID.CS_TREASURE_MJ_LOTTERY, { act_id: activity, type });
  }

  claimTreasureStage(activity: number, stage: number): void {
    GameGlobal.socket.send(ID.CS_TREASURE_MJ_GET_REWARD, { act_id: activity, reward_id: stage });
  }

  /**
   * Unlike the other requests, this one names a kind of activity instead of a single activity, and
   * the goods travel as `rank`.
   */
  collectTreasureGoods(kind: number, goods: number): void {
    GameGlobal.socket.send(ID.CS_TREASURE_MJ_DIRECT_REWARD, { act_sub_type: kind, rank: goods });
  }
}

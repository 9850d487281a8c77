/** Boards of covered boxes, the rewards on the way through them, who has found jade, and counts by price. */
import { MessageFamily } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import { ServerConst } from '#data/const/ServerConst';
import type { ActivityModel } from '#game/model/ActivityModel';

/**
 * Ties four server messages to the model and sends two requests. The handlers are set up as
 * fields, so they are made right after the base constructor returns, and `this.model` must be set
 * by then. Both requests only send and return nothing, so new state comes in through the kept
 * messages.
 */
const ID = ServerConst.MESSAGE_ID;
const M = MessageConst;

export class BoxBoardMessages extends MessageFamily<ActivityModel> {
  onBoxBoardState = this.keep(ID.SC_BLIND_BOX_INFO, this.model.onBoxBoardState, M.BLIND_BOX_INFO_UPDATE);
  onTierCountState = this.keep(
    ID.SC_RECHARGE_TURNTABLE_WELFARE_INFO,
    this.model.onTierCountState,
    M.WELFARE_RECHARGE_INFO_UPDATE,
  );
  onActivityRecords = this.keep(
    ID.SC_RECHARGE_TURNTABLE_WELFARE_LOG_INFO,
    this.model.onActivityRecords,
    M.WELFARE_RECHARGE_LOG_UPDATE,
  );
  onProgressRewards = this.keep(ID.SC_SKY_LIGHT_DATA, this.model.onProgressRewards, M.SKY_LIGHT_DATA_UPDATE);

  /** Cells count from 1. */
  openBox(activity: number, cell: number): void {
    // The cell goes out as it was given, so the first box is `cell: 1` and a caller that counts
    // from 0 must add one.
    GameGlobal.socket.send(ID.CS_BLIND_BOX_CHOOSE_INFO, { act_id: activity, cell });
  }

  claimProgressReward(activity: number, order: number): void {
    GameGlobal.socket.send(ID.CS_SKY_LIGHT_GET_REWARD, { act_id: activity, order });
  }
}

/** Wheels that turn for what is recharged or spent, or for a ticket. */
import { MessageFamily } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import { ServerConst } from '#data/const/ServerConst';
import type { ActivityModel } from '#game/model/ActivityModel';

/**
 * Keeps the wheels in the model and sends a spin by activity alone.
 */
const { CS_TURNRECHARGE_REWARD, SC_TURNINFO, SC_TURNINFO_UPDATE } = ServerConst.MESSAGE_ID;

export class TurnRechargeMessages extends MessageFamily<ActivityModel> {
  onTurnRechargeStates = this.keep(
    SC_TURNINFO,
    this.model.onTurnRechargeStates,
    MessageConst.TREASURE_LOG_DATA_CHANGE,
  );
  /**
   * A single wheel has news of its own, apart from that of the full set, so a window that follows
   * both must listen for both.
   */
  onTurnRechargeState = this.keep(
    SC_TURNINFO_UPDATE,
    this.model.updateTurnRechargeState,
    MessageConst.TURN_RECHARGE_RETURN,
  );

  spinTurnRecharge(activity: number): void {
    GameGlobal.socket.send(CS_TURNRECHARGE_REWARD, { id: activity });
  }
}

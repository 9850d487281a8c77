/** Wheels that turn for what is recharged or spent, or for a ticket. */
import { MessageFamily } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { ServerConst } from '#core/const/ServerConst';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import type { ActivityModel } from '#game/model/ActivityModel';
import type { Reply } from '#game/model/Reply';
import type { ActivityCtrl } from '../../ActivityCtrl.ts';

const { CS_TURNRECHARGE_REWARD, SC_TURNINFO, SC_TURNINFO_UPDATE } = ServerConst.MESSAGE_ID;

export class TurnRechargeMessages extends MessageFamily<ActivityModel> {
  constructor(ctrl: ActivityCtrl) {
    super(ctrl);
    const { socket } = GameGlobal;
    socket.addListener(SC_TURNINFO, this.onTurnRechargeStates, this);
    socket.addListener(SC_TURNINFO_UPDATE, this.onTurnRechargeState, this);
  }

  spinTurnRecharge(activity: number): void {
    GameGlobal.socket.send(CS_TURNRECHARGE_REWARD, { id: activity });
  }

  onTurnRechargeStates(reply: Reply<'SC_TURNINFO'>): void {
    this.model.setTurnRechargeStates(reply);
    tell(MessageConst.TURN_RECHARGE_RETURN);
  }

  onTurnRechargeState(reply: Reply<'SC_TURNINFO_UPDATE'>): void {
    this.model.updateTurnRechargeState(reply);
    tell(MessageConst.TURN_RECHARGE_RETURN);
  }
}

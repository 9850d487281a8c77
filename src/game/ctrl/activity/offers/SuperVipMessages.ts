/** Hears who is a super VIP, and claims the reward. */
import { MessageFamily } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import { ServerConst } from '#data/const/ServerConst';
import type { ActivityModel } from '#game/model/ActivityModel';

/**
 * Keeps the VIP state in the model and claims the reward.
 */
const { CS_GET_VIP_REWARD, SC_GET_VIP_INFO } = ServerConst.MESSAGE_ID;

export class SuperVipMessages extends MessageFamily<ActivityModel> {
  onSuperVip = this.keep(SC_GET_VIP_INFO, this.model.setSuperVip, MessageConst.VIP_RECHARGE_FLAG_CHANGE);

  claimSuperVip(): void {
    // The model is asked first, so what it holds decides whether a request goes out. When it says
    // no, the call ends silently and the caller is told nothing.
    if (this.model.isSuperVipClaimable()) GameGlobal.socket.send(CS_GET_VIP_REWARD, {});
  }
}

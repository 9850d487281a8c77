/** Hears who is a super VIP, and claims the reward. */
import { MessageFamily } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { ServerConst } from '#core/const/ServerConst';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import type { ActivityModel } from '#game/model/ActivityModel';
import type { Reply } from '#game/model/Reply';
import type { ActivityCtrl } from '../../ActivityCtrl.ts';

const { CS_GET_VIP_REWARD, SC_GET_VIP_INFO } = ServerConst.MESSAGE_ID;

export class SuperVipMessages extends MessageFamily<ActivityModel> {
  constructor(ctrl: ActivityCtrl) {
    super(ctrl);
    GameGlobal.socket.addListener(SC_GET_VIP_INFO, this.onSuperVip, this);
  }

  claimSuperVip(): void {
    if (this.model.isSuperVipClaimable()) GameGlobal.socket.send(CS_GET_VIP_REWARD, {});
  }

  onSuperVip(reply: Reply<'SC_GET_VIP_INFO'>): void {
    this.model.setSuperVip(reply);
    tell(MessageConst.VIP_RECHARGE_FLAG_CHANGE);
  }
}

/** Rewards for all that was recharged during an activity. */
import { MessageFamily } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { ServerConst } from '#core/const/ServerConst';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import type { ActivityModel } from '#game/model/ActivityModel';
import type { Reply } from '#game/model/Reply';
import type { ActivityCtrl } from '../../ActivityCtrl.ts';

const { CS_GET_RECHARGE_REWARD, SC_RECHARGE_ACTIVITY_PANEL_DATA } = ServerConst.MESSAGE_ID;

export class RechargeRewardMessages extends MessageFamily<ActivityModel> {
  constructor(ctrl: ActivityCtrl) {
    super(ctrl);
    GameGlobal.socket.addListener(SC_RECHARGE_ACTIVITY_PANEL_DATA, this.onRechargeRewardStates, this);
  }

  /** `reward` 0 claims all that can be claimed. */
  claimRechargeReward(reward: number, activity: number): void {
    GameGlobal.socket.send(CS_GET_RECHARGE_REWARD, { id: reward, act_id: activity });
  }

  onRechargeRewardStates(reply: Reply<'SC_RECHARGE_ACTIVITY_PANEL_DATA'>): void {
    this.model.setRechargeRewardStates(reply);
    tell(MessageConst.RECHARGE_DATA_CHANGE);
    tell(MessageConst.ACT_SHOW_HIDE);
  }
}

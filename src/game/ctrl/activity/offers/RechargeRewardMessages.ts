/** Rewards for all that was recharged during an activity. */
import { MessageFamily } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import { ServerConst } from '#data/const/ServerConst';
import type { ActivityModel } from '#game/model/ActivityModel';

/**
 * Keeps the rewards in the model and sends claims for them. New states also announce
 * `ACT_SHOW_HIDE`, beside the news of the rewards themselves.
 */
const { CS_GET_RECHARGE_REWARD, SC_RECHARGE_ACTIVITY_PANEL_DATA } = ServerConst.MESSAGE_ID;

export class RechargeRewardMessages extends MessageFamily<ActivityModel> {
  onRechargeRewardStates = this.keep(
    SC_RECHARGE_ACTIVITY_PANEL_DATA,
    this.model.setRechargeRewardStates,
    MessageConst.RECHARGE_DATA_CHANGE,
    MessageConst.ACT_SHOW_HIDE,
  );

  /** `reward` 0 claims all that can be claimed. */
  claimRechargeReward(reward: number, activity: number): void {
    // A reward of 0 is passed on like any other: for activity 7 the request is `{ id: 0, act_id: 7
    // }`. It must not be filtered out as empty.
    GameGlobal.socket.send(CS_GET_RECHARGE_REWARD, { id: reward, act_id: activity });
  }
}

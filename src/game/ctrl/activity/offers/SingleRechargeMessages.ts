/** Rewards for buying one product or another during an activity. */
import { MessageFamily } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import { ServerConst } from '#data/const/ServerConst';
import type { ActivityModel } from '#game/model/ActivityModel';

/**
 * Keeps the state of the rewards in the model and sends two kinds of claim. The plain one names
 * the activity and the reward, the free one the reward alone, under `id` instead of `gift_id`.
 */
const { CS_CHANGEANOTHER_AWARDCOM, CS_SINGLERECHARGE_AWARDNEW, SC_SINGLERECHARGE_INFOCOM } =
  ServerConst.MESSAGE_ID;

export class SingleRechargeMessages extends MessageFamily<ActivityModel> {
  onSingleRechargeState = this.keep(
    SC_SINGLERECHARGE_INFOCOM,
    this.model.setSingleRechargeState,
    MessageConst.SINGLE_RECHARGE_DATA_CHANGE,
  );

  /**
   * The reward belongs to the given activity, so the two numbers have to come from the same state.
   */
  claimSingleRecharge(activity: number, reward: number): void {
    GameGlobal.socket.send(CS_SINGLERECHARGE_AWARDNEW, { act_id: activity, gift_id: reward });
  }

  /** Another reward takes its place. */
  claimSingleRechargeFree(reward: number): void {
    GameGlobal.socket.send(CS_CHANGEANOTHER_AWARDCOM, { id: reward });
  }
}

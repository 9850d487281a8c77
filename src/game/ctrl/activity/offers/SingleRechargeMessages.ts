/** Rewards for buying one product or another during an activity. */
import { MessageFamily } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { ServerConst } from '#core/const/ServerConst';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import type { ActivityModel } from '#game/model/ActivityModel';
import type { Reply } from '#game/model/Reply';
import type { ActivityCtrl } from '../../ActivityCtrl.ts';

const { CS_CHANGEANOTHER_AWARDCOM, CS_SINGLERECHARGE_AWARDNEW, SC_SINGLERECHARGE_INFOCOM } =
  ServerConst.MESSAGE_ID;

export class SingleRechargeMessages extends MessageFamily<ActivityModel> {
  constructor(ctrl: ActivityCtrl) {
    super(ctrl);
    GameGlobal.socket.addListener(SC_SINGLERECHARGE_INFOCOM, this.onSingleRechargeState, this);
  }

  claimSingleRecharge(activity: number, reward: number): void {
    GameGlobal.socket.send(CS_SINGLERECHARGE_AWARDNEW, { act_id: activity, gift_id: reward });
  }

  /** Another reward takes its place. */
  claimSingleRechargeFree(reward: number): void {
    GameGlobal.socket.send(CS_CHANGEANOTHER_AWARDCOM, { id: reward });
  }

  onSingleRechargeState(reply: Reply<'SC_SINGLERECHARGE_INFOCOM'>): void {
    this.model.setSingleRechargeState(reply);
    tell(MessageConst.SINGLE_RECHARGE_DATA_CHANGE);
  }
}

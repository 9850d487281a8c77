/** What festivals give for money, for jade that was spent, for days in the game and for places on a board. */
import { MessageFamily } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { ServerConst } from '#core/const/ServerConst';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import type { ActivityModel } from '#game/model/ActivityModel';
import type { Reply } from '#game/model/Reply';
import type { ActivityCtrl } from '../../ActivityCtrl.ts';

const ID = ServerConst.MESSAGE_ID;

export class FestivalRewardMessages extends MessageFamily<ActivityModel> {
  constructor(ctrl: ActivityCtrl) {
    super(ctrl);
    const { socket } = GameGlobal;
    socket.addListener(ID.SC_RECHARGE_REBATE, this.onRechargeRebate, this);
    socket.addListener(ID.SC_CONSUMPTION_UPDATE_VO, this.onConsumptionState, this);
    socket.addListener(ID.SC_TURN_CONSUMPTION_INFO_VO, this.onConsumptionStates, this);
    socket.addListener(ID.SC_SEVEN_LOGIN_REWARD_INFO, this.onSevenLoginState, this);
    socket.addListener(ID.SC_RECHARGE_RANK_INFO, this.onRechargeRank, this);
  }

  /** `amount` is all that waits. */
  claimRebate(activity: number, amount: number): void {
    GameGlobal.socket.send(ID.CS_RECAHRGE_REBATE_DRAW, { act_id: activity, rebate_num: amount });
  }

  claimConsumption(activity: number, rewards: readonly number[]): void {
    GameGlobal.socket.send(ID.CS_GET_CONSUMPTION_REWARD, { act_Id: activity, cfg_Ids: [...rewards] });
  }

  claimSevenLogin(activity: number, rewards: readonly number[]): void {
    GameGlobal.socket.send(ID.CS_GET_SEVEN_LOGIN_REWARD_INFO, { actId: activity, ids: [...rewards] });
  }

  requestRechargeRank(activity: number): void {
    GameGlobal.socket.send(ID.CS_RECHARGE_RANK_REQUEST, { actId: activity });
  }

  onRechargeRebate(reply: Reply<'SC_RECHARGE_REBATE'>): void {
    this.model.onRechargeRebate(reply);
    tell(MessageConst.RECHARGE_REBATE_DATA_CHANGE);
    tell(MessageConst.ACT_SHOW_HIDE);
  }

  onConsumptionState({ state }: Reply<'SC_CONSUMPTION_UPDATE_VO'>): void {
    this.model.onConsumptionStates([state]);
    tell(MessageConst.CONSUMPTION_DATA_CHANGE, state.actId);
    tell(MessageConst.ACT_SHOW_HIDE);
  }

  onConsumptionStates({ states }: Reply<'SC_TURN_CONSUMPTION_INFO_VO'>): void {
    this.model.onConsumptionStates(states);
  }

  onSevenLoginState(reply: Reply<'SC_SEVEN_LOGIN_REWARD_INFO'>): void {
    this.model.onSevenLoginState(reply);
    tell(MessageConst.SEVEN_LOGIN_DATA_CHANGE);
  }

  onRechargeRank(reply: Reply<'SC_RECHARGE_RANK_INFO'>): void {
    this.model.onRechargeRank(reply);
    tell(MessageConst.RECHARGE_RANK_INFO_CHANGE);
  }
}

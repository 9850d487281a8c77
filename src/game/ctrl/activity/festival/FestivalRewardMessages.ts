/** What festivals give for money, for jade that was spent, for days in the game and for places on a board. */
import { MessageFamily } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import { ServerConst } from '#data/const/ServerConst';
import type { ActivityModel } from '#game/model/ActivityModel';
import type { Reply } from '#game/model/Reply';
import type { ActivityCtrl } from '../../ActivityCtrl.ts';

/**
 * Brings four kinds of festival reward into the model and sends the claims for them. Four messages
 * go through `keep`, while the update of a single consumption state has a listener of its own,
 * because its news carries what the model returns. The field names of the requests differ in
 * spelling from one to the next and must stay as they are.
 */
const ID = ServerConst.MESSAGE_ID;
const M = MessageConst;

export class FestivalRewardMessages extends MessageFamily<ActivityModel> {
  onRechargeRebate = this.keep(
    ID.SC_RECHARGE_REBATE,
    this.model.onRechargeRebate,
    M.RECHARGE_REBATE_DATA_CHANGE,
    M.ACT_SHOW_HIDE,
  );
  /**
   * No news is named here, unlike for the single update below.
   */
  onConsumptionStates = this.keep(ID.SC_TURN_CONSUMPTION_INFO_VO, this.model.onConsumptionStates);
  onSevenLoginState = this.keep(
    ID.SC_SEVEN_LOGIN_REWARD_INFO,
    this.model.onSevenLoginState,
    M.SEVEN_LOGIN_DATA_CHANGE,
  );
  onRechargeRank = this.keep(
    ID.SC_RECHARGE_RANK_INFO,
    this.model.onRechargeRank,
    M.RECHARGE_RANK_INFO_CHANGE,
  );

  constructor(ctrl: ActivityCtrl) {
    super(ctrl);
    const { socket } = GameGlobal;
    // `super` must come first, since it also lets the kept fields be set up. The third argument
    // makes this object the receiver, so `this.model` works in the handler.
    socket.addListener(ID.SC_CONSUMPTION_UPDATE_VO, this.onConsumptionState, this);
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

  onConsumptionState(reply: Reply<'SC_CONSUMPTION_UPDATE_VO'>): void {
    // The model takes the reply before `tell` runs, because arguments are evaluated first.
    // Listeners thus find the new state already stored.
    tell(M.CONSUMPTION_DATA_CHANGE, this.model.onConsumptionState(reply));
    tell(M.ACT_SHOW_HIDE);
  }
}

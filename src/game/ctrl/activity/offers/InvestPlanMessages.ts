/** Hears what invest plans bring, and claims it. */
import { MessageFamily } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { ServerConst } from '#core/const/ServerConst';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import type { ActivityModel } from '#game/model/ActivityModel';
import type { Reply } from '#game/model/Reply';
import type { ActivityCtrl } from '../../ActivityCtrl.ts';

const { CS_GET_INVESTREWARD, SC_INVESTPLANINFO, SC_INVEST_PLAN_INFO_UPDATA } = ServerConst.MESSAGE_ID;

export class InvestPlanMessages extends MessageFamily<ActivityModel> {
  constructor(ctrl: ActivityCtrl) {
    super(ctrl);
    GameGlobal.socket.addListener(SC_INVESTPLANINFO, this.onInvestPlans, this);
    GameGlobal.socket.addListener(SC_INVEST_PLAN_INFO_UPDATA, this.onInvestPlanUpdate, this);
  }

  claimInvestPlan(ids: number[], activity: number): void {
    GameGlobal.socket.send(CS_GET_INVESTREWARD, { ids, act_id: activity });
  }

  onInvestPlans(reply: Reply<'SC_INVESTPLANINFO'>): void {
    this.model.setInvestPlans(reply);
    tell(MessageConst.INVEST_PLAN_DATA_CHANGE);
  }

  onInvestPlanUpdate(reply: Reply<'SC_INVEST_PLAN_INFO_UPDATA'>): void {
    this.model.updateInvestPlan(reply);
    tell(MessageConst.INVEST_PLAN_DATA_CHANGE);
  }
}

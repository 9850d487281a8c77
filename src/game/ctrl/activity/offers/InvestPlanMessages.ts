/** Hears what invest plans bring, and claims it. */
import { MessageFamily } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import { ServerConst } from '#data/const/ServerConst';
import type { ActivityModel } from '#game/model/ActivityModel';

/**
 * Keeps the plans in the model, as a full set and by single updates that share one piece of news,
 * and sends claims.
 */
const { CS_GET_INVESTREWARD, SC_INVESTPLANINFO, SC_INVEST_PLAN_INFO_UPDATA } = ServerConst.MESSAGE_ID;

export class InvestPlanMessages extends MessageFamily<ActivityModel> {
  onInvestPlans = this.keep(
    SC_INVESTPLANINFO,
    this.model.setInvestPlans,
    MessageConst.INVEST_PLAN_DATA_CHANGE,
  );
  onInvestPlanUpdate = this.keep(
    SC_INVEST_PLAN_INFO_UPDATA,
    this.model.updateInvestPlan,
    MessageConst.INVEST_PLAN_DATA_CHANGE,
  );

  /**
   * The list comes first and the activity second. It is handed over without a copy, so the
   * caller's own array is what goes into the request.
   */
  claimInvestPlan(ids: number[], activity: number): void {
    GameGlobal.socket.send(CS_GET_INVESTREWARD, { ids, act_id: activity });
  }
}

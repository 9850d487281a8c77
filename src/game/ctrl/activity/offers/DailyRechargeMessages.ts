/** Rewards for recharging so much within a day, and on several days. */
import { MessageFamily } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import { ServerConst } from '#data/const/ServerConst';
import type { ActivityModel } from '#game/model/ActivityModel';

const { CS_GET_CON_RECHARGE_REWARD, CS_GET_DAILYRECH_AWARD, SC_CON_RECARGE_INFO, SC_DAILYRECH_PANEL } =
  ServerConst.MESSAGE_ID;

export class DailyRechargeMessages extends MessageFamily<ActivityModel> {
  onDailyRechargeState = this.keep(
    SC_DAILYRECH_PANEL,
    this.model.setDailyRechargeState,
    MessageConst.DAILY_RECHARGE_DATA_CHANGE,
  );
  onDailyRechargeMilestones = this.keep(
    SC_CON_RECARGE_INFO,
    this.model.setDailyRechargeMilestones,
    MessageConst.CON_RECHARGE_UPDATE,
  );

  claimDailyRecharge(row: number): void {
    GameGlobal.socket.send(CS_GET_DAILYRECH_AWARD, { id: row });
  }

  /** What the last day has brought on which so much was recharged. */
  claimDailyRechargeMilestone(money: number): void {
    GameGlobal.socket.send(CS_GET_CON_RECHARGE_REWARD, { pay_money: money });
  }
}

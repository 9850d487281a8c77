/** Rewards for recharging so much within a day, and on several days. */
import { MessageFamily } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { ServerConst } from '#core/const/ServerConst';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import type { ActivityModel } from '#game/model/ActivityModel';
import type { Reply } from '#game/model/Reply';
import type { ActivityCtrl } from '../../ActivityCtrl.ts';

const { CS_GET_CON_RECHARGE_REWARD, CS_GET_DAILYRECH_AWARD, SC_CON_RECARGE_INFO, SC_DAILYRECH_PANEL } =
  ServerConst.MESSAGE_ID;

export class DailyRechargeMessages extends MessageFamily<ActivityModel> {
  constructor(ctrl: ActivityCtrl) {
    super(ctrl);
    const { socket } = GameGlobal;
    socket.addListener(SC_DAILYRECH_PANEL, this.onDailyRechargeState, this);
    socket.addListener(SC_CON_RECARGE_INFO, this.onDailyRechargeMilestones, this);
  }

  claimDailyRecharge(row: number): void {
    GameGlobal.socket.send(CS_GET_DAILYRECH_AWARD, { id: row });
  }

  /** What the last day has brought on which so much was recharged. */
  claimDailyRechargeMilestone(money: number): void {
    GameGlobal.socket.send(CS_GET_CON_RECHARGE_REWARD, { pay_money: money });
  }

  onDailyRechargeState(reply: Reply<'SC_DAILYRECH_PANEL'>): void {
    this.model.setDailyRechargeState(reply);
    tell(MessageConst.DAILY_RECHARGE_DATA_CHANGE);
  }

  onDailyRechargeMilestones(reply: Reply<'SC_CON_RECARGE_INFO'>): void {
    this.model.setDailyRechargeMilestones(reply);
    tell(MessageConst.CON_RECHARGE_UPDATE);
  }
}

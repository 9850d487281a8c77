/** Signing in, time online, the first recharge and the month cards. */
import { MessageFamily } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { ServerConst } from '#core/const/ServerConst';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import type { ActivityModel } from '#game/model/ActivityModel';
import type { Reply } from '#game/model/Reply';
import type { ActivityCtrl } from '../../ActivityCtrl.ts';

const ID = ServerConst.MESSAGE_ID;

export class WelfareMessages extends MessageFamily<ActivityModel> {
  constructor(ctrl: ActivityCtrl) {
    super(ctrl);
    const { socket } = GameGlobal;
    socket.addListener(ID.SC_ACTIVITY_DATA, this.onWelfareInfo, this);
    socket.addListener(ID.SC_SIGN_REWARD_UPDATE, this.onSignIn, this);
    socket.addListener(ID.SC_ONLINE_REWARD_UPDATE, this.onOnlineRewardClaimed, this);
    socket.addListener(ID.SC_LOGIN_AWARD_INFO, this.onSignDay8, this);
    socket.addListener(ID.SC_FIRST_RECHARGE_INFO, this.onFirstRecharge, this);
    socket.addListener(ID.SC_MONTH_CARD_UPDATE, this.onMonthCard, this);
  }

  signIn(day: number): void {
    GameGlobal.socket.send(ID.CS_GET_SIGN_REWARD, { id: day });
  }

  claimSignDay8(day: number): void {
    GameGlobal.socket.send(ID.CS_GET_SEVEN_LOGIN_REWARD, { id: day });
  }

  claimOnlineReward(row: number): void {
    GameGlobal.socket.send(ID.CS_GET_ONLINE_REWARD, { id: row });
  }

  /** `row` of `FIRST_RECHARGE_FIG`. */
  claimFirstRecharge(row: number): void {
    GameGlobal.socket.send(ID.CS_FIRST_RECHARGE_AWARD, { id: row - 1 });
  }

  claimMonthCard(card: number): void {
    GameGlobal.socket.send(ID.CS_MONTH_CARD_REWARD, { id: card });
  }

  onWelfareInfo(reply: Reply<'SC_ACTIVITY_DATA'>): void {
    this.model.onWelfareInfo(reply);
    tell(MessageConst.ACTIVITY_DATA_CHANGE);
    tell(MessageConst.MONTH_CARD_UPDATE);
  }

  onSignIn(reply: Reply<'SC_SIGN_REWARD_UPDATE'>): void {
    this.model.setSignedDays(reply);
    tell(MessageConst.ACTIVITY_DATA_CHANGE);
  }

  onOnlineRewardClaimed({ ids }: Reply<'SC_ONLINE_REWARD_UPDATE'>): void {
    this.model.onlineClaimedIds = ids;
    tell(MessageConst.ONLINE_UPDATE);
  }

  onSignDay8(reply: Reply<'SC_LOGIN_AWARD_INFO'>): void {
    this.model.setSignDay8(reply);
    tell(MessageConst.OPEN_SERVER_DATA_CHANGE);
  }

  onFirstRecharge(reply: Reply<'SC_FIRST_RECHARGE_INFO'>): void {
    this.model.firstRecharge.update(reply);
    tell(MessageConst.FIRST_RECHARGE_UPDATE);
    tell(MessageConst.ACT_SHOW_HIDE);
  }

  onMonthCard(reply: Reply<'SC_MONTH_CARD_UPDATE'>): void {
    this.model.monthCard.setCardInfo(reply);
    tell(MessageConst.MONTH_CARD_UPDATE);
    tell(MessageConst.ACT_SHOW_HIDE);
  }
}

/** Signing in, time online, the first recharge and the month cards. */
import { MessageFamily } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import { ActivityConst } from '#data/const/ActivityConst';
import { ServerConst } from '#data/const/ServerConst';
import type { ActivityModel } from '#game/model/ActivityModel';

/**
 * Ties the server's welfare replies to the activity model and sends the player's claims. Each
 * field hands `keep` a reply id, the model method that takes the reply and the news that go with
 * it. The methods below send one request apiece and return nothing, so a caller learns no outcome
 * from the call itself.
 */
const ID = ServerConst.MESSAGE_ID;
const M = MessageConst;
const { FIRST_RECHARGE, MONTH_CARD } = ActivityConst.ENTRY_INDEX;

export class WelfareMessages extends MessageFamily<ActivityModel> {
  onWelfareInfo = this.keep(ID.SC_ACTIVITY_DATA, this.model.onWelfareInfo, M.ACTIVITY_DATA_CHANGE);
  onSignIn = this.keep(ID.SC_SIGN_REWARD_UPDATE, this.model.onSignIn, M.ACTIVITY_DATA_CHANGE);
  onOnlineRewardClaimed = this.keep(
    ID.SC_ONLINE_REWARD_UPDATE,
    this.model.onOnlineRewardClaimed,
    M.ONLINE_UPDATE,
  );
  onSignDay8 = this.keep(ID.SC_LOGIN_AWARD_INFO, this.model.onSignDay8, M.OPEN_SERVER_DATA_CHANGE);
  /**
   * `ACT_SHOW_HIDE` has to carry the entry index, and a bare news id has no room for an argument,
   * so it goes in as a callback after the two plain news. `onMonthCard` does the same with its own
   * index.
   */
  onFirstRecharge = this.keep(
    ID.SC_FIRST_RECHARGE_INFO,
    this.model.onFirstRecharge,
    M.FIRST_RECHARGE_UPDATE,
    M.RECHARG_CHANGE,
    () => tell(M.ACT_SHOW_HIDE, FIRST_RECHARGE),
  );
  onMonthCard = this.keep(ID.SC_MONTH_CARD_UPDATE, this.model.onMonthCard, M.MONTH_CARD_UPDATE, () =>
    tell(M.ACT_SHOW_HIDE, MONTH_CARD),
  );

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
    // The id sent is one below the row: row 1 goes out as 0, row 3 as 2. The other claims here
    // send their number unchanged.
    GameGlobal.socket.send(ID.CS_FIRST_RECHARGE_AWARD, { id: row - 1 });
  }

  claimMonthCard(card: number): void {
    GameGlobal.socket.send(ID.CS_MONTH_CARD_REWARD, { id: card });
  }
}

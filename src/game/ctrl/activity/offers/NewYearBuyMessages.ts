/** The sale at the turn of the year. */
import { MessageFamily } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import { ServerConst } from '#data/const/ServerConst';
import type { ActivityModel } from '#game/model/ActivityModel';
import type { Reply } from '#game/model/Reply';
import type { ActivityCtrl } from '../../ActivityCtrl.ts';

/**
 * Asks for the sale, passes the reply on as news and sends purchases. Nothing is stored in the
 * model here, so a window must listen before it asks, and one that opens later has to ask again.
 */
const { CS_GET_NEWYEARBUY, CS_NEWYEARBUY_BUY, SC_NEWYEARBUY_INFO } = ServerConst.MESSAGE_ID;

export class NewYearBuyMessages extends MessageFamily<ActivityModel> {
  constructor(ctrl: ActivityCtrl) {
    super(ctrl);
    GameGlobal.socket.addListener(SC_NEWYEARBUY_INFO, this.onNewYearBuy, this);
  }

  requestNewYearBuy(): void {
    // The request has no fields, but an empty object is still sent as its body.
    GameGlobal.socket.send(CS_GET_NEWYEARBUY, {});
  }

  buyNewYearGift(gift: number): void {
    GameGlobal.socket.send(CS_NEWYEARBUY_BUY, { id: gift });
  }

  /**
   * The whole reply goes along with the news, which is how listeners get the data.
   */
  onNewYearBuy(reply: Reply<'SC_NEWYEARBUY_INFO'>): void {
    tell(MessageConst.NEW_YEAR_BUY_INFO_UPDATE, reply);
  }
}

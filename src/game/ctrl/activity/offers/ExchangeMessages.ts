/** What is exchanged for the tokens of activities. */
import { MessageFamily } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import { ServerConst } from '#data/const/ServerConst';
import type { ActivityModel } from '#game/model/ActivityModel';

/**
 * Keeps the state of the exchange in the model and sends what the player wants to exchange. The
 * request names the row and how many times, but no activity, and neither number is checked here.
 */
const { CS_EXCHANGE_GOODSCOM, SC_LIMITEXCHANGE_INFOCOM } = ServerConst.MESSAGE_ID;

export class ExchangeMessages extends MessageFamily<ActivityModel> {
  onExchangeState = this.keep(
    SC_LIMITEXCHANGE_INFOCOM,
    this.model.onExchangeState,
    MessageConst.EXCHANGE_DATA_CHANGE,
  );

  exchange(id: number, count: number): void {
    GameGlobal.socket.send(CS_EXCHANGE_GOODSCOM, { id, count });
  }
}

/** What is exchanged for the tokens of activities. */
import { MessageFamily } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { ServerConst } from '#core/const/ServerConst';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import type { ActivityModel } from '#game/model/ActivityModel';
import type { Reply } from '#game/model/Reply';
import type { ActivityCtrl } from '../../ActivityCtrl.ts';

const { CS_EXCHANGE_GOODSCOM, SC_LIMITEXCHANGE_INFOCOM } = ServerConst.MESSAGE_ID;

export class ExchangeMessages extends MessageFamily<ActivityModel> {
  constructor(ctrl: ActivityCtrl) {
    super(ctrl);
    GameGlobal.socket.addListener(SC_LIMITEXCHANGE_INFOCOM, this.onExchangeState, this);
  }

  exchange(id: number, count: number): void {
    GameGlobal.socket.send(CS_EXCHANGE_GOODSCOM, { id, count });
  }

  onExchangeState(reply: Reply<'SC_LIMITEXCHANGE_INFOCOM'>): void {
    this.model.onExchangeState(reply);
    tell(MessageConst.EXCHANGE_DATA_CHANGE);
  }
}

/** The search for relics, whose shop has a currency of its own. */
import { MessageFamily } from '#core/base/Family';
import { ServerConst } from '#core/const/ServerConst';
import { GameGlobal } from '#core/GameGlobal';
import type { ActivityModel } from '../../model/ActivityModel.ts';

const { CS_YJTB_SHOP_BUY } = ServerConst.MESSAGE_ID;

export class RelicSearchMessages extends MessageFamily<ActivityModel> {
  buyActivityGoods(id: number, count: number): void {
    GameGlobal.socket.send(CS_YJTB_SHOP_BUY, { buyId: id, buyNum: count });
  }
}

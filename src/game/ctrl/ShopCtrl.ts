/** Buys in the shops. */
import { BaseCtrl } from '#core/base/BaseCtrl';
import { ServerConst } from '#core/const/ServerConst';
import type { SystemConst } from '#core/const/SystemConst';
import { GameGlobal } from '#core/GameGlobal';
import { ShopModel } from '../model/ShopModel.ts';

declare module '#core/GameSystem' {
  interface Controllers {
    [SystemConst.SYSTEM_ID.SHOP]: ShopCtrl;
  }
}

export class ShopCtrl extends BaseCtrl<ShopModel> {
  override init(): void {
    this.initModel(ShopModel);
  }

  /** `extra` is 1 for material that a level-up lacks. */
  buy(id: number, num: number, extra = 0): void {
    GameGlobal.socket.send(ServerConst.MESSAGE_ID.CS_SHOP_BUY, { id, num, extra });
  }
}

/** Buys in the shops, and hears what they offer. The server tells that by itself. */
import { BaseCtrl } from '#core/base/BaseCtrl';
import { MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import { ServerConst } from '#data/const/ServerConst';
import type { SystemConst } from '#data/const/SystemConst';
import { ShopModel } from '../model/ShopModel.ts';

/**
 * Sends purchases and passes four kinds of shop messages on to the model. `buy` changes nothing by
 * itself: what was bought reaches the model with a later SC_SHOP_BUYDATAUPDATE.
 */
declare module '#core/GameSystem' {
  interface Controllers {
    [SystemConst.SYSTEM_ID.SHOP]: ShopCtrl;
  }
}

const { CS_SHOP_BUY, SC_SHOP_DATA, SC_SHOP_BUYDATAUPDATE, SC_SHOP_MYSTERYDATAUPDATE, SC_PAY_RESULT } =
  ServerConst.MESSAGE_ID;

export class ShopCtrl extends BaseCtrl<ShopModel> {
  /**
   * No news is named here, unlike for purchases and refreshes.
   */
  onShopInfo = this.keep(SC_SHOP_DATA, info => this.model.setShopInfo(info));
  onBuyResult = this.keep(
    SC_SHOP_BUYDATAUPDATE,
    result => this.model.setBuyResult(result),
    MessageConst.SHOP_BUY_LIST_CHANG,
  );
  /**
   * A refresh names two pieces of news, one for the list and one for the shine.
   */
  onShopRefresh = this.keep(
    SC_SHOP_MYSTERYDATAUPDATE,
    change => this.model.setRefresh(change),
    MessageConst.MYSTERY_SHOP_BUY_LIST_CHANG,
    MessageConst.SHOP_CHECK_SHINE,
  );
  onPlatformNotice = this.keep(SC_PAY_RESULT, notice => this.model.forwardToPlatform(notice));

  override init(): void {
    this.initModel(ShopModel);
  }

  /** `extra` is 1 for material that a level-up lacks. */
  buy(id: number, num: number, extra = 0): void {
    // Without a third argument `extra` goes out as 0: `buy(7, 2)` sends id 7, num 2, extra 0.
    GameGlobal.socket.send(CS_SHOP_BUY, { id, num, extra });
  }
}

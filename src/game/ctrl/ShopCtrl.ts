/** Buys in the shops, and hears what they offer. The server tells that by itself. */
import { BaseCtrl } from '#core/base/BaseCtrl';
import { MessageConst } from '#core/const/MessageConst';
import { ServerConst } from '#core/const/ServerConst';
import type { SystemConst } from '#core/const/SystemConst';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import type { Reply } from '../model/Reply.ts';
import { ShopModel } from '../model/ShopModel.ts';

declare module '#core/GameSystem' {
  interface Controllers {
    [SystemConst.SYSTEM_ID.SHOP]: ShopCtrl;
  }
}

const { CS_SHOP_BUY, SC_SHOP_DATA, SC_SHOP_BUYDATAUPDATE, SC_SHOP_MYSTERYDATAUPDATE, SC_PAY_RESULT } =
  ServerConst.MESSAGE_ID;

export class ShopCtrl extends BaseCtrl<ShopModel> {
  override init(): void {
    this.initModel(ShopModel);
    const { socket } = GameGlobal;
    socket.addListener(SC_SHOP_DATA, this.onShopInfo, this);
    socket.addListener(SC_SHOP_BUYDATAUPDATE, this.onBuyResult, this);
    socket.addListener(SC_SHOP_MYSTERYDATAUPDATE, this.onShopRefresh, this);
    socket.addListener(SC_PAY_RESULT, this.onPlatformNotice, this);
  }

  /** `extra` is 1 for material that a level-up lacks. */
  buy(id: number, num: number, extra = 0): void {
    GameGlobal.socket.send(CS_SHOP_BUY, { id, num, extra });
  }

  private onShopInfo(info: Reply<'SC_SHOP_DATA'>): void {
    this.model.setShopInfo(info);
  }

  private onBuyResult(result: Reply<'SC_SHOP_BUYDATAUPDATE'>): void {
    this.model.setBuyResult(result);
    tell(MessageConst.SHOP_BUY_LIST_CHANG);
  }

  private onShopRefresh(change: Reply<'SC_SHOP_MYSTERYDATAUPDATE'>): void {
    this.model.setRefresh(change);
    tell(MessageConst.MYSTERY_SHOP_BUY_LIST_CHANG);
    tell(MessageConst.SHOP_CHECK_SHINE);
  }

  private onPlatformNotice(notice: Reply<'SC_PAY_RESULT'>): void {
    this.model.forwardToPlatform(notice);
  }
}

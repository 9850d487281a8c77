/** Buys in the shops. */
import { BaseCtrl } from '../../core/base/BaseCtrl.ts';
import type { SystemConst } from '../../core/const/SystemConst.ts';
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
}

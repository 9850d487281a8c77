/** Uses, sells and composes items. */
import { BaseCtrl } from '../../core/base/BaseCtrl.ts';
import type { SystemConst } from '../../core/const/SystemConst.ts';
import { ItemModel } from '../model/ItemModel.ts';

declare module '#core/GameSystem' {
  interface Controllers {
    [SystemConst.SYSTEM_ID.ITEM]: ItemCtrl;
  }
}

export class ItemCtrl extends BaseCtrl<ItemModel> {
  override init(): void {
    this.initModel(ItemModel);
  }
}

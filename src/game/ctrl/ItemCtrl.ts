/** Hears what is in the bags. */
import { BaseCtrl } from '../../core/base/BaseCtrl.ts';
import { MessageConst } from '../../core/const/MessageConst.ts';
import { ServerConst } from '../../core/const/ServerConst.ts';
import type { SystemConst } from '../../core/const/SystemConst.ts';
import { GameGlobal } from '../../core/GameGlobal.ts';
import { ItemModel } from '../model/ItemModel.ts';

declare module '#core/GameSystem' {
  interface Controllers {
    [SystemConst.SYSTEM_ID.ITEM]: ItemCtrl;
  }
}

const { SC_BAG_DATA_LIST, SC_BAG_DATA_UPDATE } = ServerConst.MESSAGE_ID;

export class ItemCtrl extends BaseCtrl<ItemModel> {
  override init(): void {
    this.initModel(ItemModel);
    const { messager, socket } = GameGlobal;
    socket.addListener(SC_BAG_DATA_LIST, this.model.onBagList, this.model);
    socket.addListener(
      SC_BAG_DATA_UPDATE,
      delta => {
        this.model.onBagDelta(delta);
        messager.dispatch(MessageConst.PACKAGE_DATA_CHANGE, delta.kind);
        messager.dispatch(MessageConst.HERO_CHECK_SHINE);
      },
      this,
    );
  }
}

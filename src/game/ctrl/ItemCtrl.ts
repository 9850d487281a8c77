/** Hears what is in the bags, and uses it. */
import type { Replies } from '#data/messages/Messages';
import { BaseCtrl } from '../../core/base/BaseCtrl.ts';
import { CommonConst } from '../../core/const/CommonConst.ts';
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

const { SC_BAG_DATA_LIST, SC_BAG_DATA_UPDATE, SC_BAG_SHOW_GETTED_ITEMS, SC_BAG_HISTROY_GETTED_ITEMS } =
  ServerConst.MESSAGE_ID;
const { CS_BAG_USE_BY_SYSID } = ServerConst.MESSAGE_ID;

type Gains = Replies[typeof SC_BAG_SHOW_GETTED_ITEMS];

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
    socket.addListener(SC_BAG_SHOW_GETTED_ITEMS, this.onGainedItems, this);
    socket.addListener(SC_BAG_HISTROY_GETTED_ITEMS, this.model.onOwnedEquipIds, this.model);
  }

  /** `position` is the player's choice, from 1, among what the item offers. */
  useItem(item: number, count: number, position = 0): void {
    GameGlobal.socket.send(CS_BAG_USE_BY_SYSID, { sysId: item, count, pos: position });
  }

  /** The first group is shown, unless a window waits for what it has bought. */
  private onGainedItems({ reason, groups }: Gains): void {
    const { messager } = GameGlobal;
    if (reason === CommonConst.ITEM_SOURCE.SOURCE_JIN_SHENG_LING) {
      messager.dispatch(MessageConst.AUTO_BUY_JIN_SHENG_LING);
      return;
    }
    const [first] = groups.sort((a, b) => a.order - b.order);
    const gains = first?.items.map(({ itemId, count }) => [itemId, count]) ?? [];
    messager.dispatch(MessageConst.SHOW_GET_REWARDS, gains);
  }
}

/** Hears what is in the bags, and uses it, sells it, and makes other things of it. */
import { BaseCtrl } from '#core/base/BaseCtrl';
import { MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import { type BagKind, PackageConst } from '#data/const/PackageConst';
import { ServerConst } from '#data/const/ServerConst';
import type { SystemConst } from '#data/const/SystemConst';
import type { Requests } from '#data/messages/Messages';
import { ItemModel } from '../model/ItemModel.ts';
import type { Reply } from '../model/Reply.ts';

declare module '#core/GameSystem' {
  interface Controllers {
    [SystemConst.SYSTEM_ID.ITEM]: ItemCtrl;
  }
}

const ID = ServerConst.MESSAGE_ID;
const M = MessageConst;

/** `uid` is the item id of the pieces, `count` how many of them it takes; `pos` stays 0. */
export type Pieces = Requests[typeof ID.CS_BAG_PROP_USE_BY_ID_LIST]['ids'][number];

export class ItemCtrl extends BaseCtrl<ItemModel> {
  onBagList = this.keep(ID.SC_BAG_DATA_LIST, list => this.model.onBagList(list));
  onGainedItems = this.keep(ID.SC_BAG_SHOW_GETTED_ITEMS, gains => this.model.onGainedItems(gains));
  onOwnedEquipIds = this.keep(ID.SC_BAG_HISTROY_GETTED_ITEMS, ids => this.model.onOwnedEquipIds(ids));

  override init(): void {
    this.initModel(ItemModel);
    const { socket } = GameGlobal;
    socket.addListener(ID.SC_BAG_DATA_UPDATE, this.onBagDelta, this);
    socket.addListener(ID.SC_BAG_DATA, this.onBagReplace, this);
    socket.addListener(ID.SC_FORGE_AWARD_RETURN, this.onNoticeIdList, this);
    socket.addListener(ID.SC_COMPOUND_SUCCESS, this.onWorkshopNotice, this);
  }

  // ---- what the server tells

  private onBagDelta(delta: Reply<'SC_BAG_DATA_UPDATE'>): void {
    this.model.onBagDelta(delta);
    this.tellChange(delta.kind);
  }

  private onBagReplace(bag: Reply<'SC_BAG_DATA'>): void {
    this.model.onBagReplace(bag);
    this.tellChange(bag.kind);
    if (bag.kind !== PackageConst.BAG_KIND.TYPE_EQUIP) return;
    GameGlobal.messager.dispatch(M.PACKAGE_EQUIP_DATA_CHANGE);
  }

  /** Heroes may now have something to grow with. */
  private tellChange(kind: number): void {
    GameGlobal.messager.dispatch(M.PACKAGE_DATA_CHANGE, kind);
    GameGlobal.messager.dispatch(M.HERO_CHECK_SHINE);
  }

  private onNoticeIdList(notice: Reply<'SC_FORGE_AWARD_RETURN'>): void {
    this.model.onNoticeIdList(notice);
    if (notice.ids.length > 0) GameGlobal.messager.dispatch(M.FORGE_AWARD_RETURN);
  }

  private onWorkshopNotice(): void {
    GameGlobal.messager.dispatch(M.COMPOUND_SUCCESS);
  }

  // ---- what the player does; the bags change by the server's answer

  /** `position` is the player's choice, from 1, among what the item offers. */
  useItem(item: number, count: number, position = 0): void {
    GameGlobal.socket.send(ID.CS_BAG_USE_BY_SYSID, { sysId: item, count, pos: position });
  }

  composeItems(pieces: Pieces[]): void {
    GameGlobal.socket.send(ID.CS_BAG_PROP_USE_BY_ID_LIST, { ids: pieces });
  }

  /** The id is the unique one. */
  sellItem(kind: BagKind, id: number, count: number): void {
    if (count > 0) GameGlobal.socket.send(ID.CS_BAG_PROP_SELL_BY_ID, { type: kind, id, count });
  }

  setItemList(list: number[]): void {
    GameGlobal.socket.send(ID.CS_EQUIP_OFFLINE_SET, { set_item_list: list });
  }

  /** Takes things apart, or begins anew with them; `type` is one of `PackageConst.RESOLVE_KIND`. */
  batchOperate(type: number, ids: number[]): void {
    GameGlobal.socket.send(ID.CS_FORGE_ACT, { type, ids });
  }

  /** Takes talismans apart that nobody has worked on. */
  actOnUids(ids: number[]): void {
    GameGlobal.socket.send(ID.CS_HERO_TALISMAN_RESOLVE, { ids });
  }
}

/** What the player owns, and where more of it comes from. */
import type { Replies } from '#data/messages/Messages';
import { BaseModel } from '../../core/base/BaseModel.ts';
import type { BagKind } from '../../core/const/PackageConst.ts';
import type { ServerConst } from '../../core/const/ServerConst.ts';
import { GameGlobal } from '../../core/GameGlobal.ts';
import { BagPropItemData } from './package/BagPropItemData.ts';

type BagList = Replies[typeof ServerConst.MESSAGE_ID.SC_BAG_DATA_LIST];
type BagDelta = Replies[typeof ServerConst.MESSAGE_ID.SC_BAG_DATA_UPDATE];
type ItemRecord = BagDelta['changed'][number];

/** Bought for money. */
const JADE = 1001;
const NO_SHOP = '仙玉不足';
const GO_TO_SHOP = '仙玉不足，是否前往充值？';

export class ItemModel extends BaseModel {
  /** Kind of bag to what lies in it. */
  private readonly bags = new Map<number, BagPropItemData[]>();

  onBagList({ bags }: BagList): void {
    this.bags.clear();
    for (const { kind, items } of bags) {
      this.bags.set(
        kind,
        items.map(item => itemOf(item, kind)),
      );
    }
  }

  onBagDelta({ kind, changed, removed }: BagDelta): void {
    const gone = new Set([...removed, ...changed.map(({ uid }) => uid)]);
    const kept = (this.bags.get(kind) ?? []).filter(({ uid }) => !gone.has(uid));
    this.bags.set(kind, [...kept, ...changed.map(item => itemOf(item, kind))]);
  }

  /** Of things in the bags. For whatever counts like an item, ask the player model. */
  getItemCount(id: number): number {
    let count = 0;
    for (const items of this.bags.values()) {
      for (const item of items) if (item.itemId === id) count += item.count;
    }
    return count;
  }

  showItemSource(item: number): void {
    const { settings, tips, viewer } = GameGlobal;
    if (item !== JADE) viewer.open('ITEM_FROM', item);
    else if (settings.hideActivities || (settings.simpleMode && settings.restricted)) tips.tip(NO_SHOP);
    else viewer.open('ALERT_UI', GO_TO_SHOP, () => viewer.show('CHARGE_WIN'));
  }
}

function itemOf(record: ItemRecord, kind: number): BagPropItemData {
  const item = new BagPropItemData();
  item.initFromServer(record, kind as BagKind);
  return item;
}

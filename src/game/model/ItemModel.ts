/** What the player owns, and where more of it comes from. */
import type { Replies } from '#data/messages/Messages';
import type { ItemCount } from '#data/tables/Tables';
import { BaseModel } from '../../core/base/BaseModel.ts';
import { ActivityConst } from '../../core/const/ActivityConst.ts';
import type { BagKind } from '../../core/const/PackageConst.ts';
import type { ServerConst } from '../../core/const/ServerConst.ts';
import { SystemConst } from '../../core/const/SystemConst.ts';
import { GameGlobal } from '../../core/GameGlobal.ts';
import { ConfigUtil } from '../../core/utils/ConfigUtil.ts';
import { BagPropItemData } from './package/BagPropItemData.ts';

type BagList = Replies[typeof ServerConst.MESSAGE_ID.SC_BAG_DATA_LIST];
type BagDelta = Replies[typeof ServerConst.MESSAGE_ID.SC_BAG_DATA_UPDATE];
type ItemRecord = BagDelta['changed'][number];

const { SEARCH_COST, SHOP_COST } = ActivityConst.SEARCH_COST_ITEM;

/** Bought for money. */
const JADE = 1001;
const NO_SHOP = '仙玉不足';
const GO_TO_SHOP = '仙玉不足，是否前往充值？';

export class ItemModel extends BaseModel {
  /** Kind of bag to what lies in it. */
  private readonly bags = new Map<number, BagPropItemData[]>();

  /** Equipment and heroes that the player has ever had; none until the server has told. */
  ownedEquipIds: readonly number[] | null = null;

  onOwnedEquipIds({ ids }: Replies[typeof ServerConst.MESSAGE_ID.SC_BAG_HISTROY_GETTED_ITEMS]): void {
    this.ownedEquipIds = ids;
  }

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
    const digs = GameGlobal.system.getModel(SystemConst.SYSTEM_ID.ACTIVITY).relicSearch;
    if (digs && id === SEARCH_COST) return digs.tickets;
    if (digs && id === SHOP_COST) return digs.coins;
    return this.count(({ itemId }) => itemId === id);
  }

  /** Only those that nobody has worked on yet, as exchanges take them. */
  countPlainInBag(id: number): number {
    return this.count(item => item.itemId === id && isPlain(item));
  }

  /** With `showSource` the player learns where more of the item comes from. */
  hasEnough(id: number, count: number, showSource = false): boolean {
    const player = GameGlobal.system.getModel(SystemConst.SYSTEM_ID.PLAYER);
    if (!id || !count || player.getResourceAmount(id) >= count) return true;
    if (showSource) this.showItemSource(id, true);
    return false;
  }

  hasAllCosts(costs: readonly ItemCount[], showSource = false): boolean {
    return costs.every(([id, count]) => this.hasEnough(id, count, showSource));
  }

  /** Where nothing leads to the item, a tip can say that there is too little of it. */
  showItemSource(id: number, showTip = false): void {
    const { settings, tips, viewer } = GameGlobal;
    if (id === JADE) {
      if (settings.hideActivities || (settings.simpleMode && settings.restricted)) tips.tip(NO_SHOP);
      else viewer.open('ALERT_UI', GO_TO_SHOP, () => viewer.show('CHARGE_WIN'));
      return;
    }
    const item = ConfigUtil.getItem(id);
    if (item?.sources?.length) viewer.open('ITEM_FROM', id, undefined, true);
    else if (item && showTip) tips.tip(`${item.name}不足`);
  }

  private count(counts: (item: BagPropItemData) => boolean): number {
    let count = 0;
    for (const items of this.bags.values()) {
      for (const item of items) if (counts(item)) count += item.count;
    }
    return count;
  }
}

function isPlain({ equipInfo }: BagPropItemData): boolean {
  const { level, refine, star, gems } = equipInfo;
  return level === 0 && refine === 0 && star === 0 && gems.length === 0;
}

function itemOf(record: ItemRecord, kind: number): BagPropItemData {
  const item = new BagPropItemData();
  item.initFromServer(record, kind as BagKind);
  return item;
}

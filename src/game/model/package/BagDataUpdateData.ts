/** News of one bag: merges them into it, and tells the player what is new. */
import { BaseClass } from '#core/base/BaseClass';
import { MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { type BagKind, PackageConst } from '#data/const/PackageConst';
import type { ServerConst } from '#data/const/ServerConst';
import type { Replies } from '#data/messages/Messages';
import type { ItemCount } from '#data/tables/Tables';
import type { ItemModel } from '../ItemModel.ts';
import { type BagData, bagItemsOf } from './BagData.ts';
import type { BagPropItemData } from './BagPropItemData.ts';
import { ADDED, ANNOUNCED, LUCK_WHEEL, PENDING, QUIET, REVEALED, TALISMAN_EXCHANGE } from './gainReasons.ts';

/**
 * Merges the server's changes into a bag that the model already holds, then tells windows and the
 * player. Things that are gone leave first, changed ones are put in by uid, and the bag is sorted
 * before anyone hears of it. The reason of the change decides what counts as new and how it is
 * announced. While merging, the counts of the incoming items may be turned from totals into gains.
 */
type Delta = Replies[typeof ServerConst.MESSAGE_ID.SC_BAG_DATA_UPDATE];

const { TYPE_EQUIP, TYPE_FATE_STAR, TYPE_PROP } = PackageConst.BAG_KIND;

/** What a draw with a ticket takes. */
const RECRUIT_TICKET = 188;

export class BagDataUpdateData extends BaseClass {
  private readonly model: ItemModel;
  kind: BagKind = TYPE_PROP;
  reason = 0;
  items: BagPropItemData[] = [];
  removedUids: number[] = [];

  constructor(model: ItemModel) {
    super();
    this.model = model;
  }

  override parseRecord({ kind, reason, changed, removed }: Delta): void {
    this.kind = kind as BagKind;
    this.reason = reason;
    this.removedUids = removed;
    // No known items are passed, so these are fresh objects and the bag still holds the old counts
    // to compare with.
    this.items = bagItemsOf(changed, this.kind);
    this.merge();
  }

  /** The bags that the server has not told yet come whole. */
  merge(): void {
    const { kind, model } = this;
    const bag = model.bags?.[kind];
    if (!bag) return;
    const { messager } = GameGlobal;
    const ticket = ConfigUtil.getParam(RECRUIT_TICKET, 0);
    // Taken before anything changes, since the red point is told only if the number of tickets
    // differs afterwards.
    const tickets = model.getItemCount(ticket);

    for (const uid of this.removedUids) model.removeFromListByUid(uid, bag.items);
    const news = this.mergeItems(bag);

    if (model.getItemCount(ticket) !== tickets) messager.dispatch(MessageConst.RECRUIT_RED_POINT_CHANGE);
    // New things were put at the end, so the sorting must come before the messages that make
    // windows read the bag.
    bag.sortByKind();
    messager.dispatch(MessageConst.PACKAGE_DATA_CHANGE, kind);
    if (kind === TYPE_EQUIP) messager.dispatch(MessageConst.PACKAGE_EQUIP_DATA_CHANGE);
    if (news.length > 0) this.tellNews(news);
  }

  /** Gives what counts as new. */
  private mergeItems(bag: BagData): BagPropItemData[] {
    const { reason, items } = this;
    // The first matching list wins, so the order of these checks counts for a reason that stands
    // in several.
    if (ANNOUNCED.includes(reason) || reason === LUCK_WHEEL) return this.mergeGains(bag);
    if (REVEALED.includes(reason)) {
      // The filter also does the merging: put runs for every item, and only those new to the bag
      // remain.
      const added = items.filter(item => put(bag, item) === null);
      const stars = added.filter(({ bagKind }) => bagKind === TYPE_FATE_STAR).reverse();
      if (stars.length > 0) GameGlobal.messager.dispatch(MessageConst.GET_FATE_STAR, stars);
      // An empty list keeps tellNews from running; the stars were announced above.
      return [];
    }
    if (QUIET.includes(reason)) {
      for (const item of items) put(bag, item);
      return [];
    }
    return this.mergeOthers(bag);
  }

  /** Counts what has come; what a heap has lost is no gain. */
  private mergeGains(bag: BagData): BagPropItemData[] {
    const gained = this.items.filter(item => {
      // The bag's own object already has the new total, so only the incoming one becomes the gain.
      // From 5 to 8 the bag shows 8 and the item 3; from 8 to 5 it is -3 and drops out. A new item
      // lies in the bag itself, so its count must stay as it is, hence the 0.
      item.count -= put(bag, item) ?? 0;
      return item.count > 0;
    });
    // The wheel's gains skip this message but are still returned as news.
    if (this.reason !== LUCK_WHEEL) {
      const gains = gained.map(({ itemId, count }): ItemCount => [itemId, count]);
      GameGlobal.messager.dispatch(MessageConst.SHOW_GET_REWARDS, gains);
    }
    return gained;
  }

  private mergeOthers(bag: BagData): BagPropItemData[] {
    const { items, reason } = this;
    const countsAdded = ADDED.includes(reason);
    const news = items.filter(item => {
      const before = put(bag, item);
      // For the reasons in ADDED, a thing new to the bag is no news; only a heap that grew is, and
      // its count becomes the growth. For other reasons both are news, with the full count.
      if (before === null) return !countsAdded;
      const isMore = item.count > before;
      if (countsAdded && isMore) item.count -= before;
      return isMore;
    });
    if (reason === TALISMAN_EXCHANGE && items[0]) {
      GameGlobal.messager.dispatch(MessageConst.TALISMAN_EXCHANGE_TALISMAN, items[0]);
    }
    return news;
  }

  private tellNews(news: BagPropItemData[]): void {
    const { model, kind, reason } = this;
    const { messager } = GameGlobal;
    if (kind === TYPE_EQUIP && model.ownedEquipIds) {
      const ids = news.map(({ itemId }) => itemId);
      // A set, because several pieces may share an item id.
      model.ownedEquipIds = [...new Set([...model.ownedEquipIds, ...ids])];
    }
    // These wait in the model instead of being shown now.
    if (PENDING.includes(reason)) model.pendingGainedItems = news;
    else {
      // Gets a copy, so that reordering or emptying it would not touch the list that the message
      // carries.
      model.pickNotableNewItem([...news]);
      messager.dispatch(MessageConst.PACKAGE_MC_GO, news);
    }
    if (kind !== TYPE_EQUIP) return;
    // Sorted as a copy too, since the list has already been handed on. The best pieces are offered
    // first.
    for (const item of [...news].sort((a, b) => b.quality - a.quality)) {
      if (model.bestSlotForEquip(item, false) > 0) {
        messager.dispatch(MessageConst.HERO_OR_EQUIP_QUICK_TIP, item, true);
      }
    }
  }
}

/** Gives how many there were before; nothing for a thing that is new to the bag. */
function put({ items }: BagData, item: BagPropItemData): number | null {
  // Matched by uid, not by item id: two pieces of the same equipment stay apart.
  const twin = items.find(({ uid }) => uid === item.uid);
  if (!twin) {
    items.push(item);
    return null;
  }
  // Must be read before the update overwrites it. The old object stays in the bag and takes the
  // new values.
  const before = twin.count;
  twin.mergeUpdate(item);
  return before;
}

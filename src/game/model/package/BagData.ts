/** One bag: what lies in it, in the order in which windows show it. */
import { BaseClass } from '#core/base/BaseClass';
import { type BagKind, PackageConst } from '#data/const/PackageConst';
import type { ServerConst } from '#data/const/ServerConst';
import type { Replies } from '#data/messages/Messages';
import { BagPropItemData } from './BagPropItemData.ts';
import { byKeys, type Keys } from './byKeys.ts';

/**
 * Turns the server's records of a bag into item objects and sorts them by the keys that suit the
 * kind of bag. A whole bag replaces the old list but reuses objects with the same uid, so whoever
 * holds an item sees its new values. News of a bag goes through the same conversion, without known
 * items.
 */
type BagRecord = Replies[typeof ServerConst.MESSAGE_ID.SC_BAG_DATA];
type Order = Keys<BagPropItemData>;

const { TYPE_EQUIP, TYPE_PROP, TYPE_FATE_STAR, TYPE_TALISMAN, TYPE_XIANHUN, TYPE_SHENBING, TYPE_MOUNT } =
  PackageConst.BAG_KIND;

/**
 * Ends the other orders, so that things of equal worth still have a fixed place.
 */
const byId: Order = [item => item.itemId, item => item.uid];
/**
 * Keys are compared one after another; a minus sign puts the greatest first.
 */
const charms: Order = [item => -item.quality, item => -item.equipInfo.level, ...byId];
const gear: Order = [
  item => -item.quality,
  item => -item.equipInfo.level,
  item => -item.equipInfo.refine,
  item => -item.equipInfo.star,
  item => -item.equipInfo.train,
  ...byId,
];

/** The best first. */
export const equipmentByWorth: Order = [
  item => -item.quality,
  item => -item.power,
  item => -item.equipInfo.level,
  item => -item.equipInfo.refine,
  item => -item.gemTotal(),
  item => -item.equipInfo.star,
];

/** Other bags keep the server's order. */
const ORDERS: Partial<Record<BagKind, Order>> = {
  [TYPE_PROP]: [item => (item.usable ? 0 : 1), item => -item.quality, ...byId],
  [TYPE_EQUIP]: [...equipmentByWorth, ...byId],
  [TYPE_FATE_STAR]: charms,
  [TYPE_TALISMAN]: charms,
  [TYPE_XIANHUN]: charms,
  [TYPE_SHENBING]: gear,
  [TYPE_MOUNT]: gear,
};

/** What the server tells of the things in a bag of that kind. Those that are `known` stay the same objects. */
export function bagItemsOf(
  records: BagRecord['items'],
  kind: BagKind,
  known: readonly BagPropItemData[] = [],
): BagPropItemData[] {
  // Without known items every record gets a new object. Known ones that the records no longer name
  // are left out of the result.
  const byUid = new Map(known.map(item => [item.uid, item]));
  return records.map(record => {
    const item = byUid.get(record.uid) ?? new BagPropItemData();
    item.initFromServer(record, kind);
    return item;
  });
}

export class BagData extends BaseClass {
  kind: BagKind = TYPE_PROP;
  items: BagPropItemData[] = [];

  override parseRecord({ kind, items }: BagRecord): void {
    this.kind = kind as BagKind;
    // The kind has to be set before this, because it decides how attributes are computed and which
    // order applies.
    this.items = bagItemsOf(items, this.kind, this.items);
    this.sortByKind();
  }

  sortByKind(): void {
    const order = ORDERS[this.kind];
    if (order) this.items.sort(byKeys(...order));
  }
}

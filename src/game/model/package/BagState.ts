/** The player's bags, as the server tells of them. */
import { Family } from '#core/base/Family';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { type BagKind, PackageConst } from '#data/const/PackageConst';
import type { Reply } from '../Reply.ts';
import { BagData } from './BagData.ts';
import type { BagPropItemData } from './BagPropItemData.ts';

const { TYPE_PROP } = PackageConst.BAG_KIND;

export class BagState extends Family {
  /** By kind; none until the server has told them all. */
  bags: Partial<Record<number, BagData>> | null = null;

  onBagList({ bags }: Reply<'SC_BAG_DATA_LIST'>): void {
    const kinds = new Set(bags.map(({ kind }) => kind));
    this.bags = Object.fromEntries(
      Object.entries(this.bags ?? {}).filter(([kind]) => kinds.has(Number(kind))),
    );
    for (const bag of bags) this.onBagReplace(bag);
  }

  onBagReplace(record: Reply<'SC_BAG_DATA'>): void {
    if (!this.bags) return;
    const bag = this.bags[record.kind] ?? new BagData();
    bag.parseRecord(record);
    this.bags[bag.kind] = bag;
  }

  itemsOf(kind: BagKind): readonly BagPropItemData[] {
    return this.bags?.[kind]?.items ?? [];
  }

  findByUid(uid: number, kind: BagKind = TYPE_PROP): BagPropItemData | null {
    return this.findInListByUid(uid, this.itemsOf(kind)) ?? null;
  }

  findInListByUid(uid: number, list: readonly BagPropItemData[]): BagPropItemData | undefined {
    return list.find(item => item.uid === uid);
  }

  removeFromListByUid(uid: number, list: BagPropItemData[]): void {
    const index = list.findIndex(item => item.uid === uid);
    if (index >= 0) list.splice(index, 1);
  }

  /** What a tab of the bag window shows: its own bag, and the things of the general bag that belong there. */
  listTabRecords(tab: BagKind): BagPropItemData[] {
    // What can be used may have changed with the player's heroes.
    for (const kind of new Set([tab, TYPE_PROP])) this.bags?.[kind]?.sortByKind();
    const tabOf = ({ itemId }: BagPropItemData) => ConfigUtil.getItem(itemId)?.bagKind ?? TYPE_PROP;
    const general = this.itemsOf(TYPE_PROP).filter(item => tabOf(item) === tab);
    return tab === TYPE_PROP ? general : [...this.itemsOf(tab), ...general];
  }
}

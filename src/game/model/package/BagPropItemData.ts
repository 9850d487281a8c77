/** An item that somebody owns, or that a window previews. */
import type { RecordOf } from '#data/messages/Messages';
import type { item } from '#data/messages/Records';
import { BaseClass } from '../../../core/base/BaseClass.ts';
import { type BagKind, PackageConst } from '../../../core/const/PackageConst.ts';

type ItemRecord = RecordOf<typeof item>;

export interface BagPropItemData extends ItemRecord {}
export class BagPropItemData extends BaseClass {
  bagKind: BagKind = PackageConst.BAG_KIND.TYPE_PROP;

  initFromServer(record: ItemRecord, bagKind: BagKind): void {
    Object.assign(this, record, { bagKind });
  }
}

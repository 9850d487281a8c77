/** What a hero wears of equipment, mounts and divine weapons: one piece. */
import { BaseClass } from '#core/base/BaseClass';
import { type BagKind, PackageConst } from '#data/const/PackageConst';
import type { RecordOf } from '#data/messages/Messages';
import type { wornGear } from '#data/messages/Records';
import { BagPropItemData } from '../../package/BagPropItemData.ts';

export class WornGear extends BaseClass {
  /** 100 × the hero's place in the line-up + slot. */
  lineupPosition = 0;
  propInfo = new BagPropItemData();
  protected readonly bagKind: BagKind = PackageConst.BAG_KIND.TYPE_PROP;

  override parseRecord({ lineupPosition, propInfo }: RecordOf<typeof wornGear>): void {
    this.lineupPosition = lineupPosition;
    this.propInfo.initFromServer(propInfo, this.bagKind);
  }
}

/** Tells all about a fate star. */

import { itemCtrl } from '#core/features';
import { PackageConst } from '#data/const/PackageConst';
import type { ItemCount } from '#data/tables/Tables';
import { CharmDetail } from './CharmDetail.ts';

/**
 * Supplies what CharmDetail leaves open for a fate star: its bag and reset kinds, the proceeds of
 * a sale and the request that sells a single one.
 */
export class FateStarDetail extends CharmDetail {
  protected readonly bagKind = PackageConst.BAG_KIND.TYPE_FATE_STAR;
  protected readonly resetKind = PackageConst.RESOLVE_KIND.FATE_STAR_REBORN;

  protected get remains(): readonly ItemCount[] {
    // Without a configured price the list of proceeds is empty.
    const price = this.item.itemConfig?.price;
    return price ? [price] : [];
  }

  protected sendSale(): void {
    itemCtrl().sellItem(this.item.bagKind, this.item.uid, 1);
  }
}

/** Tells all about a soul that somebody has, or about a kind of souls. Shops sell it here. */
import { PackageConst } from '#data/const/PackageConst';
import { BagPropItemData } from '#game/model/package/BagPropItemData';
import { DetailView } from '#game/view/common/bases/DetailView';
import type { Goods } from '#game/view/common/parts/ShopBuyNewView';
import { soulSections } from './soulTexts.ts';

export interface WenInfoPop extends Skin<'SoulInfoSkin'> {}
export class WenInfoPop extends DetailView {
  constructor() {
    super('SoulInfoSkin');
  }

  /** An item id shows the kind. */
  override onOpen(
    shown: BagPropItemData | number,
    isForSale: unknown = false,
    goods: Goods | null = null,
  ): void {
    this.showSoul(
      typeof shown === 'number'
        ? new BagPropItemData().initPreview(shown, PackageConst.BAG_KIND.TYPE_XIANHUN)
        : shown,
    );
    this.showActions();
    this.sell(isForSale ? goods : null);
  }

  protected showSoul(soul: BagPropItemData): void {
    this.showHead(soul.itemId, [{ text: soul.itemConfig?.description ?? '' }]);
    this.showSections(soulSections(soul));
  }
}

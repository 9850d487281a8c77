/** Something that a workshop makes, or will make at a higher level. */
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import type { ProductRow } from '#data/tables/build/workshops';
import { ItemRenderer } from '#engine';
import { ItemIconRenderer } from '#game/view/common/cells/ItemIconRenderer';

export interface Product {
  /** Its row in the workshop's table. */
  readonly entry: number;
  readonly row: ProductRow & { readonly kind?: number };
  readonly locked: boolean;
}

export interface BuildWorkshopItemRenderer extends Skin<'BuildWorkshopItemSkin'> {}
export class BuildWorkshopItemRenderer extends ItemRenderer<Product> {
  constructor() {
    super();
    this.skinName = 'BuildWorkshopItemSkin';
    this.iconList.itemRenderer = ItemIconRenderer;
  }

  protected override onData(): void {
    const { locked, row } = this.data;
    this.iconList.items = [[row.productId, 0]];
    UIUtil.setGray(this.iconList, locked);
    this.lockImg.visible = locked;
    // Many of them share a picture.
    this.nameLbl.text = ConfigUtil.getItem(row.productId)?.name ?? '';
    this.levelLbl.text = `${row.level}级`;
  }
}

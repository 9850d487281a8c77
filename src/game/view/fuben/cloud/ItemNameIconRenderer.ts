/** An item with its name, whatever there is of it. */
import { ItemCell, pairOf } from '../../common/cells/ItemCell.ts';

export interface ItemNameIconRenderer extends Skin<'NamedItemSkin'> {}
export class ItemNameIconRenderer extends ItemCell {
  constructor() {
    super();
    this.skinName = 'NamedItemSkin';
    this.frameImg.on('tap', this.showInfo, this);
  }

  protected override onData(): void {
    this.drawItem(pairOf(this.data)[0]);
  }
}

/** An item with its count and the beginning of its name, for rows without room for a second line. */
import { countText } from './amounts.ts';
import { ItemCell, pairOf } from './ItemCell.ts';

/** Characters. */
const NAME_LENGTH = 6;

export interface ItemIconRenderer5 extends Skin<'NamedItemSkin'> {}
export class ItemIconRenderer5 extends ItemCell {
  constructor() {
    super();
    this.skinName = 'NamedItemSkin';
    this.frameImg.on('tap', this.showInfo, this);
  }

  protected override onData(): void {
    const [id, count] = pairOf(this.data);
    this.drawItem(id, { amount: countText(count) });
    this.nameLbl.text = this.nameLbl.text.slice(0, NAME_LENGTH);
  }
}

/** An item with its count and its whole name. */
import { countText } from './amounts.ts';
import { ItemCell, pairOf } from './ItemCell.ts';

/**
 * Hands the id and count of its pair to `drawItem`, with an empty amount for a count of 0 or less,
 * and calls the inherited `showInfo` when the frame is tapped.
 */
export interface ItemIconRenderer3 extends Skin<'NamedItemSkin'> {}
export class ItemIconRenderer3 extends ItemCell {
  constructor() {
    super();
    this.skinName = 'NamedItemSkin';
    this.frameImg.on('tap', this.showInfo, this);
  }

  protected override onData(): void {
    const [id, count] = pairOf(this.data);
    this.drawItem(id, { amount: countText(count) });
  }
}

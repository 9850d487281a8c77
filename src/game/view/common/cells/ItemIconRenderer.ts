/** An item in its frame with its count: the cell of nearly every list of items. */
import { UIUtil } from '#core/utils/UIUtil';
import { countText } from './amounts.ts';
import { ItemCell, pairOf } from './ItemCell.ts';

export interface ItemIconRenderer extends Skin<'ItemIconSkin'> {}
export class ItemIconRenderer extends ItemCell {
  constructor(skin: 'ItemIconSkin' | 'SmallItemSkin' | 'ChanceSkin' = 'ItemIconSkin') {
    super();
    this.skinName = skin;
    UIUtil.onTap(this.frameImg, this.showInfo, this);
  }

  protected override onData(): void {
    const [id, count] = pairOf(this.data);
    this.drawItem(id, { amount: countText(count) });
  }
}

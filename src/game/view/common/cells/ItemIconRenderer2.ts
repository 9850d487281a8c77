/** An item in a frame of the third set, as battles and returned materials show them. */
import { UIUtil } from '#core/utils/UIUtil';
import { countText } from './amounts.ts';
import { ItemCell, pairOf } from './ItemCell.ts';

export interface ItemIconRenderer2 extends Skin<'ItemIconSkin'> {}
export class ItemIconRenderer2 extends ItemCell {
  constructor() {
    super();
    this.skinName = 'ItemIconSkin';
    this.frameImg.on('tap', this.showInfo, this);
  }

  protected override onData(): void {
    const [id, count] = pairOf(this.data);
    this.drawItem(id, { amount: countText(count), frame: UIUtil.qualityFrameC });
  }
}

/** An amount of an item without a frame, also when it is 0. */
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { ItemCell, pairOf } from './ItemCell.ts';

export interface ItemIconRenderer4 extends Skin<'ItemAmountSkin'> {}
export class ItemIconRenderer4 extends ItemCell {
  constructor() {
    super();
    this.skinName = 'ItemAmountSkin';
    UIUtil.onTap(this.iconImg, this.showInfo, this);
  }

  protected override onData(): void {
    const [id, count = 0] = pairOf(this.data);
    this.drawItem(id, { amount: Util.formatDecimalUnits(count) });
  }
}

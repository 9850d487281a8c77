/** A price in an item, or in money when it names none. */

import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import { ON_DARK } from '#data/const/colours';
import { ItemCell } from '../../common/cells/ItemCell.ts';

/** Style 1 is that of a plain price; others stand out. */
export type Price = readonly [item: number, amount: number, style?: number];

const PLAIN = 0xfbecca;
const BRIGHT = ON_DARK.value;

export interface ItemIcon6Renderer extends Skin<'PriceSkin'> {}
export class ItemIcon6Renderer extends ItemCell<Price | null> {
  constructor() {
    super();
    this.skinName = 'PriceSkin';
    UIUtil.onTap(this.iconImg, this.showInfo, this);
  }

  protected override onData(): void {
    const [item = -1, amount = '', style] = this.data ?? [];
    this.drawItem(item);
    setShown(this.iconImg, item > 0);
    setShown(this.moneyLbl, item === 0);
    this.priceLbl.text = String(amount);
    this.priceLbl.color = this.moneyLbl.color = style === 1 ? PLAIN : BRIGHT;
  }
}

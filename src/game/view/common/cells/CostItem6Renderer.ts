/** One of several costs that stand below each other. */

import { UIUtil } from '#core/utils/UIUtil';
import { ON_LIGHT } from '#data/const/colours';
import { costOf, ownedOfNeeded } from './amounts.ts';
import { ItemCell, type ItemPair } from './ItemCell.ts';

export interface CostItem6Renderer extends Skin<'CostRowSkin'> {}
export class CostItem6Renderer extends ItemCell<ItemPair> {
  constructor() {
    super();
    this.skinName = 'CostRowSkin';
    // Bound once per cell: showInfo looks up the item drawn last, and does nothing while the row
    // is empty.
    UIUtil.onTap(this.iconImg, this.showInfo, this);
  }

  protected override onData(): void {
    const [item, needed] = costOf(this.data);
    // For an unknown id drawItem drops this amount, so a reused row keeps no old count.
    this.drawItem(item, { amount: ownedOfNeeded(item, needed, ON_LIGHT) });
  }
}

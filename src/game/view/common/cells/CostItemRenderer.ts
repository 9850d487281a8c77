/** What something costs, with the item's name: what the player has of it, and what it takes. */

import { UIUtil } from '#core/utils/UIUtil';
import { ON_LIGHT } from '#data/const/colours';
import { costOf, ownedOfNeeded } from './amounts.ts';
import { ItemCell, type ItemPair } from './ItemCell.ts';

export interface CostItemRenderer extends Skin<'NamedCostSkin'> {}
export class CostItemRenderer extends ItemCell<ItemPair> {
  constructor() {
    super();
    this.skinName = 'NamedCostSkin';
    UIUtil.onTap(this.iconImg, this.showInfo, this);
  }

  protected override onData(): void {
    const [item, needed] = costOf(this.data);
    this.drawItem(item, { amount: ownedOfNeeded(item, needed, ON_LIGHT) });
  }
}

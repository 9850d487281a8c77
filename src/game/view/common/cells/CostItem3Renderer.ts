/** What something costs: what the player has, and what it takes. It follows every gain and every purchase. */

import { keepFresh } from '#core/fresh';
import { UIUtil } from '#core/utils/UIUtil';
import { ON_DARK } from '#data/const/colours';
import { costOf, ownedOfNeeded } from './amounts.ts';
import { ItemCell, type ItemPair } from './ItemCell.ts';

export interface CostItem3Renderer extends Skin<'CostSkin'> {}
export class CostItem3Renderer extends ItemCell<ItemPair> {
  constructor() {
    super();
    this.skinName = 'CostSkin';
    UIUtil.onTap(this.iconImg, this.showInfo, this);
    keepFresh(this, this.refreshCount);
  }

  protected override onEnter(): void {
    this.refreshCount();
  }

  protected override onData(): void {
    this.refreshCount();
  }

  refreshCount(): void {
    const [item, needed] = costOf(this.data);
    this.drawItem(item, { amount: ownedOfNeeded(item, needed, ON_DARK) });
  }
}

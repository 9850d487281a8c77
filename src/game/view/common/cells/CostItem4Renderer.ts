/** A material in its frame: what the player has of it, and what it takes. */

import { UIUtil } from '#core/utils/UIUtil';
import { ON_LIGHT } from '#data/const/colours';
import { costOf, ownedOfNeeded } from './amounts.ts';
import { ItemCell, type ItemPair } from './ItemCell.ts';

const NEEDED_ON_DARK = 0xe2cfba;

export interface CostItem4Renderer extends Skin<'FramedCostSkin'> {}
export class CostItem4Renderer extends ItemCell<ItemPair> {
  constructor() {
    super();
    this.skinName = 'FramedCostSkin';
    UIUtil.onTap(this.iconImg, this.showInfo, this);
  }

  protected override onData(): void {
    const [item, needed, onDark] = costOf(this.data);
    this.drawItem(item, {
      amount: ownedOfNeeded(item, needed, ON_LIGHT, onDark === 1 ? NEEDED_ON_DARK : undefined),
      room: this.width,
    });
  }
}

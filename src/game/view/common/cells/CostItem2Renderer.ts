/** A price; its colour tells whether the player has enough. */

import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { ON_DARK } from '#data/const/colours';
import { colourOf, costOf, ownedOf } from './amounts.ts';
import { ItemCell, type ItemPair } from './ItemCell.ts';

export interface CostItem2Renderer extends Skin<'CostSkin'> {}
export class CostItem2Renderer extends ItemCell<ItemPair> {
  constructor() {
    super();
    this.skinName = 'CostSkin';
    UIUtil.onTap(this.iconImg, this.showInfo, this);
  }

  /**
   * The colour is worked out when data arrives; unlike CostItem3Renderer, this cell does not
   * register with keepFresh to follow later gains.
   */
  protected override onData(): void {
    const [item, needed] = costOf(this.data);
    // `enough` comes after the spread and so replaces that of ON_DARK: an affordable price has the
    // plain value colour.
    const textColor = colourOf(ownedOf(item), needed, { ...ON_DARK, enough: ON_DARK.value });
    this.drawItem(item, { amount: [{ text: Util.formatDecimalUnits(needed), style: { textColor } }] });
  }
}

/** A price; its colour tells whether the player has enough. */
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { colourOf, costOf, ON_DARK, ownedOf } from './amounts.ts';
import { ItemCell, type ItemPair } from './ItemCell.ts';

const COLOURS = { ...ON_DARK, enough: 0xb6f48e };

export interface CostItem2Renderer extends Skin<'CostSkin'> {}
export class CostItem2Renderer extends ItemCell<ItemPair> {
  constructor() {
    super();
    this.skinName = 'CostSkin';
    UIUtil.onTap(this.iconImg, this.showInfo, this);
  }

  protected override onData(): void {
    const [item, needed] = costOf(this.data);
    const textColor = colourOf(ownedOf(item), needed, COLOURS);
    this.drawItem(item, { amount: [{ text: Util.formatDecimalUnits(needed), style: { textColor } }] });
  }
}

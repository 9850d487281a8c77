/** A price, whatever the player has. The third number of its record is the colour of the text. */
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { costOf } from '../../common/cells/amounts.ts';
import { ItemCell, type ItemPair } from '../../common/cells/ItemCell.ts';

export interface CostItem5Renderer extends Skin<'CostSkin'> {}
export class CostItem5Renderer extends ItemCell<ItemPair> {
  constructor() {
    super();
    this.skinName = 'CostSkin';
    UIUtil.onTap(this.iconImg, this.showInfo, this);
  }

  protected override onData(): void {
    const [item, needed, textColor] = costOf(this.data);
    this.drawItem(item, { amount: [{ text: `×${Util.formatDecimalUnits(needed)}`, style: { textColor } }] });
  }
}

/** An item in its frame with what the player has of it. */
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { ownedOf } from '../common/cells/amounts.ts';
import { ItemCell, pairOf } from '../common/cells/ItemCell.ts';

export interface ItemNumRenderer2 extends Skin<'ItemIconSkin'> {}
export class ItemNumRenderer2 extends ItemCell {
  constructor() {
    super();
    this.skinName = 'ItemIconSkin';
    UIUtil.onTap(this, this.showInfo, this);
  }

  protected override onData(): void {
    const [id] = pairOf(this.data);
    this.drawItem(id, { amount: Util.formatDecimalUnits(ownedOf(id)) });
  }
}

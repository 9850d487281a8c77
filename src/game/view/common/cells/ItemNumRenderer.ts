/** What the player has of a currency, as shops show it above their goods. */
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { ownedOf } from './amounts.ts';
import { ItemCell, pairOf } from './ItemCell.ts';

/**
 * Looks up how much the player owns of the item in its record and draws that amount, 0 included,
 * beside the icon. The record is a bare id or an id with a colour.
 */
export interface ItemNumRenderer extends Skin<'HeldAmountSkin'> {}
export class ItemNumRenderer extends ItemCell<number | readonly [item: number, color?: number]> {
  constructor() {
    super();
    this.skinName = 'HeldAmountSkin';
    UIUtil.onTap(this.iconImg, this.showInfo, this);
  }

  protected override onData(): void {
    const [id, color] = pairOf(this.data);
    const text = Util.formatDecimalUnits(ownedOf(id));
    // A colour of 0 counts as none, so black can't be asked for this way.
    this.drawItem(id, { amount: [{ text, style: { textColor: color || undefined } }] });
  }
}

/** A price on parchment, red while the player has too little: the amount alone, or beside what the player has. */

import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { ON_LIGHT, ON_PAPER } from '#data/const/colours';
import type { TextElement } from '#engine';
import { colourOf, costOf, ownedOf, ownedOfNeeded } from './amounts.ts';
import { ItemCell, type ItemPair } from './ItemCell.ts';

/**
 * Draws a cost and colours it by whether the player owns enough. `onData` reads the record through
 * `costOf` and leaves the wording to `amountOf`, which the subclass overrides to put the owned
 * amount in front. The amount owned is looked up when the data is drawn, so the colour is only as
 * recent as that.
 */
const COLOURS = { enough: ON_PAPER.text, short: ON_LIGHT.short };

export interface PriceRenderer extends Skin<'ItemCostSkin'> {}
export class PriceRenderer extends ItemCell<ItemPair> {
  constructor() {
    super();
    this.skinName = 'ItemCostSkin';
    UIUtil.onTap(this, this.showInfo, this);
  }

  protected override onData(): void {
    // A record that is no pair becomes item 0 with 0 needed.
    const [item, needed] = costOf(this.data);
    this.drawItem(item, { amount: this.amountOf(item, needed) });
  }

  protected amountOf(item: number, needed: number): readonly TextElement[] {
    // Owning exactly the price is enough: 680 of 680 takes the `enough` colour, 679 the `short`
    // one.
    const textColor = colourOf(ownedOf(item), needed, COLOURS);
    return [{ text: Util.formatDecimalUnits(needed), style: { textColor } }];
  }
}

export class OwnedPriceRenderer extends PriceRenderer {
  protected override amountOf(item: number, needed: number): readonly TextElement[] {
    // Only the owned half is coloured by `ON_LIGHT`; the needed half gets no colour of its own.
    return ownedOfNeeded(item, needed, ON_LIGHT);
  }
}

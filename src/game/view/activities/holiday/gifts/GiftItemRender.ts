/** A place in a gift: what was chosen for it, or nothing yet. */
import type { GiftItem } from '#game/model/activity/offers/CustomGiftState';
import { countText } from '#game/view/common/cells/amounts';
import { ItemCell, pairOf } from '#game/view/common/cells/ItemCell';

export interface GiftItemRender extends Skin<'GiftSlotSkin'>, ItemCell<GiftItem | null> {}
export class GiftItemRender extends ItemCell<GiftItem | null> {
  constructor() {
    super();
    this.skinName = 'GiftSlotSkin';
  }

  protected override onData(): void {
    const [itemId, count] = pairOf(this.data);
    this.drawItem(itemId, { amount: countText(count) });
    this.emptyImg.visible = itemId === 0;
  }
}

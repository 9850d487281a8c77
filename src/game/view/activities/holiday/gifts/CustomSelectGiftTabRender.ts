/** What the player can choose for one place of a gift. */
import { ItemRenderer } from '#engine';
import type { GiftItem } from '#game/model/activity/offers/CustomGiftState';
import { ItemSelectIconRenderer, type SelectableItem } from '#game/view/common/cells/ItemSelectIconRenderer';

/**
 * Draws one pool of a gift as a named list of icons to select. The pool brings its own `isChosen`
 * and `choose`, so the choice is kept by whoever made the pool, and the renderer asks for it anew
 * on each drawing.
 */
export interface GiftPool {
  readonly name: string;
  readonly items: readonly GiftItem[];
  readonly isChosen: (item: GiftItem) => boolean;
  readonly choose: (item: GiftItem) => void;
}

export interface CustomSelectGiftTabRender extends Skin<'GiftPoolSkin'>, ItemRenderer<GiftPool> {}
export class CustomSelectGiftTabRender extends ItemRenderer<GiftPool> {
  constructor() {
    super();
    this.skinName = 'GiftPoolSkin';
    this.itemList.itemRenderer = ItemSelectIconRenderer;
  }

  protected override onData(): void {
    const { choose, isChosen, items, name } = this.data;
    this.nameLbl.text = name;
    this.itemList.items = items.map(
      (item): SelectableItem => ({
        id: item.itemId,
        num: item.count,
        is_select: isChosen(item),
        is_gray: false,
        // Builds the list again after a choice, because `is_select` is fixed when an entry is made
        // and the item chosen before must lose its mark.
        callback: () => {
          choose(item);
          this.onData();
        },
      }),
    );
  }
}

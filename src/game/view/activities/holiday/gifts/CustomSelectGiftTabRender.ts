/** What the player can choose for one place of a gift. */
import { ItemRenderer } from '#engine';
import type { GiftItem } from '#game/model/activity/CustomGiftState';
import { ItemSelectIconRenderer, type SelectableItem } from '../../../common/cells/ItemSelectIconRenderer.ts';

export interface GiftPool {
  readonly name: string;
  readonly items: readonly GiftItem[];
  readonly chosen: GiftItem | undefined;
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
    this.nameLbl.text = this.data.name;
    this.showItems(this.data.chosen);
  }

  private showItems(chosen: GiftItem | undefined): void {
    this.itemList.items = this.data.items.map(
      (item): SelectableItem => ({
        id: item.itemId,
        num: item.count,
        is_select: item === chosen,
        is_gray: false,
        callback: () => {
          this.data.choose(item);
          this.showItems(item);
        },
      }),
    );
  }
}

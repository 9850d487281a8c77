/** One of the things in a chest, of which the player takes one. */
import { MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import type { ItemCount } from '#data/tables/Tables';
import { countText } from '#game/view/common/cells/amounts';
import { ItemCell, pairOf } from '#game/view/common/cells/ItemCell';

/**
 * Draws one thing from a chest and reports when the player ticks it. Each entry is one mutable
 * object shared between the cell and the window that made it: the cell writes `selected` into it
 * and sends that same object in `PROP_USE_SELECTED`. PropSelectPop answers by unticking the other
 * entries and refreshing the list, which brings the cell back to `onData`.
 */
export interface PropOption {
  readonly data: ItemCount;
  selected: boolean;
  /** Whether it can be chosen, or is only shown. */
  readonly flag: boolean;
}

export interface PropSelectItemRenderer extends Skin<'PropOptionSkin'> {}
export class PropSelectItemRenderer extends ItemCell<PropOption> {
  constructor() {
    super();
    this.skinName = 'PropOptionSkin';
    UIUtil.onTap(this.frameImg, this.showInfo, this);
    this.selectBox.on('change', this.onSelect, this);
  }

  protected override onData(): void {
    const { data, flag, selected } = this.data;
    const [id, count] = pairOf(data);
    this.drawItem(id, { amount: countText(count) });
    this.state = selected ? 'chosen' : null;
    this.selectBox.visible = flag;
    this.selectBox.selected = selected;
  }

  private onSelect(): void {
    this.data.selected = this.selectBox.selected;
    // Unticking concerns this entry alone, so the cell redraws itself and the list is left with
    // nothing chosen.
    if (this.data.selected) GameGlobal.messager.dispatch(MessageConst.PROP_USE_SELECTED, this.data);
    else this.onData();
  }
}

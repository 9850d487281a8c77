/** A reward that the player can choose with a tap, and read about by holding it. */
import { UIUtil } from '#core/utils/UIUtil';
import { clock } from '#engine';
import { countText } from './amounts.ts';
import { ItemCell, pairOf } from './ItemCell.ts';

export interface SelectableItem {
  readonly id: number;
  readonly num: number;
  readonly is_select: boolean;
  /** No more can be chosen. */
  readonly is_gray: boolean;
  callback(select: boolean, item: SelectableItem): void;
}

/** Milliseconds. */
const HOLD_TIME = 1000;

export interface ItemSelectIconRenderer extends Skin<'SelectItemSkin'> {}
export class ItemSelectIconRenderer extends ItemCell<SelectableItem | null> {
  /** Runs while the cell is pressed. */
  private timer = 0;

  constructor(skin = 'SelectItemSkin') {
    super();
    this.skinName = skin;
    this.on('touchBegin', this.onPress, this);
    this.on('touchEnd', this.onRelease, this);
    // Also when the cell leaves the stage.
    this.on('touchCancel', this.letGo, this);
    this.on('releaseOutside', this.letGo, this);
  }

  protected override onData(): void {
    const { id = 0, num = 0, is_select = false, is_gray = false } = this.data ?? {};
    const [item, count] = pairOf([id, num]);
    this.drawItem(item, { amount: countText(count) });
    this.selectImg.visible = is_select;
    UIUtil.setGray(this, !is_select && is_gray, true);
  }

  private onPress(): void {
    this.letGo();
    this.timer = clock.after(HOLD_TIME, () => {
      this.letGo();
      this.showInfo();
    });
  }

  private onRelease(): void {
    if (!this.timer) return;
    this.letGo();
    this.data?.callback(!this.data.is_select, this.data);
  }

  private letGo(): void {
    clock.cancel(this.timer);
    this.timer = 0;
  }
}

/** A hero in the frame of its quality; heroes that are out of the question can be greyed. */
import { UIUtil } from '#core/utils/UIUtil';
import { ItemCell } from '../common/cells/ItemCell.ts';

/** Its record is the hero's item id. */
export interface HeroIconRenderer extends Skin<'ItemIconSkin'> {}
export class HeroIconRenderer extends ItemCell<number> {
  constructor() {
    super();
    this.skinName = 'ItemIconSkin';
    UIUtil.onTap(this, this.showInfo, this);
  }

  protected override onData(): void {
    this.drawItem(this.data, { frame: UIUtil.qualityValue4 });
  }

  /** Until the list gives the cell another record. */
  setGray(gray: boolean): void {
    UIUtil.setGray(this, gray);
  }
}

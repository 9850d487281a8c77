/** An attribute with its bar, as wide as the list wants it. */
import { Util } from '#core/utils/Util';
import { AttrRangeCell, rangeText } from './AttrRangeCell.ts';

/** Between the bar's end and that of its ground. */
const END = 6;

export class HeroAttrRangeItemRenderer extends AttrRangeCell {
  constructor() {
    super('HeroAttrRangeItemSkin');
    this.resize(this.barGrp.width);
  }

  private resize(width: number): void {
    const { barGrp } = this;
    barGrp.width = width;
    barGrp.frameImg.width = width + 2;
    this.fullWidth = width - barGrp.barImg.x - END;
  }

  protected override onData(): void {
    if (!this.data) return;
    const [attr, value, most, width = this.barGrp.width] = this.data;
    this.resize(width);
    const name = Util.attrTitle(attr, true);
    const full = Math.max(1, most);
    this.showRange(name, value / full, rangeText(attr, value, full), width);
  }
}

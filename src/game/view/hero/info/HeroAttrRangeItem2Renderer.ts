/** An attribute that a piece of equipment may have by chance; attribute 0 is a line without any. */
import { getText } from '#core/getText';
import { Util } from '#core/utils/Util';
import { AttrRangeCell, rangeText } from './AttrRangeCell.ts';

const NO_VALUE = '无';

export class HeroAttrRangeItem2Renderer extends AttrRangeCell {
  constructor(skin: 'HeroAttrRangeItem2Skin' | 'HeroAttrRangeItem3Skin' = 'HeroAttrRangeItem2Skin') {
    super(skin);
  }

  protected override onData(): void {
    if (!this.data) return;
    const [attr, value, most, width = this.barGrp.width] = this.data;
    const full = Math.max(1, most);
    if (attr === 0) this.showRange(getText('NOT_ACTIVATED'), 0, NO_VALUE, width);
    else this.showRange(Util.attrName(attr) ?? '', value / full, rangeText(attr, value, full), width);
  }
}

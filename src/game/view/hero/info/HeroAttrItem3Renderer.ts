/** An attribute's icon and value, for short columns. */
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { ItemRenderer } from '#engine';
import { type AttrLine, readLine } from './attrLines.ts';

/**
 * `readLine` brings the data to one shape, from which the cell fills its icon and value. A ready
 * line hides the icon and lends only its joined texts, without their styles; null data empties
 * both parts.
 */
export interface HeroAttrItem3Renderer extends Skin<'HeroAttrItem3Skin'> {}
export class HeroAttrItem3Renderer extends ItemRenderer<AttrLine | null> {
  constructor() {
    super();
    this.skinName = 'HeroAttrItem3Skin';
  }

  protected override onData(): void {
    const line = this.data && readLine(this.data);
    this.iconImg.source = line && !line.ready ? UIUtil.attrIconPath(line.attr) : '';
    const ready = line?.ready?.map(({ text }) => text).join('');
    this.valueLbl.text = line ? (ready ?? Util.attrValue2(line.attr, line.value)) : '';
  }
}

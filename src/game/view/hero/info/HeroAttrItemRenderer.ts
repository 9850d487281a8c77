/** An attribute and its value: the line of most lists of attributes. */

import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { ON_PAPER } from '#data/const/colours';
import { ItemRenderer, type TextElement } from '#engine';
import { type AttrLine, type ReadLine, readLine } from './attrLines.ts';

export type { AttrLine } from './attrLines.ts';

/**
 * Turns a line of either input shape into an icon and one rich text. `readLine` evens out the
 * input, `onData` chooses between a ready line and an attribute, and `textOf` is the step that
 * subclasses replace to write the attribute their own way.
 */
const NEXT = { textColor: ON_PAPER.enough };

export interface HeroAttrItemRenderer extends Skin<'HeroAttrItemSkin'> {}
export class HeroAttrItemRenderer extends ItemRenderer<AttrLine | null> {
  constructor() {
    super();
    this.skinName = 'HeroAttrItemSkin';
  }

  protected override onData(): void {
    const line = this.data && readLine(this.data);
    this.iconImg.source = line && !line.ready ? UIUtil.attrIconPath(line.attr) : '';
    // Read back from the source just set, so a ready line or null data also takes the image out of
    // the flow.
    this.iconImg.inFlow = Boolean(this.iconImg.source);
    this.attrLbl.elements = line ? (line.ready ?? this.textOf(line)) : [];
  }

  protected textOf({ attr, value, isNext, nameless, extra }: ReadLine): TextElement[] {
    return [
      { text: nameless ? '' : Util.attrTitle(attr) },
      { text: Util.attrValue2(attr, value), ...(isNext && { style: NEXT }) },
      ...(extra ? [extra] : []),
    ];
  }
}

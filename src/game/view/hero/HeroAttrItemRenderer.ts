/** An attribute and its value: the line of most lists of attributes. */
import { ItemRenderer } from '#engine';
import { UIUtil } from '../../../core/utils/UIUtil.ts';
import { Util } from '../../../core/utils/Util.ts';

/** 1 in the third place makes the value stand out, 1 in the fourth leaves the name away. */
export type AttrLine = readonly [attr: number, value: number, highlighted?: 0 | 1, nameless?: 0 | 1];

const HIGHLIGHT = 0xb6f48e;

export interface HeroAttrItemRenderer extends Skin<'HeroAttrItemSkin'> {}
export class HeroAttrItemRenderer extends ItemRenderer<AttrLine> {
  constructor() {
    super();
    this.skinName = 'HeroAttrItemSkin';
  }

  protected override onData(): void {
    const [attr, value, highlighted, nameless] = this.data;
    this.iconImg.source = UIUtil.attrIconPath(attr);
    this.attrLbl.elements = [
      { text: nameless ? '' : `${Util.attrName(attr)}：` },
      {
        text: Util.attrValue2(attr, Math.floor(value)),
        ...(highlighted && { style: { textColor: HIGHLIGHT } }),
      },
    ];
  }
}

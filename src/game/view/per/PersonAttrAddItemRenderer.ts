/** A title or a halo: what it looks like, and what it gives to those who have it. */

import { getText } from '#core/getText';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { countDown, stopCountdown } from '#core/utils/ui/countDown';
import { ON_LIGHT } from '#data/const/colours';
import { ItemRenderer } from '#engine';
import { LOOK_TYPE, type LookLine } from './lookLines.ts';

/**
 * Draws one title or halo with its attributes in two columns, where it comes from, and whether the
 * player has it. The state label is written in steps: any running countdown is stopped, a fixed
 * text is set, and owned looks with an end time then start a new countdown.
 */
const FOREVER = '永久';

export interface PersonAttrAddItemRenderer extends Skin<'PersonAttrAddItemSkin'> {}
export class PersonAttrAddItemRenderer extends ItemRenderer<LookLine> {
  constructor() {
    super();
    this.skinName = 'PersonAttrAddItemSkin';
  }

  protected override onData(): void {
    const { attr, deco_type, get, image, isHave, isuse, name, quality, ts } = this.data;
    const isTitle = deco_type === LOOK_TYPE.TITLE;
    // Only one of the two pictures is used, and the other is emptied in case the cell showed the
    // other kind before.
    this.titleImg.source = isTitle ? image : '';
    this.haloImg.source = isTitle ? '' : image;
    for (const picture of [this.titleImg, this.haloImg]) UIUtil.setGray(picture, !isHave);
    this.nameLbl.elements = [{ text: name, style: UIUtil.qualityStyle(quality) }];
    const [left = [], right = []] = Util.attrColumns(attr, '+', 2, undefined, ON_LIGHT.enough);
    this.attrLbl1.elements = left;
    this.attrLbl2.elements = right;
    this.getLbl.text = get;
    this.useGrp.visible = isuse === 1;
    // Must come before the text is set, or a countdown from the cell's earlier line could write
    // over it.
    stopCountdown(this.stateLbl);
    this.stateLbl.text = isHave ? FOREVER : getText('NOT_OWNED');
    // Looks that were lent run out.
    if (isHave && ts) countDown(this.stateLbl, ts, { text: left => `剩余 ${Util.formatRemaining(left)}` });
  }
}

/** One of the things that a talent does. */

import { TextUtil } from '#core/utils/TextUtil';
import { ON_DARK } from '#data/const/colours';
import { ItemRenderer } from '#engine';
import type { TalentEffect } from './talentTexts.ts';

export interface ShenGeTalentItemRenderer extends Skin<'ShenGeTalentItemSkin'> {}
export class ShenGeTalentItemRenderer extends ItemRenderer<Partial<TalentEffect>> {
  constructor() {
    super();
    this.skinName = 'ShenGeTalentItemSkin';
  }

  protected override onData(): void {
    const { des, is_act, name = '' } = this.data;
    this.nameLbl.text = name;
    // What the hero has now is told without a mark.
    this.descLbl.color = is_act === false ? ON_DARK.short : ON_DARK.value;
    this.lockImg.visible = is_act === false;
    this.descLbl.elements = TextUtil.parseRichText(des);
  }
}

/** One of the things that a talent does. */

import { TextUtil } from '#core/utils/TextUtil';
import { ON_PAPER } from '#data/const/colours';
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
    const isToCome = is_act === false;
    this.nameLbl.color = isToCome ? ON_PAPER.faint : ON_PAPER.text;
    this.descLbl.color = isToCome ? ON_PAPER.faint : ON_PAPER.enough;
    this.lockImg.visible = isToCome;
    this.descLbl.elements = TextUtil.parseRichText(des);
  }
}

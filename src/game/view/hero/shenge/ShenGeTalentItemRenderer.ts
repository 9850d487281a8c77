/** One of the things that a talent does. */

import { TextUtil } from '#core/utils/TextUtil';
import { ON_DARK } from '#data/const/colours';
import { ItemRenderer } from '#engine';
import type { TalentEffect } from './talentTexts.ts';

/**
 * Draws a single effect as name, rich text and lock, from data whose fields may all be absent.
 * `is_act` has three states: true, false, and undefined where the caller does not tell whether the
 * effect is reached.
 */
export interface ShenGeTalentItemRenderer extends Skin<'ShenGeTalentItemSkin'> {}
export class ShenGeTalentItemRenderer extends ItemRenderer<Partial<TalentEffect>> {
  constructor() {
    super();
    this.skinName = 'ShenGeTalentItemSkin';
  }

  protected override onData(): void {
    const { des, is_act, name = '' } = this.data;
    this.nameLbl.text = name;
    this.descLbl.color = is_act ? ON_DARK.value : ON_DARK.short;
    // The strict comparison keeps the lock away from undefined, although such an effect shares the
    // colour of an unreached one.
    this.lockImg.visible = is_act === false;
    this.descLbl.elements = TextUtil.parseRichText(des);
  }
}

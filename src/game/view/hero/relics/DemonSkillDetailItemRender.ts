/** A level of a relic's skill; the present one stands out. */

import { TextUtil } from '#core/utils/TextUtil';
import { ON_PAPER } from '#data/const/colours';
import { ItemRenderer } from '#engine';
import type { RelicSkillLevel } from '#game/model/hero/worn/DemonWeaponData';

/**
 * Draws one level of a skill, its name line and description in a colour that tells whether the
 * level is the present one.
 */
const [CURRENT, OTHER] = [ON_PAPER.enough, ON_PAPER.soft];

export interface DemonSkillDetailItemRender extends Skin<'RelicSkillItemSkin'> {}
export class DemonSkillDetailItemRender extends ItemRenderer<RelicSkillLevel> {
  constructor() {
    super();
    this.skinName = 'RelicSkillItemSkin';
  }

  protected override onData(): void {
    const { description, isCurrent, level, name } = this.data;
    const textColor = isCurrent ? CURRENT : OTHER;
    this.nameLbl.text = `${name} ${level}级`;
    this.nameLbl.color = textColor;
    // The row's colour is spread first, so a colour set within the text wins, and pieces without
    // one take the row's.
    this.descLbl.elements = TextUtil.parseRichText(description).map(({ style, ...element }) => ({
      ...element,
      style: { textColor, ...style },
    }));
  }
}

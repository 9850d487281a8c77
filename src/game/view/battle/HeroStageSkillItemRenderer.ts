/** A skill of a totem, and the stars that it needs. */
import { TextUtil } from '#core/utils/TextUtil';
import type { RowOf } from '#data/tables/Tables';
import { Image, ItemRenderer } from '#engine';

/**
 * Each row shows a skill's name and rich-text description above a fixed line of six star pictures,
 * as many of them lit as its stage says.
 */
const MOST_STARS = 6;
/** Points. */
const FIRST = 30;
const STEP = 42;

export interface HeroStageSkillItemRenderer extends Skin<'HeroStageSkillItemSkin'> {}
export class HeroStageSkillItemRenderer extends ItemRenderer<RowOf<'JT_STAR_FIG'>> {
  constructor() {
    super();
    this.skinName = 'HeroStageSkillItemSkin';
  }

  protected override onData(): void {
    if (!this.data) return;
    const { description, name, stage } = this.data;
    this.nameLbl.text = name;
    this.textLbl.elements = TextUtil.parseRichText(description);
    // The stars of earlier data go first, or six more would pile up with each new row.
    this.starGrp.removeChildren();
    for (let place = 0; place < MOST_STARS; place++) {
      // For stage 2, places 0 and 1 are lit, at x 30 and 72.
      const star = this.starGrp.addChild(new Image(place < stage ? 'star_png' : 'star_off_png'));
      star.x = FIRST + STEP * place;
    }
  }
}

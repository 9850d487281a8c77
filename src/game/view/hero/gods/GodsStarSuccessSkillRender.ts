/** A skill beside a god's new star, which may have raised it. */
import { ItemRenderer } from '#engine';
import type { GodSkill } from '#game/model/hero/companions/GodsData';
import { godSkillText } from './godTexts.ts';

/**
 * Draws one skill with its icon, name and step. The flag `isNew` decides both the colour of the
 * name and whether the label is seen, so the two cannot disagree.
 */
const [NEW, OLD] = [0x1acd24, 0xffffff];

export interface GodsStarSuccessSkillRender extends Skin<'GodStarSkillSkin'> {}
export class GodsStarSuccessSkillRender extends ItemRenderer<GodSkill & { readonly isNew: boolean }> {
  constructor() {
    super();
    this.skinName = 'GodStarSkillSkin';
  }

  protected override onData(): void {
    const { id, isNew } = this.data;
    const { icon, name, step } = godSkillText(id);
    this.iconImg.source = icon;
    this.nameLbl.text = name + step;
    // Set in both cases, or a cell given another skill would keep the former colour.
    this.nameLbl.color = isNew ? NEW : OLD;
    this.newLbl.visible = isNew;
  }
}

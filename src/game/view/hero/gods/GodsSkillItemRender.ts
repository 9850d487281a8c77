/** A skill of a god, with its step; a tap explains it. */
import { UIUtil } from '#core/utils/UIUtil';
import { fitWidth } from '#core/utils/ui/fitWidth';
import { ItemRenderer } from '#engine';
import type { GodSkill } from '#game/model/hero/companions/GodsData';
import { explainGodSkill, godSkillText } from './godTexts.ts';

const NAME_WIDTH = 104;

export interface GodsSkillItemRender extends Skin<'GodSkillSkin'> {}
export class GodsSkillItemRender extends ItemRenderer<GodSkill> {
  constructor() {
    super();
    this.skinName = 'GodSkillSkin';
    UIUtil.onTap(this, () => explainGodSkill(this.data.id));
  }

  protected override onData(): void {
    const { icon, name, step } = godSkillText(this.data.id);
    this.iconImg.source = icon;
    this.levelLbl.text = step;
    this.nameLbl.text = name;
    fitWidth(this.nameLbl, NAME_WIDTH);
  }
}

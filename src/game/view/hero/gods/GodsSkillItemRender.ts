/** A skill of a god; a tap explains it. */
import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import { fitWidth } from '#core/utils/ui/fitWidth';
import { ItemRenderer } from '#engine';
import type { GodSkill } from '#game/model/hero/companions/GodsData';
import { godSkillText } from './godTexts.ts';

/**
 * Fills a list cell with one skill and opens its details on a tap. The icon and the texts come
 * from godSkillText, by the skill's id alone.
 */
const NAME_WIDTH = 104;

export interface GodsSkillItemRender extends Skin<'GodSkillSkin'> {}
export class GodsSkillItemRender extends ItemRenderer<GodSkill> {
  constructor() {
    super();
    this.skinName = 'GodSkillSkin';
    // The id is read at the tap, so the cell opens whichever skill it holds by then.
    UIUtil.onTap(this, () => GameGlobal.viewer.open('SKILL_DETAIL_VIEW', this.data.id));
  }

  protected override onData(): void {
    const { icon, name, step } = godSkillText(this.data.id);
    this.iconImg.source = icon;
    // A `needLv` of 0 leaves the step empty.
    this.levelLbl.text = this.data.needLv ? step : '';
    this.nameLbl.text = name;
    fitWidth(this.nameLbl, NAME_WIDTH);
  }
}

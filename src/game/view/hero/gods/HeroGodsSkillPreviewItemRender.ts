/** A step of a god's skill; those that were reached stand out. */
import { ON_PAPER } from '#data/const/colours';
import { ItemRenderer } from '#engine';
import type { GodSkillStep } from '#game/model/hero/companions/GodsData';
import { godSkillText } from './godTexts.ts';

/**
 * Draws one step of a skill with its name, its text and the star that brings it. Whether the step
 * was reached picks one colour for both name and text.
 */
const [REACHED, AHEAD] = [ON_PAPER.enough, ON_PAPER.faint];

export interface HeroGodsSkillPreviewItemRender extends Skin<'GodSkillStepSkin'> {}
export class HeroGodsSkillPreviewItemRender extends ItemRenderer<GodSkillStep> {
  constructor() {
    super();
    this.skinName = 'GodSkillStepSkin';
  }

  protected override onData(): void {
    // `isLock` is true for a step that has been reached, contrary to how it sounds, hence the new
    // name.
    const { id, isLock: isReached, lockLv } = this.data;
    const { name, step, text } = godSkillText(id);
    const textColor = isReached ? REACHED : AHEAD;
    this.nameLbl.text = name + step;
    this.nameLbl.color = textColor;
    this.starLbl.text = `${lockLv}星解锁`;
    this.descLbl.elements = [{ text, style: { textColor } }];
  }
}

/** Every step of a talent, those that the hero has reached and those to come. */
import { BaseView } from '#core/base/BaseView';
import { ShenGeTalentItem2Renderer } from './ShenGeTalentItem2Renderer.ts';
import { talentEffects, talentSteps } from './talentTexts.ts';

export interface ShenGeTalentView extends Skin<'ShenGeTalentSkin'> {}
export class ShenGeTalentView extends BaseView {
  constructor() {
    super();
    this.skinName = 'ShenGeTalentSkin';
    this.stepList.itemRenderer = ShenGeTalentItem2Renderer;
  }

  /** `level` is how far the hero has raised it. */
  override onOpen(talent: number, level = 0): void {
    this.stepList.items = talentSteps(talent).map(([step, row]) => ({
      level: step,
      talent: talentEffects(row, step < level),
    }));
  }
}

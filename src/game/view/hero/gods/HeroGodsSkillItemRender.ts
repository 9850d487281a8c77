/** A skill of the god that a popup tells about, with the way to all of its steps. */

import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import { ON_PAPER } from '#data/const/colours';
import { ItemRenderer } from '#engine';
import type { GodSkill, GodsData } from '#game/model/hero/companions/GodsData';
import { godSkillText } from './godTexts.ts';

/**
 * Shows one skill with its icon, name, step and text, and links to the preview of all its steps.
 * HeroGodsInfoView adds `god` and `atMax` to each skill, so the preview opens for the same god and
 * in the same state, present or highest.
 */
interface ShownSkill extends GodSkill {
  readonly god: GodsData;
  readonly atMax: boolean;
}

const STEP = { textColor: ON_PAPER.enough };
const TEXT = { textColor: 0x45250d };

export interface HeroGodsSkillItemRender extends Skin<'GodInfoSkillSkin'> {}
export class HeroGodsSkillItemRender extends ItemRenderer<ShownSkill> {
  constructor() {
    super();
    this.skinName = 'GodInfoSkillSkin';
    UIUtil.onTap(this.linkBtn, () => {
      const { atMax, god, type } = this.data;
      // Types count from 1 and the tabs of the preview from 0, so type 3 opens tab 2.
      GameGlobal.viewer.show('HERO_GODS_SKILL_PREVIEW_VIEW', god, type - 1, atMax);
    });
  }

  protected override onData(): void {
    const { icon, name, step, text } = godSkillText(this.data.id);
    this.iconGrp.iconImg.source = icon;
    this.nameLbl.elements = [{ text: name }, { text: step, style: STEP }];
    this.descLbl.elements = [{ text, style: TEXT }];
  }
}

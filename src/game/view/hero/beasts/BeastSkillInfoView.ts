/** Explains one skill of a guardian beast, and which level brings it. */
import { BaseView } from '#core/base/BaseView';
import { TextUtil } from '#core/utils/TextUtil';
import type { BeastSkill } from '#game/model/hero/companions/GuardMonsterData';
import { BeastSkillComp } from './BeastSkillComp.ts';

/**
 * Shows the skill's icon, name and text, and below them how far the beast's level is from the one
 * that brings it.
 */
const [REACHED, AHEAD] = [0x148c4c, 0xff0000];

export interface BeastSkillInfoView extends Skin<'BeastSkillInfoSkin'> {}
export class BeastSkillInfoView extends BaseView {
  constructor() {
    super();
    this.skinName = 'BeastSkillInfoSkin';
    this.skillList.itemRenderer = BeastSkillComp;
  }

  override onOpen(skill?: BeastSkill): void {
    if (!skill) return;
    const { cfg, isAct, needLv, skillLv } = skill;
    // A list of one, so that BeastSkillComp draws the icon grey and locked just as in the beast's
    // own window.
    this.skillList.items = [skill];
    this.nameLbl.text = cfg.skillName ?? '';
    this.descLbl.elements = TextUtil.parseRichText(cfg.skillText);
    // With level 12 of a needed 20 it ends in 12/20. The colour follows isAct and not a comparison
    // of the two numbers.
    this.needLbl.elements = [
      { text: `神兽达到${needLv}级时激活　` },
      { text: `${skillLv}/${needLv}`, style: { textColor: isAct ? REACHED : AHEAD, bold: true } },
    ];
  }
}

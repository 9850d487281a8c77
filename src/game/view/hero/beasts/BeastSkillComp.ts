/** A skill of a guardian beast; those that its level has not brought yet are grey. */
import { UIUtil } from '#core/utils/UIUtil';
import { ItemRenderer } from '#engine';
import type { BeastSkill } from '#game/model/hero/companions/GuardMonsterData';

export interface BeastSkillComp extends Skin<'BeastSkillItemSkin'> {}
export class BeastSkillComp extends ItemRenderer<BeastSkill> {
  constructor() {
    super();
    this.skinName = 'BeastSkillItemSkin';
  }

  protected override onData(): void {
    const { cfg, isAct } = this.data;
    this.iconImg.source = UIUtil.skillIconPath(cfg.skillIcon);
    UIUtil.setGray(this.iconImg, !isAct);
    this.lockImg.visible = !isAct;
  }
}

/** What a totem learns with its stars. */
import { BaseView } from '#core/base/BaseView';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { HeroStageSkillItemRenderer } from './HeroStageSkillItemRenderer.ts';

/**
 * Opening it with a totem picks that totem's rows out of JT_STAR_FIG and hands them to the list,
 * which draws each with a HeroStageSkillItemRenderer.
 */
export interface HeroStageSkillPopView extends Skin<'HeroStageSkillPopSkin'> {}
export class HeroStageSkillPopView extends BaseView {
  constructor() {
    super();
    this.skinName = 'HeroStageSkillPopSkin';
    this.skillList.itemRenderer = HeroStageSkillItemRenderer;
  }

  override onOpen(totem = 0): void {
    // A table that is not there gives an empty list.
    this.skillList.items = Object.values(ConfigUtil.getTable('JT_STAR_FIG') ?? {}).filter(
      row => row.totem === totem,
    );
  }
}

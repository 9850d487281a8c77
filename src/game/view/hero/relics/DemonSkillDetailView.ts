/** All levels of a relic's skill. */
import { BaseView } from '#core/base/BaseView';
import { UIUtil } from '#core/utils/UIUtil';
import { clock } from '#engine';
import type { RelicSkillLevel } from '#game/model/hero/worn/DemonWeaponData';
import { DemonSkillDetailItemRender } from './DemonSkillDetailItemRender.ts';

/**
 * Lists the levels it is given and scrolls to the one marked as current.
 */
export interface DemonSkillDetailView extends Skin<'RelicSkillsSkin'> {}
export class DemonSkillDetailView extends BaseView {
  constructor() {
    super();
    this.skinName = 'RelicSkillsSkin';
    this.skillList.itemRenderer = DemonSkillDetailItemRender;
  }

  override onOpen(levels: readonly RelicSkillLevel[] = []): void {
    this.skillList.items = levels;
    // No current level, or an empty list, gives -1 here, which `Math.max` below turns into the
    // first row.
    const now = levels.findIndex(({ isCurrent }) => isCurrent);
    // The rows have their height then.
    clock.later(() => UIUtil.scrollDownTo(this.skillList, Math.max(0, now)));
  }
}

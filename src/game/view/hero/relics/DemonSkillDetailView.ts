/** All levels of a relic's skill. */
import { BaseView } from '#core/base/BaseView';
import { UIUtil } from '#core/utils/UIUtil';
import { clock } from '#engine';
import type { DemonWeaponData } from '#game/model/hero/DemonWeaponData';
import { DemonSkillDetailItemRender, type SkillLevel } from './DemonSkillDetailItemRender.ts';

export interface DemonSkillDetailView extends Skin<'RelicSkillsSkin'> {}
export class DemonSkillDetailView extends BaseView {
  constructor() {
    super();
    this.skinName = 'RelicSkillsSkin';
    this.skillList.itemRenderer = DemonSkillDetailItemRender;
  }

  override onOpen(relic?: DemonWeaponData): void {
    const levels = relic ? levelsOf(relic) : [];
    this.skillList.items = levels;
    const now = levels.findIndex(({ isCurrent }) => isCurrent);
    // The rows have their height then.
    clock.later(() => UIUtil.scrollToIndex(this.skillList, Math.max(0, now), 1));
  }
}

function levelsOf(relic: DemonWeaponData): SkillLevel[] {
  const levels: SkillLevel[] = [];
  for (let level = 1; ; level++) {
    const row = relic.skillEntry(level);
    if (!row) return levels;
    levels.push({ row, level, isCurrent: level === Math.max(1, relic.skillLevel) });
  }
}

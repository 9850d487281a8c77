/** All steps of a god's skills, and the stars that bring them. */
import { BaseView } from '#core/base/BaseView';
import { UIUtil } from '#core/utils/UIUtil';
import type { GodsData } from '#game/model/hero/companions/GodsData';
import { TabBarItemRender } from '#game/view/common/cells/TabBarItemRender';
import { godSkillText } from './godTexts.ts';
import { HeroGodsSkillPreviewItemRender } from './HeroGodsSkillPreviewItemRender.ts';

/**
 * Lists the steps of a god's skills, with one tab for each skill slot. `onOpen` stores the god and
 * `atMax`, fills the tabs and selects one; `refresh` then reads the selected tab, at opening and
 * after each change.
 */
export interface HeroGodsSkillPreviewView extends Skin<'GodSkillStepsSkin'> {}
export class HeroGodsSkillPreviewView extends BaseView {
  private god: GodsData | undefined;
  private atMax = false;

  constructor() {
    super();
    this.skinName = 'GodSkillStepsSkin';
    this.tabBar.itemRenderer = TabBarItemRender;
    this.skillList.itemRenderer = HeroGodsSkillPreviewItemRender;
    UIUtil.onChange(this.tabBar, this.refresh, this);
  }

  /** `tab` counts the god's skills from 0. */
  override onOpen(god?: GodsData | null, tab = 0, atMax = false): void {
    if (!god) return;
    this.god = god;
    this.atMax = atMax;
    // A tab takes its name from the first step in its slot, or from skill id 0 if the slot is
    // empty.
    this.tabBar.items = god.skillSlotTabs().map(tab => ({
      ...tab,
      name: godSkillText(god.slotSkillList(tab.showType)[0]?.id ?? 0).name,
    }));
    this.tabBar.selectedIndex = tab;
    this.refresh();
  }

  private refresh(): void {
    // Without a god, or with an index that fits no tab, the slot falls back to 0.
    const { showType = 0 } = this.god?.skillSlotTabs()[this.tabBar.selectedIndex] ?? {};
    this.skillList.items = this.god?.slotSkillList(showType, this.atMax) ?? [];
  }
}

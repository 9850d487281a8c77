/** All shapes that the own character can take, by people: those that the player has, and those that are lacking. */
import { BaseView } from '#core/base/BaseView';
import { heroes } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { ON_PAPER } from '#data/const/colours';
import { transformTabs } from '#game/model/hero/companions/transforms';
import { TabBarItemRender } from '#game/view/common/cells/TabBarItemRender';
import { HuaShenListItemRenderer } from './HuaShenListItemRenderer.ts';

/**
 * Lists the shapes of the chosen tab in groups and counts how many are owned. Opening the window
 * and changing the tab both pass through onTabChange, which redraws and then scrolls to the top.
 * keepFresh gets refresh alone, so an update does not ask for that scroll and the player can keep
 * their place.
 */
const RULE = 231;
const TITLE = '化身';
const COUNT = { textColor: ON_PAPER.short, bold: true };

export interface HuaShenListView extends Skin<'TransformListSkin'> {}
export class HuaShenListView extends BaseView {
  constructor() {
    super();
    this.skinName = 'TransformListSkin';
    this.tabBar.itemRenderer = TabBarItemRender;
    this.groupList.itemRenderer = HuaShenListItemRenderer;
    UIUtil.onChange(this.tabBar, this.onTabChange, this);
    UIUtil.onTap(this.suitBtn, () => GameGlobal.viewer.open('HUASHEN_SUIT_VIEW'));
    UIUtil.onTap(this.attrBtn, () => GameGlobal.viewer.open('HUASHEN_ATTR_VIEW'));
    UIUtil.onTap(this.helpBtn, () => Util.showRuleText(RULE, TITLE));
    keepFresh(this, this.refresh);
  }

  override onOpen(): void {
    // The position in transformTabs is also what refresh passes to getTransformGroups, so tabs
    // can't be reordered here alone.
    this.tabBar.items = transformTabs.map((name, type) => ({ name, type }));
    this.tabBar.selectedIndex = 0;
    this.onTabChange();
  }

  private onTabChange(): void {
    this.refresh();
    UIUtil.scrollDownTo(this.groupList, 0);
  }

  private refresh(): void {
    const groups = heroes().getTransformGroups(this.tabBar.selectedIndex);
    // Adds up entries, not groups: an active group of 3 beside another of 5 is told as 3/8.
    const count = (shown: typeof groups) => shown.reduce((sum, { entries }) => sum + entries.length, 0);
    this.groupList.items = groups;
    const owned = count(groups.filter(({ active }) => active));
    this.countLbl.elements = [{ text: '已激活 ' }, { text: `${owned}/${count(groups)}`, style: COUNT }];
    UIUtil.setRedDot(this.suitBtn, heroes().hasTransformListRedDot());
  }
}

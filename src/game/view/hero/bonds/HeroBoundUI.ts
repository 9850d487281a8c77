/** Bonds: heroes that the player can spare become others, or things. */
import { BaseView } from '#core/base/BaseView';
import { common } from '#core/features';
import { getText } from '#core/getText';
import { UIUtil } from '#core/utils/UIUtil';
import { type FeatureId, SystemConst } from '#data/const/SystemConst';
import type { Component } from '#engine';
import { TabBarItemRender } from '#game/view/common/cells/TabBarItemRender';
import { BoundChangePanel } from './BoundChangePanel.ts';
import { BoundExchangePanel } from './BoundExchangePanel.ts';

/**
 * Switches between the panels behind a tab bar, building each one when its tab is first shown and
 * keeping it afterwards. onOpen fills the bar with the tabs whose feature is open and selects one;
 * then, as after a change of tab, showTab hides all panels before it shows and refreshes the
 * selected one.
 */
const { JIE_XIAN_CHANGE, JIE_XIAN_EXCHANGE } = SystemConst.FEATURE_ID;

type Panel = Component & { refresh(): void };

const TABS: readonly { feature: FeatureId; name: string; Panel: new () => Panel }[] = [
  {
    feature: JIE_XIAN_CHANGE,
    // As a getter, it looks the text up when the name is read, not while the module loads.
    get name() {
      return getText('BOND_CHANGE');
    },
    Panel: BoundChangePanel,
  },
  {
    feature: JIE_XIAN_EXCHANGE,
    get name() {
      return getText('BOND_EXCHANGE');
    },
    Panel: BoundExchangePanel,
  },
];

export interface HeroBoundUI extends Skin<'HeroBoundSkin'> {}
export class HeroBoundUI extends BaseView {
  /** By tab, from the first time that it was shown. */
  private readonly panels = new Map<(typeof TABS)[number], Panel>();

  constructor() {
    super();
    this.skinName = 'HeroBoundSkin';
    this.tabBar.itemRenderer = TabBarItemRender;
    UIUtil.onChange(this.tabBar, this.showTab, this);
  }

  /** `tab` counts those that are open to the player. */
  override onOpen(tab = 0): void {
    const tabs = TABS.filter(({ feature }) => common().isSystemOpen(feature));
    this.tabBar.items = tabs;
    // If only one tab is open, a wish for tab 1 becomes 0; if none is, the index becomes -1.
    this.tabBar.selectedIndex = Math.min(tab, tabs.length - 1);
    this.showTab();
  }

  private showTab(): void {
    const tab = this.tabBar.selectedItem as (typeof TABS)[number] | undefined;
    for (const panel of this.panels.values()) panel.visible = false;
    if (!tab) return;
    // The objects in TABS are the keys, and filtering keeps their identity, so opening this view
    // again finds the former panel instead of adding a second.
    const panel = this.panels.get(tab) ?? this.contentGrp.addChild(new tab.Panel());
    this.panels.set(tab, panel);
    panel.visible = true;
    panel.refresh();
  }
}

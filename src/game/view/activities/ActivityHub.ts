/** The base of windows with a tab for each of their activities. Its skin has a row of tabs that scrolls, and a place for the panels. */
import type { BaseActView } from '#core/base/BaseActView';
import { BaseView } from '#core/base/BaseView';
import { activities } from '#core/features';
import { keepFresh } from '#core/fresh';
import { getText } from '#core/getText';
import type { Group, Scroller, TabBar } from '#engine';
import { showNotice } from '../alert/showNotice.ts';
import type { SkinWith } from '../common/bases/SkinWith.ts';
import { type PanelTab, PanelTabs } from '../common/parts/PanelTabs.ts';
import { standBetweenBars } from '../main/barInsets.ts';
import type { LimitRechargeTurnView } from './limitGift/LimitRechargeTurnView.ts';

interface HubParts {
  readonly tabScroller: Scroller & { readonly tabBar: TabBar };
  readonly panelGrp: Group;
}

/** What a tab shows. */
export interface HubPanel extends BaseActView {
  /** Whoever has come for a thing finds it in sight. */
  seek?(item: number): void;
  /** A wheel that turns now: it runs to what was won before that is told. */
  getTurnPanel?(): LimitRechargeTurnView | null;
}

/** Of a tab with the room beside it. */
const TAB_WIDTH = 132;
/** Tabs to the left of the chosen one that stay in sight. */
const BEFORE = 2;

export abstract class ActivityHub<Tab extends PanelTab = PanelTab> extends BaseView {
  override hasMask = false;
  protected readonly tabs: PanelTabs<Tab>;
  private readonly parts = this as unknown as HubParts;

  constructor(skin: SkinWith<HubParts>) {
    super();
    this.skinName = skin;
    this.tabs = new PanelTabs<Tab>(this.parts.tabScroller.tabBar, this.parts.panelGrp);
    keepFresh(this, this.refreshTabs);
  }

  override applySafeArea(): void {
    standBetweenBars(this);
  }

  protected abstract get currentTabs(): Tab[];

  /** When it opens; the first tab where there is no such one. */
  protected start(tab: Tab['key'] | undefined): void {
    const { tabScroller } = this.parts;
    this.tabs.show(this.currentTabs, tab);
    tabScroller.scrollX = TAB_WIDTH * Math.max(0, tabScroller.tabBar.selectedIndex - BEFORE);
  }

  /** Another tab takes the place of one that has ended, and may sell something there: the player reads first why. */
  private refreshTabs(): void {
    const { currentTabs, tabs } = this;
    const isOver = currentTabs.length > 0 && !currentTabs.some(({ key }) => key === tabs.current?.key);
    // At midnight, what the new day brings is still on its way.
    if (isOver && !activities().isToldToday) return;
    tabs.update(currentTabs);
    if (isOver) showNotice(getText('ACTIVITY_END_TIP'));
  }

  override seek(item: number): void {
    this.getCurrentPanel()?.seek?.(item);
  }

  getCurrentPanel(): HubPanel | undefined {
    return this.tabs.panel;
  }
}

/** The tabs of a window whose pages are panels of their own: each is made when it is first looked at, and kept. */
import type { BaseActView } from '#core/base/BaseActView';
import { UIUtil } from '#core/utils/UIUtil';
import type { Group, TabBar } from '#engine';

export interface PanelTab {
  /** A panel stays with it when the tabs change. */
  readonly key: number | string;
  readonly name: string;
  readonly makePanel: () => BaseActView;
  readonly hasRedDot?: () => boolean;
}

export class PanelTabs<Tab extends PanelTab = PanelTab> {
  private readonly tabBar: TabBar;
  private readonly holder: Group;
  private readonly panels = new Map<Tab['key'], BaseActView>();
  private tabs: readonly Tab[] = [];

  /** The panels fill the holder. */
  constructor(tabBar: TabBar, holder: Group) {
    this.tabBar = tabBar;
    this.holder = holder;
    UIUtil.onChange(tabBar, this.showPanel, this);
  }

  /** The same tab stays chosen if it is still there, unless another one is asked for. */
  show(tabs: readonly Tab[], chosen: Tab['key'] | undefined = this.current?.key): void {
    this.tabs = tabs;
    this.tabBar.items = tabs;
    for (const [key, panel] of this.panels) {
      if (tabs.some(tab => tab.key === key)) continue;
      panel.removeFromParent();
      this.panels.delete(key);
    }
    this.select(chosen);
  }

  /** The first one where there is no such tab. */
  select(key: Tab['key'] | undefined): void {
    this.tabBar.selectedIndex = Math.max(
      0,
      this.tabs.findIndex(tab => tab.key === key),
    );
    this.showPanel();
  }

  get current(): Tab | undefined {
    return this.tabs[this.tabBar.selectedIndex];
  }

  get panel(): BaseActView | undefined {
    return this.current && this.panels.get(this.current.key);
  }

  /** Whenever something may have changed: tabs come and go, and the panel on the screen keeps itself fresh. */
  update(tabs: readonly Tab[]): void {
    const isSame = tabs.length === this.tabs.length && tabs.every(({ key }, i) => key === this.tabs[i]?.key);
    if (isSame) this.refreshRedDots();
    else this.show(tabs);
  }

  refreshRedDots(): void {
    this.tabs.forEach((tab, index) => {
      UIUtil.setRedDot(this.tabBar.cellAt(index), tab.hasRedDot?.());
    });
  }

  private showPanel(): void {
    const { current } = this;
    if (current && !this.panels.has(current.key)) this.addPanel(current);
    for (const [key, panel] of this.panels) panel.visible = key === current?.key;
    this.panel?.enter();
    this.panel?.refresh();
    this.refreshRedDots();
  }

  private addPanel({ key, makePanel }: Tab): void {
    const panel = makePanel();
    panel.left = panel.right = panel.top = panel.bottom = 0;
    this.panels.set(key, panel);
    panel.start();
    this.holder.addChild(panel);
  }
}

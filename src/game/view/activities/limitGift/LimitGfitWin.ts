/** The limited offers: activities with something to buy, to recharge for or to draw, each behind a tab. */
import { BaseView } from '#core/base/BaseView';
import { activities } from '#core/features';
import { keepFresh } from '#core/fresh';
import { UIUtil } from '#core/utils/UIUtil';
import { type PanelTab, PanelTabs } from '../../common/parts/PanelTabs.ts';
import { leaveWhenOver } from '../leaveWhenOver.ts';
import { panels } from './panels.ts';

/** Of a tab with the room beside it. */
const TAB_WIDTH = 132;

export interface LimitGfitWin extends Skin<'LimitGiftSkin'> {}
export class LimitGfitWin extends BaseView {
  override hasMask = false;
  private readonly tabs: PanelTabs;

  constructor() {
    super();
    this.skinName = 'LimitGiftSkin';
    this.tabs = new PanelTabs(this.tabScroller.tabBar, this.panelGrp);
    keepFresh(this, this.refresh);
    leaveWhenOver(this, () => this.currentTabs.length === 0);
  }

  /** Without a way to show, the first tab is chosen. */
  override onOpen(showType?: number): void {
    this.tabs.show(this.currentTabs, showType);
    this.tabScroller.scrollX = TAB_WIDTH * (this.tabScroller.tabBar.selectedIndex - 2);
  }

  /** The current panel, for gains that it shows itself. */
  getCurrentPanel() {
    return this.tabs.panel;
  }

  private get currentTabs(): PanelTab[] {
    return activities()
      .getLimitGiftTabs()
      .flatMap(({ actId, icon, name, type }) => {
        const makePanel = panels[type];
        if (!makePanel) return [];
        return [
          {
            key: type,
            name,
            icon: UIUtil.activityIcon(icon),
            makePanel: () => makePanel(actId),
            hasRedDot: () => activities().hasShowTypeRedDot(type),
          },
        ];
      });
  }

  private refresh(): void {
    this.tabs.update(this.currentTabs);
  }
}

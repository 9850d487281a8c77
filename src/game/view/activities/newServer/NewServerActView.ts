/** The offers of a server's first weeks, each behind a tab; the treasure boxes share one. */
import { BaseView } from '#core/base/BaseView';
import { ActivityConst } from '#core/const/ActivityConst';
import { activities } from '#core/features';
import { keepFresh } from '#core/fresh';
import { type PanelTab, PanelTabs } from '../../common/parts/PanelTabs.ts';
import { leaveWhenOver } from '../leaveWhenOver.ts';
import { panels } from '../limitGift/panels.ts';
import { ShowCaseView } from './ShowCaseView.ts';

const { SHOWCASE } = ActivityConst.TAB;

export interface NewServerActView extends Skin<'NewServerActSkin'> {}
export class NewServerActView extends BaseView {
  override hasMask = false;
  private readonly tabs: PanelTabs;

  constructor() {
    super();
    this.skinName = 'NewServerActSkin';
    this.tabs = new PanelTabs(this.tabScroller.tabBar, this.panelGrp);
    keepFresh(this, this.refresh);
    leaveWhenOver(this, () => this.currentTabs.length === 0);
  }

  /** The first tab where there is none for the activity. */
  override onOpen(activity?: number): void {
    this.tabs.show(this.currentTabs, activity);
  }

  private get currentTabs(): PanelTab[] {
    return activities()
      .getServerOpenTabs()
      .flatMap(({ actId, img: icon, name, showtype }) => {
        const makePanel = showtype === SHOWCASE ? () => new ShowCaseView() : panels[showtype];
        if (!makePanel) return [];
        const hasRedDot = () => activities().hasActivityRedDot(actId);
        return [{ key: actId, name, icon, hasRedDot, makePanel: () => makePanel(actId) }];
      });
  }

  private refresh(): void {
    this.tabs.update(this.currentTabs);
  }
}

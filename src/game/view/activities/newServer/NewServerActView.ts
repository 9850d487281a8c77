/** The offers of a server's first weeks, each behind a tab; the treasure boxes share one. */
import { BaseView } from '#core/base/BaseView';
import { ActivityConst } from '#core/const/ActivityConst';
import { MessageConst } from '#core/const/MessageConst';
import { activities } from '#core/features';
import { listen } from '#core/news';
import { PanelTabs } from '../../common/parts/PanelTabs.ts';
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
    listen(this, {
      [MessageConst.ACTIVITY_DATA_CHANGE]: this.refresh,
      [MessageConst.RECHARGE_DATA_CHANGE]: this.refresh,
      [MessageConst.DIRETC_RECHARGE_DATA_CHANGE]: this.refresh,
      [MessageConst.GIFT_DATA_CHNAGE]: this.refresh,
    });
  }

  /** The first tab where there is none for the activity. */
  override onOpen(activity?: number): void {
    const tabs = activities()
      .getServerOpenTabs()
      .flatMap(({ actId, img: icon, name, showtype }) => {
        const makePanel = showtype === SHOWCASE ? () => new ShowCaseView() : panels[showtype];
        if (!makePanel) return [];
        const hasRedDot = () => activities().hasActivityRedDot(actId);
        return [{ key: actId, name, icon, hasRedDot, makePanel: () => makePanel(actId) }];
      });
    this.tabs.show(tabs, activity);
  }

  private refresh(): void {
    this.tabs.refresh();
  }
}

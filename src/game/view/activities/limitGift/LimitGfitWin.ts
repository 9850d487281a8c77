/** The limited offers: activities with something to buy, to recharge for or to draw, each behind a tab. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { activities } from '#core/features';
import { listen } from '#core/news';
import { UIUtil } from '#core/utils/UIUtil';
import { PanelTabs } from '../../common/parts/PanelTabs.ts';
import { panels } from './panels.ts';

const { ACTIVITY_DATA_CHANGE, CON_RECHARGE_UPDATE, DAILY_RECHARGE_DATA_CHANGE } = MessageConst;
const { DIRETC_RECHARGE_DATA_CHANGE, LOOP_DIRECT_ACT_UPDATE, TURN_RECHARGE_RETURN, WHEEL_REWARD } =
  MessageConst;
const { EXCHANGE_DATA_CHANGE, LIMIT_GROUP_CHANGE, RECHARGE_DATA_CHANGE, SINGLE_RECHARGE_DATA_CHANGE } =
  MessageConst;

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
    listen(this, {
      [ACTIVITY_DATA_CHANGE]: this.refresh,
      [CON_RECHARGE_UPDATE]: this.refresh,
      [DAILY_RECHARGE_DATA_CHANGE]: this.refresh,
      [DIRETC_RECHARGE_DATA_CHANGE]: this.refresh,
      [EXCHANGE_DATA_CHANGE]: this.refresh,
      [LIMIT_GROUP_CHANGE]: this.refresh,
      [LOOP_DIRECT_ACT_UPDATE]: this.refresh,
      [RECHARGE_DATA_CHANGE]: this.refresh,
      [SINGLE_RECHARGE_DATA_CHANGE]: this.refresh,
      [TURN_RECHARGE_RETURN]: this.refresh,
      [WHEEL_REWARD]: this.refresh,
    });
  }

  /** Without a way to show, the first tab is chosen. */
  override onOpen(showType?: number): void {
    const tabs = activities()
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
    this.tabs.show(tabs, showType);
    this.tabScroller.scrollX = TAB_WIDTH * (this.tabScroller.tabBar.selectedIndex - 2);
  }

  /** The current panel, for gains that it shows itself. */
  getCurrentPanel() {
    return this.tabs.panel;
  }

  refresh(): void {
    this.tabs.refresh();
  }
}

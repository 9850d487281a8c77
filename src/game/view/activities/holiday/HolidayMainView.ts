/** A festival: a tab for each of its activities. */
import { BaseView } from '#core/base/BaseView';
import { ActivityConst } from '#core/const/ActivityConst';
import { MessageConst } from '#core/const/MessageConst';
import { activities } from '#core/features';
import { listen } from '#core/news';
import { type PanelTab, PanelTabs } from '../../common/parts/PanelTabs.ts';
import { panelFor } from './panels.ts';

const { COMBINED_ACTIVITY, HOLIDAY_ACTIVITY } = ActivityConst.GROUP;
const FEAST = '盛会';

/** Of a tab with the room beside it. */
const TAB_WIDTH = 132;

interface ActivityTab extends PanelTab {
  /** The activity. */
  readonly key: number;
  readonly kind: number;
}

export interface HolidayMainView extends Skin<'HolidaySkin'> {}
export class HolidayMainView extends BaseView {
  override hasMask = false;
  private readonly tabs: PanelTabs<ActivityTab>;

  constructor() {
    super();
    this.skinName = 'HolidaySkin';
    this.tabs = new PanelTabs<ActivityTab>(this.tabScroller.tabBar, this.panelGrp);
    listen(this, {
      [MessageConst.REFRESH_TABBAR_SHINE]: this.refreshTabRedDots,
      [MessageConst.PACKAGE_DATA_CHANGE]: this.refreshTabRedDots,
      [MessageConst.ACTIVITY_ELITE_RECRUIT_UPDATE]: this.refreshTabRedDots,
      [MessageConst.ACT_HOLIDAY_UPDATE]: this.refreshTabRedDots,
      [MessageConst.EXCHANGE_DATA_CHANGE]: this.refreshTabRedDots,
    });
  }

  /** Without an activity that of the last time is chosen, else the first one: a battle comes back to its tab. */
  override onOpen(group: number = HOLIDAY_ACTIVITY, activity?: number | string): void {
    if (group === COMBINED_ACTIVITY) this.titleLbl.text = FEAST;
    const tabs = activities()
      .getOpenActivitiesOfGroup(group)
      .flatMap(({ act_id, cfg }) => {
        const makePanel = panelFor(cfg);
        if (!makePanel) return [];
        return [
          {
            key: act_id,
            kind: cfg.kind ?? 0,
            name: cfg.name ?? '',
            icon: activities().getHolidayTabIcon(act_id),
            makePanel: () => makePanel(act_id),
            hasRedDot: () => activities().hasActivityRedDot(act_id),
          },
        ];
      });
    this.tabs.show(tabs, Number(activity ?? activities().lastFestivalTab));
    this.tabScroller.scrollX = TAB_WIDTH * (this.tabScroller.tabBar.selectedIndex - 2);
  }

  override onExit(): void {
    activities().lastFestivalTab = this.tabs.current?.key ?? 0;
  }

  /** The current panel, for gains that it shows itself. */
  getCurrentPanel() {
    return this.tabs.panel;
  }

  /** Of `ActivityConst.KIND`; 0 without an activity. */
  getCurrentKind(): number {
    return this.tabs.current?.kind ?? 0;
  }

  private refreshTabRedDots(): void {
    this.tabs.refreshRedDots();
  }
}

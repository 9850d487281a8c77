/** A festival: a tab for each of its activities. */
import { BaseView } from '#core/base/BaseView';
import { ActivityConst } from '#core/const/ActivityConst';
import { activities } from '#core/features';
import { keepFresh } from '#core/fresh';
import { type PanelTab, PanelTabs } from '../../common/parts/PanelTabs.ts';
import { leaveWhenOver } from '../leaveWhenOver.ts';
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
  private group: number = HOLIDAY_ACTIVITY;

  constructor() {
    super();
    this.skinName = 'HolidaySkin';
    this.tabs = new PanelTabs<ActivityTab>(this.tabScroller.tabBar, this.panelGrp);
    keepFresh(this, this.refresh);
    leaveWhenOver(this, () => this.currentTabs.length === 0);
  }

  /** Without an activity that of the last time is chosen, else the first one: a battle comes back to its tab. */
  override onOpen(group: number = HOLIDAY_ACTIVITY, activity?: number | string): void {
    if (group === COMBINED_ACTIVITY) this.titleLbl.text = FEAST;
    this.group = group;
    this.tabs.show(this.currentTabs, Number(activity ?? activities().lastFestivalTab));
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

  private get currentTabs(): ActivityTab[] {
    return activities()
      .getOpenActivitiesOfGroup(this.group)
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
  }

  private refresh(): void {
    this.tabs.update(this.currentTabs);
  }
}

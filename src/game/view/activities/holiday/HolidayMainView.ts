/** A festival: a tab for each of its activities. */

import { activities } from '#core/features';
import { ActivityConst } from '#data/const/ActivityConst';
import type { PanelTab } from '../../common/parts/PanelTabs.ts';
import { ActivityHub } from '../ActivityHub.ts';
import { leaveWhenOver } from '../leaveWhenOver.ts';
import { panelFor } from './panels.ts';

/**
 * Builds the tabs for one group of activities and opens the window on a chosen one. `onOpen`
 * stores the group before it calls `start`, because `currentTabs` reads the group to find the open
 * activities. Each activity that has a panel becomes a tab with its id as the key, and an empty
 * set of tabs is the sign to leave.
 */
const { COMBINED_ACTIVITY, HOLIDAY_ACTIVITY } = ActivityConst.GROUP;
const FEAST = '盛会';

interface ActivityTab extends PanelTab {
  /** The activity. */
  readonly key: number;
  readonly kind: number;
}

export interface HolidayMainView extends Skin<'HolidaySkin'> {}
export class HolidayMainView extends ActivityHub<ActivityTab> {
  /** It comes back with the tab that it had. */
  override outlastsBattles = true;
  private group: number = HOLIDAY_ACTIVITY;
  /**
   * Keeps the skin's own title, so that it can return after a combined group has replaced it with
   * `FEAST`. Field values are set after `super`, which is given the skin.
   */
  private readonly fair = this.titleLbl.text;

  constructor() {
    super('HolidaySkin');
    leaveWhenOver(this, () => this.currentTabs.length === 0);
  }

  /** Without an activity the first one is chosen. */
  override onOpen(group: number = HOLIDAY_ACTIVITY, activity?: number | string): void {
    this.titleLbl.text = group === COMBINED_ACTIVITY ? FEAST : this.fair;
    this.group = group;
    // Without an activity this passes NaN, which equals no tab's key.
    this.start(Number(activity));
  }

  /** Of `ActivityConst.KIND`; 0 without an activity. */
  getCurrentKind(): number {
    return this.tabs.current?.kind ?? 0;
  }

  protected get currentTabs(): ActivityTab[] {
    return activities()
      .getOpenActivitiesOfGroup(this.group)
      .flatMap(({ act_id, cfg }) => {
        const makePanel = panelFor(cfg);
        // An activity without a panel gives an empty array, which `flatMap` drops.
        if (!makePanel) return [];
        return [
          {
            key: act_id,
            kind: cfg.kind ?? 0,
            name: cfg.name ?? '',
            icon: activities().getHolidayTabIcon(act_id),
            makePanel: () => makePanel(act_id),
            hasRedDot: () => activities().hasHolidayActivityRedDot(act_id),
          },
        ];
      });
  }
}

/** The offers of a server's first weeks, each behind a tab; the treasure boxes share one. */

import type { BaseActView } from '#core/base/BaseActView';
import { activities } from '#core/features';
import { ActivityConst } from '#data/const/ActivityConst';
import type { ActivityTab } from '#game/model/activity/TabState';
import type { PanelTab } from '../../common/parts/PanelTabs.ts';
import { ActivityHub } from '../ActivityHub.ts';
import { leaveWhenOver } from '../leaveWhenOver.ts';
import { NormalRechargePanel } from './NormalRechargePanel.ts';
import { ShowCaseView } from './ShowCaseView.ts';

/**
 * Turns the running offers into tabs and leaves the panels to the classes in `panels`.
 * `currentTabs` asks for the offers at each read, drops those without a panel maker and gives the
 * rest to the hub. The window leaves once this list is empty, so an offer that cannot be shown
 * does not keep it open.
 */
const { DIRECT_PURCHASE_TYPE, NORMAL_RECHARGE_TYPE, SHOWCASE } = ActivityConst.TAB;

const recharge = (tab: ActivityTab) => new NormalRechargePanel(tab);
/**
 * Keyed by the `showtype` of a tab. The record is partial, so a lookup may find nothing, and the
 * tab is then left out.
 */
const panels: Partial<Record<number, (tab: ActivityTab) => BaseActView>> = {
  [NORMAL_RECHARGE_TYPE]: recharge,
  [DIRECT_PURCHASE_TYPE]: recharge,
  // Takes nothing from the tab: this panel gathers its activities itself in `enter`.
  [SHOWCASE]: () => new ShowCaseView(),
};

export interface NewServerActView extends Skin<'NewServerActSkin'> {}
export class NewServerActView extends ActivityHub {
  constructor() {
    super('NewServerActSkin');
    leaveWhenOver(this, () => this.currentTabs.length === 0);
  }

  /** The first tab where there is none for the activity. */
  override onOpen(activity?: number): void {
    this.start(activity);
  }

  protected get currentTabs(): PanelTab[] {
    return activities()
      .getServerOpenTabs()
      .flatMap(tab => {
        const { actId, img: icon, name, showtype } = tab;
        const makePanel = panels[showtype];
        if (!makePanel) return [];
        const hasRedDot = () => activities().hasActivityRedDot(actId);
        // The activity's id serves as the key, the same kind of value that `onOpen` hands to
        // `start`. The panel is made only when `makePanel` is called.
        return [{ key: actId, name, icon, hasRedDot, makePanel: () => makePanel(tab) }];
      });
  }
}

/** The offers of a server's first weeks, each behind a tab; the treasure boxes share one. */

import { activities } from '#core/features';
import { ActivityConst } from '#data/const/ActivityConst';
import type { PanelTab } from '../../common/parts/PanelTabs.ts';
import { ActivityHub } from '../ActivityHub.ts';
import { leaveWhenOver } from '../leaveWhenOver.ts';
import { panels } from '../limitGift/panels.ts';
import { ShowCaseView } from './ShowCaseView.ts';

const { SHOWCASE } = ActivityConst.TAB;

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
      .flatMap(({ actId, img: icon, name, showtype }) => {
        const makePanel = showtype === SHOWCASE ? () => new ShowCaseView() : panels[showtype];
        if (!makePanel) return [];
        const hasRedDot = () => activities().hasActivityRedDot(actId);
        return [{ key: actId, name, icon, hasRedDot, makePanel: () => makePanel(actId) }];
      });
  }
}

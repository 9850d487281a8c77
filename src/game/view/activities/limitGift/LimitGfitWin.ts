/** The limited offers: activities with something to buy, to recharge for or to draw, each behind a tab. */
import { activities } from '#core/features';
import { UIUtil } from '#core/utils/UIUtil';
import type { PanelTab } from '../../common/parts/PanelTabs.ts';
import { ActivityHub } from '../ActivityHub.ts';
import { leaveWhenOver } from '../leaveWhenOver.ts';
import { panels } from './panels.ts';

export interface LimitGfitWin extends Skin<'LimitGiftSkin'> {}
export class LimitGfitWin extends ActivityHub {
  constructor() {
    super('LimitGiftSkin');
    leaveWhenOver(this, () => this.currentTabs.length === 0);
  }

  /** Without a way to show, the first tab is chosen. */
  override onOpen(showType?: number): void {
    this.start(showType);
  }

  protected get currentTabs(): PanelTab[] {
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
            // What waits behind the chosen one can be seen.
            hasRedDot: () => this.tabs.current?.key !== type && activities().hasShowTypeRedDot(type),
          },
        ];
      });
  }
}

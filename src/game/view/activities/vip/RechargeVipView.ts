/** For those who pay: jade, the super VIP, and horcruxes for recharging, each behind a tab. */
import { activities } from '#core/features';
import { ActivityConst } from '#data/const/ActivityConst';
import type { PanelTab } from '../../common/parts/PanelTabs.ts';
import { ActivityHub } from '../ActivityHub.ts';
import type { MakePanel } from '../ActivityTabsPanel.ts';
import { FirstRechargeThreeView } from './FirstRechargeThreeView.ts';
import { HorcruxWelfareView } from './HorcruxWelfareView.ts';
import { SuperVipView } from './SuperVipView.ts';

const { VIP_TAB } = ActivityConst;

const PANELS: Partial<Record<number, MakePanel>> = {
  [VIP_TAB.RECHARGE]: () => new FirstRechargeThreeView(),
  [VIP_TAB.VIP]: () => new SuperVipView(),
  [VIP_TAB.HORCRUX]: activity => new HorcruxWelfareView(activity),
};

export interface RechargeVipView extends Skin<'RechargeVipSkin'> {}
export class RechargeVipView extends ActivityHub {
  constructor() {
    super('RechargeVipSkin');
  }

  /** `tab` is one of `ActivityConst.VIP_TAB`; the first one where it is not there. */
  override onOpen(tab?: number): void {
    this.start(tab);
  }

  protected get currentTabs(): PanelTab[] {
    return activities()
      .getRechargeVipTabs()
      .flatMap(({ actId, img: icon, name, type: key }) => {
        const makePanel = PANELS[key];
        if (!makePanel) return [];
        const hasRedDot = () => Boolean(activities().redDots[actId]);
        return [{ key, name, icon, hasRedDot, makePanel: () => makePanel(actId) }];
      });
  }
}

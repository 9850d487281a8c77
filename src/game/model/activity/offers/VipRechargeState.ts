/** Offers for those who pay: jade, the super VIP, and horcruxes for recharging. */
import { Family } from '#core/base/Family';
import { activities, common, player } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { UIUtil } from '#core/utils/UIUtil';
import { ActivityConst } from '#data/const/ActivityConst';
import { SystemConst } from '#data/const/SystemConst';
import type { RowOf } from '#data/tables/Tables';
import type { Reply } from '../../Reply.ts';
import { DOT } from '../RedDotState.ts';

const { GROUP, VIP_TAB } = ActivityConst;

export interface RechargeVipTab {
  img: string;
  /** Of `ActivityConst.VIP_TAB`. */
  type: number;
  name: string;
  /** Also the key of its red dot. */
  actId: number;
}

/** Of the tab that sells jade; nothing ever waits there. */
const NO_DOT = 4;
/** On some hosts only great spenders hear of the super VIP. */
const TEST_HOST_TOTAL = 999;

export class VipRechargeState extends Family {
  superVip: Reply<'SC_GET_VIP_INFO'> | null = null;

  setSuperVip(record: Reply<'SC_GET_VIP_INFO'>): void {
    this.superVip = record;
    activities().redDots[DOT.SUPER_VIP] = this.isSuperVipClaimable();
  }

  isSuperVipClaimable(): boolean {
    return this.superVip !== null && this.superVip.opened > 0 && this.superVip.claimed <= 0;
  }

  /** It runs as long as the server counts what is recharged for it. */
  getHorcruxWelfareActivity(): { id: number; cfg: RowOf<'ACTIVITY_TIME_FIG'> } | null {
    for (const { actId: id } of activities().rechargeRewardStates) {
      const cfg = activities().getActivityConfig(id);
      if (cfg?.group === GROUP.RECHARGE_VIP) return { id, cfg };
    }
    return null;
  }

  getRechargeVipTabs(): RechargeVipTab[] {
    const { platform, settings } = GameGlobal;
    const tabs: RechargeVipTab[] = [
      { img: UIUtil.activityIcon('recharge'), type: VIP_TAB.RECHARGE, name: '充值', actId: NO_DOT },
    ];
    const least = platform.hostTestA() ? TEST_HOST_TOTAL : 0;
    if (!settings.restricted && !settings.hideActEntry && player().rechargeTotal > least)
      tabs.push({
        img: UIUtil.activityIcon('vip'),
        type: VIP_TAB.VIP,
        name: getText('SUPER_VIP'),
        actId: DOT.SUPER_VIP,
      });
    const welfare = this.getHorcruxWelfareActivity();
    if (welfare && common().isSystemOpen(SystemConst.FEATURE_ID.HORCRUX))
      tabs.push({
        img: UIUtil.activityIcon('horcrux'),
        type: VIP_TAB.HORCRUX,
        name: welfare.cfg.name ?? '',
        actId: welfare.id,
      });
    return tabs;
  }

  hasRechargeVipRedDot(): boolean {
    return this.getRechargeVipTabs().some(({ actId }) => activities().redDots[actId]);
  }
}

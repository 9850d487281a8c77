/** Signing in, time online, the first recharge and the month cards. */
import { Family } from '#core/base/Family';
import { ActivityConst } from '#core/const/ActivityConst';
import { GameGlobal } from '#core/GameGlobal';
import { BaseActivityData } from './BaseActivityData.ts';
import { MonthCardData } from './MonthCardData.ts';

const { FIRST_RECHARGE, MONTH_CARD } = ActivityConst.ENTRY_INDEX;

export class WelfareState extends Family {
  readonly firstRecharge = new BaseActivityData();
  readonly monthCard = new MonthCardData();

  getSignDay8List(): { canGet: boolean; getted: boolean }[] {
    return [];
  }

  /** `kind` is one of `ActivityConst.ENTRY_INDEX`. */
  hasWelfareRedDot(kind: number): boolean {
    if (GameGlobal.settings.restricted) return false;
    if (kind === FIRST_RECHARGE) return this.firstRecharge.hasRedDot();
    return kind === MONTH_CARD && this.monthCard.hasRedDot();
  }

  /** Rewards come due as time goes by: called every second. */
  refreshOnlineRewardRedDot(): boolean {
    return false;
  }
}

/** A reward that takes money on so many days of a festival, and may come no earlier than one of them. */
import { activityCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { TextUtil } from '#core/utils/TextUtil';
import type { RechargeDayReward } from '#game/model/activity/offers/RechargeRewardState';
import { claimState } from '#game/view/common/rows/claims';
import { type RewardRecord, RewardRow } from '#game/view/common/rows/RewardRow';

export class HolidayRechargeSevenDayItem extends RewardRow<RechargeDayReward> {
  protected describe({
    canGet,
    dayNeed,
    days,
    des,
    getted,
    money,
    nowDay,
    recharge,
    rewards,
    tooLate,
  }: RechargeDayReward): RewardRecord {
    const [now, needed] = days < dayNeed || money === 0 ? [days, dayNeed] : [recharge, money];
    return {
      title: TextUtil.format(des, money, dayNeed),
      rewards,
      state: claimState(canGet, getted),
      progress: [Math.min(now, needed), needed],
      ...(dayNeed > nowDay + 1 && { locked: `第${dayNeed}天开启` }),
      ...(tooLate && { locked: getText('TOO_FEW_DAYS') }),
    };
  }

  protected claim({ activity, id }: RechargeDayReward): void {
    activityCtrl().claimRechargeReward(id, activity);
  }

  protected override go(): void {
    GameGlobal.viewer.show('CHARGE_WIN');
  }
}

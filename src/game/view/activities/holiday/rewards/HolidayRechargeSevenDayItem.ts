/** A reward that takes money on so many days of a festival, and may come no earlier than one of them. */
import { activityCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { TextUtil } from '#core/utils/TextUtil';
import { ON_PAPER } from '#data/const/colours';
import type { RechargeDayReward } from '#game/model/activity/offers/RechargeRewardState';
import { claimState } from '#game/view/common/rows/claims';
import { type RewardRecord, RewardRow } from '#game/view/common/rows/RewardRow';

const STATUS = { size: 22, textColor: ON_PAPER.soft };

/** What it still waits for. */
function statusOf({ canGet, dayNeed, days, money, nowDay, recharge }: RechargeDayReward): string {
  if (dayNeed > nowDay + 1) return `第${dayNeed}天开启`;
  if (dayNeed > days) return `还需充值${dayNeed - days}天`;
  return canGet ? '' : `再充值${money - recharge}元`;
}

export class HolidayRechargeSevenDayItem extends RewardRow<RechargeDayReward> {
  protected describe(row: RechargeDayReward): RewardRecord {
    const { canGet, dayNeed, days, des, getted, money, recharge, rewards, tooLate } = row;
    const [now, needed] = days < dayNeed || money === 0 ? [days, dayNeed] : [recharge, money];
    const status = statusOf(row);
    return {
      title: [
        { text: TextUtil.format(des, money, dayNeed) },
        { text: status && `\n${status}`, style: STATUS },
      ],
      rewards,
      state: claimState(canGet, getted),
      progress: [Math.min(now, needed), needed],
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

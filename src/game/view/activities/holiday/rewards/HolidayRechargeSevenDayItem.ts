/** A reward that takes money on so many days of a festival, and may come no earlier than one of them. */
import { TextUtil } from '#core/utils/TextUtil';
import { ON_PAPER } from '#data/const/colours';
import type { RechargeDayReward } from '#game/model/activity/offers/RechargeRewardState';
import type { RewardRecord } from '#game/view/common/rows/RewardRow';
import { LimitGiftItemRenderer } from '../../limitGift/LimitGiftItemRenderer.ts';

const STATUS = { size: 22, textColor: ON_PAPER.soft };

/** What it still waits for. */
function statusOf({ canGet, dayNeed, days, money, nowDay, recharge }: RechargeDayReward): string {
  if (dayNeed > nowDay + 1) return `第${dayNeed}天开启`;
  if (dayNeed > days) return `还需充值${dayNeed - days}天`;
  return canGet ? '' : `再充值${money - recharge}元`;
}

export class HolidayRechargeSevenDayItem extends LimitGiftItemRenderer {
  protected override describe(row: RechargeDayReward): RewardRecord {
    const { dayNeed, days, des, money, recharge } = row;
    const [now, needed] = days < dayNeed || money === 0 ? [days, dayNeed] : [recharge, money];
    const status = statusOf(row);
    return {
      ...super.describe(row),
      title: [
        { text: TextUtil.format(des, money, dayNeed) },
        { text: status && `\n${status}`, style: STATUS },
      ],
      progress: [Math.min(now, needed), needed],
    };
  }
}

/** Rewards for all that is recharged during a festival. */
import { activities } from '#core/features';
import type { RechargeDayReward } from '#game/model/activity/offers/RechargeRewardState';
import { ActivityListPanel } from '../../ActivityListPanel.ts';
import { LimitGiftItemRenderer } from '../../limitGift/LimitGiftItemRenderer.ts';

/**
 * Lists the recharge rewards of one activity in the shared gift rows. They come through a function
 * that reads the state at each call, and no joint claim is set up here.
 */
export class HolidayRecharge extends ActivityListPanel<RechargeDayReward> {
  constructor(activity: number) {
    super({
      activity,
      cell: LimitGiftItemRenderer,
      rows: () => activities().getRechargeDayRewards(activity),
    });
  }
}

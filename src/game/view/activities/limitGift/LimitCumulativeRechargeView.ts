/** Rewards for all that is recharged while an activity runs. */
import { activities, activityCtrl } from '#core/features';
import type { RechargeDayReward } from '#game/model/activity/offers/RechargeRewardState';
import { waitingRewards } from '../../common/rows/claims.ts';
import { ActivityListPanel, type ListOptions } from '../ActivityListPanel.ts';
import { LimitGiftItemRenderer } from './LimitGiftItemRenderer.ts';

/**
 * Holds the list options apart from the panel class, so that other panels can use the same rows
 * and claim button. Rows are read anew by activity id.
 */
export const rechargeRewards = (activity: number): ListOptions<RechargeDayReward> => ({
  activity,
  cell: LimitGiftItemRenderer,
  rows: () => activities().getRechargeDayRewards(activity),
  claimAll: {
    rewardsOf: waitingRewards,
    // The waiting rows are not passed on: id 0 is sent here, where a single row sends its own id.
    claim: () => activityCtrl().claimRechargeReward(0, activity),
    flies: true,
  },
});

export class LimitCumulativeRechargeView extends ActivityListPanel<RechargeDayReward> {
  constructor(activity: number) {
    super(rechargeRewards(activity));
  }
}

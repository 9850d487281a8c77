/** Rewards for recharging on several days. */

import { activities, activityCtrl } from '#core/features';
import { ON_PAPER } from '#data/const/colours';
import type { TextElement } from '#engine';
import type { RechargeDayReward } from '#game/model/activity/offers/RechargeRewardState';
import { waitingRewards } from '#game/view/common/rows/claims';
import { ActivityListPanel } from '../../ActivityListPanel.ts';
import { HolidayRechargeSevenDayItem } from './HolidayRechargeSevenDayItem.ts';

/**
 * Lists the rewards for recharging on a number of days. The summary tells how many days count so
 * far and whether today is one of them, in a colour for each case. Both facts are read from the
 * first reward row, so the summary needs no state of its own.
 */
const DONE = { textColor: ON_PAPER.enough, size: 20 };
const OPEN = { textColor: ON_PAPER.short, size: 20 };

function summaryOf(activity: number): TextElement[] {
  const [row] = activities().getRechargeDayRewards(activity);
  // Without rows there is no day count to read, and the summary stays empty.
  if (!row) return [];
  return [
    { text: `已充值${row.days}天\n` },
    { text: row.isRech ? '今日已充值' : '今日未充值', style: row.isRech ? DONE : OPEN },
  ];
}

export class HolidayRechargeSevenDay extends ActivityListPanel<RechargeDayReward> {
  constructor(activity: number) {
    super({
      activity,
      cell: HolidayRechargeSevenDayItem,
      rows: () => activities().getRechargeDayRewards(activity),
      summary: () => summaryOf(activity),
      claimAll: {
        rewardsOf: waitingRewards,
        // The request names the activity and no single rewards, so the waiting rows aren't needed.
        claim: () => activityCtrl().claimRechargeReward(0, activity),
        flies: true,
      },
    });
  }
}

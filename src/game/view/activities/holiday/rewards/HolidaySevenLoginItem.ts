/** The gift of one day of a festival. */
import { activityCtrl } from '#core/features';
import { getText } from '#core/getText';
import type { SevenLoginReward } from '#game/model/activity/festival/FestivalRewardState';
import { claimState } from '#game/view/common/rows/claims';
import { type RewardRecord, RewardRow } from '#game/view/common/rows/RewardRow';

/**
 * Turns one login gift into the record that RewardRow draws, and claims it by its id.
 */
export class HolidaySevenLoginItem extends RewardRow<SevenLoginReward> {
  protected describe({ canGet, day, des, getted, loginDay, rewards }: SevenLoginReward): RewardRecord {
    // With day 3 and loginDay 5 the bar reads 3 of 3, as the count is capped at the day that the
    // gift needs.
    return {
      title: des,
      rewards,
      state: claimState(canGet, getted),
      progress: [Math.min(loginDay, day), day],
      asleep: getText('NOT_REACHED'),
    };
  }

  protected claim({ actId, id }: SevenLoginReward): void {
    activityCtrl().claimSevenLogin(actId, [id]);
  }
}

/** A gift for each day on which the player comes to a festival. */
import { activities, activityCtrl } from '#core/features';
import type { SevenLoginReward } from '#game/model/activity/festival/FestivalRewardState';
import { waitingRewards } from '#game/view/common/rows/claims';
import { ActivityListPanel } from '../../ActivityListPanel.ts';
import { HolidaySevenLoginItem } from './HolidaySevenLoginItem.ts';

/**
 * Lists the login gifts of one activity, a row for each, and offers one claim for those that wait.
 * The rows are read from the state at each call.
 */
export class HolidaySevenLogin extends ActivityListPanel<SevenLoginReward> {
  constructor(activity: number) {
    super({
      activity,
      cell: HolidaySevenLoginItem,
      rows: () => activities().getSevenLoginRows(activity),
      claimAll: {
        rewardsOf: waitingRewards,
        // The ids go out together in one request, while a row claims just its own.
        claim: waiting =>
          activityCtrl().claimSevenLogin(
            activity,
            waiting.map(({ id }) => id),
          ),
      },
    });
  }
}

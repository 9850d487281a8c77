/** A gift for each day on which the player comes to a festival. */
import { MessageConst } from '#core/const/MessageConst';
import { activities, activityCtrl } from '#core/features';
import type { SevenLoginReward } from '#game/model/activity/FestivalRewardState';
import { ActivityListPanel } from '../../ActivityListPanel.ts';
import { HolidaySevenLoginItem } from './HolidaySevenLoginItem.ts';

export class HolidaySevenLogin extends ActivityListPanel<SevenLoginReward> {
  constructor(activity: number) {
    const rows = () => activities().getSevenLoginRows(activity);
    super({
      activity,
      cell: HolidaySevenLoginItem,
      rows,
      news: MessageConst.SEVEN_LOGIN_DATA_CHANGE,
      claimAll: {
        rewardsOf: ({ canGet, getted, rewards }) => (canGet && !getted ? rewards : null),
        claim: () => {
          const waiting = rows().filter(({ canGet, getted }) => canGet && !getted);
          activityCtrl().claimSevenLogin(
            activity,
            waiting.map(({ id }) => id),
          );
        },
      },
    });
  }
}

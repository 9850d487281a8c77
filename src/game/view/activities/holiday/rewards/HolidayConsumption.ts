/** Rewards for the jade that is spent during a festival. */
import { activities, activityCtrl } from '#core/features';
import { Util } from '#core/utils/Util';
import type { ConsumptionReward } from '#game/model/activity/festival/FestivalRewardState';
import { waitingRewards } from '#game/view/common/rows/claims';
import { ActivityListPanel } from '../../ActivityListPanel.ts';
import { ConsumptionItemRender } from './ConsumptionItemRender.ts';

/**
 * Lists the spending rewards of one activity, with the amount spent so far as a summary and one
 * claim for everything that waits. Rows come through a function, so each call reads the current
 * state.
 */
const AMOUNT = { textColor: 0x8a2419 };

export class HolidayConsumption extends ActivityListPanel<ConsumptionReward> {
  constructor(activity: number) {
    const rows = () => activities().getConsumptionRows(activity);
    super({
      activity,
      cell: ConsumptionItemRender,
      rows,
      // The amount is read from the first row, and without rows it is 0.
      summary: () => [
        { text: '已消费 ' },
        { text: Util.formatDecimalUnits(rows()[0]?.recharge ?? 0), style: AMOUNT },
        { text: ' 仙玉' },
      ],
      claimAll: {
        rewardsOf: waitingRewards,
        // One request carries the ids of all waiting rewards.
        claim: waiting =>
          activityCtrl().claimConsumption(
            activity,
            waiting.map(({ id }) => id),
          ),
      },
    });
  }
}

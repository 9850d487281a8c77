/** A reward for spending so much jade. */
import { activityCtrl } from '#core/features';
import { getText } from '#core/getText';
import { Util } from '#core/utils/Util';
import type { ConsumptionReward } from '#game/model/activity/festival/FestivalRewardState';
import { claimState } from '#game/view/common/rows/claims';
import { type RewardRecord, RewardRow } from '#game/view/common/rows/RewardRow';

/**
 * Turns one spending reward into the record that RewardRow draws, and claims that single reward by
 * its id.
 */
export class ConsumptionItemRender extends RewardRow<ConsumptionReward> {
  protected describe({ canGet, cfg: { need }, getted, recharge, rewards }: ConsumptionReward): RewardRecord {
    // With need 500 and recharge 620 the bar reads 500 of 500, since the smaller number is taken
    // and it can't run past its end.
    return {
      title: getText('WELFARE_CONSUMPTION', need),
      rewards,
      state: claimState(canGet, getted),
      progress: [Math.min(recharge, need), need],
      locked: `还差${Util.formatDecimalUnits(need - recharge)}`,
    };
  }

  protected claim({ actId, id }: ConsumptionReward): void {
    activityCtrl().claimConsumption(actId, [id]);
  }
}

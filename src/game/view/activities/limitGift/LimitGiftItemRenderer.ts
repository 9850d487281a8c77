/** A reward for recharging so much. */
import { activityCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import type { RechargeDayReward } from '#game/model/activity/offers/RechargeRewardState';
import { claimState } from '../../common/rows/claims.ts';
import { type RewardRecord, RewardRow } from '../../common/rows/RewardRow.ts';

/**
 * Describes a recharge reward with its progress and claims it by id, or leads to the recharge
 * window through go. Progress stops at the goal, so 150 recharged towards 100 shows as [100, 100].
 * A row that is too late also carries a text under locked, whatever its claim state.
 */
export class LimitGiftItemRenderer extends RewardRow<RechargeDayReward> {
  protected describe(row: RechargeDayReward): RewardRecord {
    const { canGet, des, getted, money, recharge, rewards, tooLate } = row;
    return {
      title: des,
      rewards,
      state: claimState(canGet, getted),
      progress: [Math.min(recharge, money), money],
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

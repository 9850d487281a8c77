/** What a fountain brings on one day of its round. */

import { maidCtrl } from '#core/features';
import { ServerConst } from '#data/const/ServerConst';
import type { FountainDay } from '#game/model/MaidModel';
import { claimState } from '../common/rows/claims.ts';
import { type RewardRecord, RewardRow } from '../common/rows/RewardRow.ts';

/**
 * Turns one day of a fountain into the record that `RewardRow` shows, and sends the claim for it
 * with the fountain's `type` and the day.
 */
export class PetFountainItemRenderer extends RewardRow<FountainDay> {
  static override keyOf({ day }: FountainDay): unknown {
    return day;
  }

  protected override readonly answer = ServerConst.MESSAGE_ID.SC_MAID_REBATEINFO;

  protected describe({ day, isCost, isGet, reward }: FountainDay): RewardRecord {
    // `isGet` counts only together with `isCost`: a day with `isGet` alone is passed on as false
    // and false, like an untouched one.
    return { title: `第${day}天`, rewards: reward, state: claimState(isCost, isCost && isGet) };
  }

  protected claim({ day, type }: FountainDay): void {
    maidCtrl().sendClaimDayReward(type, day);
  }
}

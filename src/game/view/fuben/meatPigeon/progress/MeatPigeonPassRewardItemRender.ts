/** The reward for passing a chapter. Claiming one takes all that are ready. */
import { carbonCtrl } from '#core/features';
import type { ItemCount } from '#data/tables/Tables';
import type { ClaimState } from '#game/view/common/rows/claims';
import { type RewardRecord, RewardRow } from '#game/view/common/rows/RewardRow';

/**
 * Lays out a reward entry that the view has already worked out, its state included, so the row
 * looks nothing up itself.
 */
export interface PassReward {
  readonly id: number;
  readonly reward: readonly ItemCount[];
  readonly des: string;
  readonly state: ClaimState;
}

export class MeatPigeonPassRewardItemRender extends RewardRow<PassReward> {
  protected describe({ des, reward, state }: PassReward): RewardRecord {
    return { title: des, rewards: reward, state };
  }

  /**
   * The entry is left out of the signature because the request names no chapter.
   */
  protected claim(): void {
    carbonCtrl().claimRoguePassReward();
  }
}

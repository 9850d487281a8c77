/** What so many turns of the wheel bring. */
import { activities } from '#core/features';
import type { RowOf } from '#data/tables/Tables';
import { claimState } from '#game/view/common/rows/claims';
import { type RewardRecord, RewardRow } from '#game/view/common/rows/RewardRow';

/**
 * Builds a row from a milestone's count and the current wheel's spin count, which is 0 while there
 * is no wheel. There is nothing to tap for, so claim does nothing.
 */
interface Milestone {
  readonly item: RowOf<'ACT_BOX_FIG'>;
}

export class WealSelfFinishItemRender extends RewardRow<Milestone> {
  protected describe({ item: { count, rewards } }: Milestone): RewardRecord {
    const { spinCount = 0 } = activities().selfChooseWheel ?? {};
    const isReached = spinCount >= count;
    // Reached goes in both as claimable and as claimed. With count 50 and 60 spins the title is
    // empty and the progress is [50, 50].
    return {
      title: isReached ? '' : `累计转动${count}次`,
      rewards,
      state: claimState(isReached, isReached),
      progress: [Math.min(spinCount, count), count],
    };
  }

  /** It has come by itself. */
  protected claim(): void {}
}

/** One rank, or a range of ranks, and what it gets: a row of a reward table as it stands. */
import type { ItemCount } from '#data/tables/Tables';
import { ItemRenderer } from '#engine';
import { ItemIconRenderer } from './ItemIconRenderer.ts';
import { type RankRange, rankText, showRank } from './rankText.ts';

interface RankReward {
  readonly rank: RankRange;
  readonly rewards: readonly ItemCount[];
}

export interface CommonRankReward3Render extends Skin<'RankRewardSkin'> {}
export class CommonRankReward3Render extends ItemRenderer<RankReward> {
  constructor() {
    super();
    this.skinName = 'RankRewardSkin';
    this.rewardList.itemRenderer = ItemIconRenderer;
  }

  protected override onData(): void {
    const { rank, rewards } = this.data;
    showRank(this, rankText(rank));
    this.rewardList.items = rewards;
  }
}

/** One rank, or a range of ranks, and what it gets, in contests that may end in several groups. */
import { Util } from '#core/utils/Util';
import type { ItemCount } from '#data/tables/Tables';
import { ItemRenderer } from '#engine';
import { ItemIconRenderer } from './ItemIconRenderer.ts';
import { type RankRange, rankText, showRank } from './rankText.ts';

export interface GroupRankReward {
  readonly rank: RankRange;
  readonly rewards: readonly ItemCount[];
  /** 3 for the rewards of the final, which is held in groups. */
  readonly reward_house: number;
  readonly group?: number;
}

const FINAL = 3;
/** By the best place that the losers of a round can have. */
const ROUNDS: Partial<Record<number, string>> = { 3: '四强', 5: '八强', 9: '十六强' };

export interface CommonRewardItem extends Skin<'RankRewardSkin'> {}
export class CommonRewardItem extends ItemRenderer<GroupRankReward> {
  constructor() {
    super();
    this.skinName = 'RankRewardSkin';
    this.rewardList.itemRenderer = ItemIconRenderer;
  }

  protected override onData(): void {
    showRank(this, textOf(this.data));
    this.rewardList.items = this.data.rewards;
  }
}

function textOf({ rank, reward_house, group = 0 }: GroupRankReward): string {
  const [from, to] = rank;
  const groupText = `${Util.numeralText(group)}组`;
  if (from === to) return group > 1 ? `${groupText} ${from}` : String(from);
  if (reward_house !== FINAL) return rankText(rank);
  return groupText + (ROUNDS[from] ?? ` ${rankText(rank)}`);
}

/** What a place in the war across the servers brings, or a single fight. */
import type { ItemCount } from '#data/tables/Tables';
import { ItemRenderer } from '#engine';
import { ItemIconRenderer } from '../../common/cells/ItemIconRenderer.ts';
import { type RankRange, rankText, showRank } from '../../common/cells/rankText.ts';

/**
 * PLAYER and CAMP are the same numbers as the types in WAR_TABS and are compared with `kind` in
 * the reward table. VICTORY and DEFEAT are given to the two lines that the reward window adds
 * itself.
 */
export const REWARD_KIND = { PLAYER: 1, CAMP: 2, VICTORY: 101, DEFEAT: 102 } as const;

export interface WarReward {
  readonly rank: RankRange;
  readonly rewards: readonly ItemCount[];
  /** One of `REWARD_KIND`. */
  readonly reward_house: number;
}

/**
 * Partial, so that a lookup may come back undefined and the caller has to provide for it.
 */
const FIGHTS: Partial<Record<number, string>> = {
  [REWARD_KIND.VICTORY]: '每胜一场',
  [REWARD_KIND.DEFEAT]: '每败一场',
};

export interface AncientBattleRewardItem extends Skin<'RankRewardSkin'>, ItemRenderer<WarReward> {}
export class AncientBattleRewardItem extends ItemRenderer<WarReward> {
  constructor() {
    super();
    this.skinName = 'RankRewardSkin';
    this.rewardList.itemRenderer = ItemIconRenderer;
  }

  protected override onData(): void {
    const { rank, reward_house, rewards } = this.data;
    // Kind 101 has a text of its own here; kind 1 has none, so its range of ranks is written out.
    showRank(this, FIGHTS[reward_house] ?? rankText(rank));
    this.rewardList.items = rewards;
  }
}

/** Places on the list of who has hurt a boss most, and what they are worth. */
import type { BossRankGroup } from '#core/utils/config/lists';
import { ItemRenderer } from '#engine';
import { ItemIconRenderer } from '../../common/cells/ItemIconRenderer.ts';
import { showRank } from '../../common/cells/rankText.ts';

export interface BossRewardItem extends Skin<'RankRewardSkin'> {}
export class BossRewardItem extends ItemRenderer<BossRankGroup['list'][number]> {
  constructor() {
    super();
    this.skinName = 'RankRewardSkin';
    this.rewardList.itemRenderer = ItemIconRenderer;
  }

  protected override onData(): void {
    this.rewardList.items = this.data.prize;
    showRank(this, this.data.text);
  }
}

/** What so many waves of a stage bring. */
import type { ConfigUtil } from '#core/utils/ConfigUtil';
import { ItemRenderer } from '#engine';
import { SmallItemRenderer } from '../../common/cells/SmallItemRenderer.ts';
import { roundText } from './invasionTexts.ts';

/**
 * Draws one row of the reward list: the waves to beat, written by roundText, and their rewards in
 * a nested list.
 */
type RoundReward = ReturnType<typeof ConfigUtil.roundRewards>[number];

export interface InvasionRewardItem extends Skin<'InvasionRewardItemSkin'>, ItemRenderer<RoundReward> {}
export class InvasionRewardItem extends ItemRenderer<RoundReward> {
  constructor() {
    super();
    this.skinName = 'InvasionRewardItemSkin';
    this.rewardList.itemRenderer = SmallItemRenderer;
  }

  /**
   * Rows count from 0, so the first has no ground, the second has one, and so on.
   */
  protected override onData(): void {
    const { rewards, round } = this.data;
    this.roundLbl.text = `击退${roundText(round)}`;
    this.rewardList.items = rewards;
    // Every other row stands on a ground.
    this.groundImg.visible = this.itemIndex % 2 === 1;
  }
}

/** What a layer of the cloud dungeon brings: on the way, and from the one who guards it. */
import { BaseView } from '#core/base/BaseView';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { ItemNameIconRenderer } from '#game/view/fuben/cloud/ItemNameIconRenderer';
import { guardRewards } from './guardRewards.ts';

export interface CloudRewardShowUI extends Skin<'CloudRewardShowSkin'> {}
export class CloudRewardShowUI extends BaseView {
  constructor() {
    super();
    this.skinName = 'CloudRewardShowSkin';
    this.rewardListA.itemRenderer = this.rewardListB.itemRenderer = ItemNameIconRenderer;
  }

  override onOpen(layer: number): void {
    const row = ConfigUtil.getRow('NORTHING_DUP_FIG', layer);
    if (!row) return;
    this.captionLblA.text = row.rewardTextA;
    this.captionLblB.text = row.rewardTextB;
    this.rewardListA.items = row.rewardsA;
    this.rewardListB.items = guardRewards(layer);
  }
}

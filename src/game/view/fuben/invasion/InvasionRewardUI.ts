/** What the waves of a stage bring. */
import { BaseView } from '#core/base/BaseView';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { InvasionRewardItem } from './InvasionRewardItem.ts';

/**
 * Lists the wave rewards of the degree passed to onOpen, with InvasionRewardItem drawing the rows.
 */
export interface InvasionRewardUI extends Skin<'InvasionRewardSkin'> {}
export class InvasionRewardUI extends BaseView {
  constructor() {
    super();
    this.skinName = 'InvasionRewardSkin';
    this.rewardList.itemRenderer = InvasionRewardItem;
  }

  override onOpen(degree: number): void {
    // Read again at each opening, so one view can serve different degrees.
    this.rewardList.items = ConfigUtil.roundRewards(degree);
  }
}

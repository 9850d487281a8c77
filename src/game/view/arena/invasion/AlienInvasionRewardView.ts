/** What the ranks of the invasion bring. */
import { BaseView } from '#core/base/BaseView';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { CommonRankReward3Render } from '#game/view/common/cells/CommonRankReward3Render';
import { rankKinds } from './centres.ts';

/**
 * Lists the rewards for the ranks of one kind at a time. The tabs come from the same rankKinds as
 * the rank boards, and both opening and a tab change filter the reward table by the type of the
 * selected tab.
 */
export interface AlienInvasionRewardView extends Skin<'AlienInvasionRewardSkin'> {}
export class AlienInvasionRewardView extends BaseView {
  constructor() {
    super();
    this.skinName = 'AlienInvasionRewardSkin';
    this.rewardScroller.rewardList.itemRenderer = CommonRankReward3Render;
    this.tabBar.items = rankKinds;
    UIUtil.onChange(this.tabBar, this.refresh, this);
  }

  override onOpen(): void {
    this.tabBar.selectedIndex = 0;
    this.refresh();
  }

  private refresh(): void {
    const { rewardScroller, tabBar } = this;
    const type = rankKinds[tabBar.selectedIndex]?.type;
    // A table that cannot be had gives an empty list.
    const rewards = Object.values(ConfigUtil.getTable('CROSS_INVADE_REWARD_FIG') ?? {});
    // Without this, the new tab would start at the offset to which the old one was scrolled.
    rewardScroller.scrollY = 0;
    rewardScroller.rewardList.items = rewards.filter(({ kind }) => kind === type);
  }
}

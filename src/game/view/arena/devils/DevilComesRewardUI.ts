/** What the ranks of the devils' coming bring. */
import { BaseView } from '#core/base/BaseView';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { CommonRankReward3Render } from '#game/view/common/cells/CommonRankReward3Render';
import { boardTabs } from './devils.ts';

export interface DevilComesRewardUI extends Skin<'DevilComesRewardSkin'> {}
export class DevilComesRewardUI extends BaseView {
  constructor() {
    super();
    this.skinName = 'DevilComesRewardSkin';
    this.rewardScroller.rewardList.itemRenderer = CommonRankReward3Render;
    this.tabBar.items = boardTabs();
    UIUtil.onChange(this.tabBar, this.refresh, this);
  }

  /**
   * Refreshed directly as well, so that the list is filled even if the first tab was already
   * selected.
   */
  override onOpen(): void {
    this.tabBar.selectedIndex = 0;
    this.refresh();
  }

  private refresh(): void {
    const rewards = Object.values(ConfigUtil.getTable('XUKONG_RANK_REWARD_FIG') ?? {});
    const { rewardScroller, tabBar } = this;
    // Back to the top, or a new tab would open at the place where the last one was left.
    rewardScroller.scrollY = 0;
    // Tabs are counted from 0 and kinds from 1: the second tab shows the rows of kind 2. A missing
    // table gives an empty list.
    rewardScroller.rewardList.items = rewards.filter(({ kind }) => kind === tabBar.selectedIndex + 1);
  }
}

/** What the places on the ranking of the palace of silence bring, and what all players reach together. */
import { BaseView } from '#core/base/BaseView';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { CommonRankReward3Render } from '#game/view/common/cells/CommonRankReward3Render';
import { PalacePrizeRender } from './PalacePrizeRender.ts';

/** Sundays bring more, and stand first. */
const TABS = [
  { name: '周日排行', kind: 2 },
  { name: '周六排行', kind: 1 },
];

export interface DevilPalaceRewardView extends Skin<'DevilPalaceRewardSkin'> {}
export class DevilPalaceRewardView extends BaseView {
  constructor() {
    super();
    this.skinName = 'DevilPalaceRewardSkin';
    this.rewardScroller.rewardList.itemRenderer = CommonRankReward3Render;
    this.tabBar.items = TABS;
    UIUtil.onChange(this.tabBar, this.refreshRanks, this);
  }

  override onOpen(): void {
    this.tabBar.selectedIndex = 0;
    // Called directly, so the list is filled even if setting the index brings no change event.
    this.refreshRanks();
    this.showPoints();
  }

  private refreshRanks(): void {
    // The tab's place in `TABS` gives the kind: index 0 is kind 2. Without a selected tab the kind
    // is undefined and no row matches.
    const kind = TABS[this.tabBar.selectedIndex]?.kind;
    const rows = Object.values(ConfigUtil.getTable('PUB_ZOM_RANK_FIG') ?? {});
    this.rewardScroller.rewardList.items = rows.filter(row => row.kind === kind);
    this.rewardScroller.scrollY = 0;
  }

  /**
   * These rows do not depend on the tab, so they are filled once for each opening.
   */
  private showPoints(): void {
    const rows = Object.values(ConfigUtil.getTable('PUB_ZOM_SCORE_FIG') ?? {});
    // Parts and rows are paired by position, so only the first three rows of the table appear. A
    // part without a row is left as it is.
    [this.point1, this.point2, this.point3].forEach((part, i) => {
      const row = rows[i];
      if (!row) return;
      part.pointLbl.text = `${row.threshold} 积分`;
      part.iconList.itemRenderer = PalacePrizeRender;
      // The list gets the whole row as its single item, not the rewards within it.
      part.iconList.items = [row];
    });
  }
}

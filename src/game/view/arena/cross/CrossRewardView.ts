/** What the places of the contest bring: the seats, the matches, and the three brackets of the final. */
import { BaseView } from '#core/base/BaseView';
import { getText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { CommonRewardItem, type GroupRankReward } from '../../common/cells/CommonRewardItem.ts';
import { TopTabBarItemRender3 } from '../../common/cells/TopTabBarItemRender3.ts';
import { GroupPager } from './GroupPager.ts';

/**
 * Kind of the third tab, as kinds are the tab index plus one.
 */
const FINAL = 3;
const BRACKETS = ['ARENA_CROSS_REWARD_DES4', 'ARENA_CROSS_REWARD_DES5', 'ARENA_CROSS_REWARD_DES6'] as const;

export interface CrossRewardView extends Skin<'CrossRewardSkin'> {}
export class CrossRewardView extends BaseView {
  private readonly pager: GroupPager;

  constructor() {
    super();
    this.skinName = 'CrossRewardSkin';
    const text = (tab: 1 | 2 | 3) => ({ text: getText(`ARENA_CROSS_REWARD_DES${tab}`) });
    this.tabBar.itemRenderer = TopTabBarItemRender3;
    this.tabBar.items = [text(1), text(2), text(3)];
    this.listScroller.rewardList.itemRenderer = CommonRewardItem;
    // The pager calls back only when it is turned, not while it is being built, so `this.pager` is
    // already set whenever showRewards runs through it.
    this.pager = new GroupPager(this.pagerGrp, { names: BRACKETS }, () => this.showRewards());
    UIUtil.onChange(this.tabBar, this.showRewards, this);
  }

  override onOpen(): void {
    this.tabBar.selectedIndex = 0;
    // Showing a group does not call back, which is why the rewards are filled in separately
    // afterwards, once the tab and the group are both back at their start.
    this.pager.show(1);
    this.showRewards();
  }

  private showRewards(): void {
    // The tabs 0, 1 and 2 stand for the kinds 1, 2 and 3. Only for kind 3 is the pager visible,
    // and the list then begins lower to make room for it.
    const kind = this.tabBar.selectedIndex + 1;
    this.pager.standAbove(this.listScroller, kind === FINAL);
    this.listScroller.rewardList.items = this.rowsFor(kind, this.pager.group);
    // Without this a new tab or group would open at the place where the last list was left.
    this.listScroller.scrollY = 0;
  }

  /** The group counts in the final only. */
  rowsFor(kind: number, group: number): GroupRankReward[] {
    // Kind 3 with group 2 takes just the rows that match both, while kind 1 takes its rows
    // whatever their group. A row without a group gets 0, and a missing table gives an empty list.
    return Object.values(ConfigUtil.getTable('CROSS_REWARD_FIG') ?? {}).flatMap(row =>
      row.kind === kind && (kind !== FINAL || row.group === group)
        ? { rank: row.rank, rewards: row.rewards, reward_house: row.kind, group: row.group ?? 0 }
        : [],
    );
  }
}

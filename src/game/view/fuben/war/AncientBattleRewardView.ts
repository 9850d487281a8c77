/** What places in the war across the servers bring, to players and to all of a camp. */
import { BaseView } from '#core/base/BaseView';
import { getText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { SmallItemRenderer } from '../../common/cells/SmallItemRenderer.ts';
import { TopTabBarItemRender3 } from '../../common/cells/TopTabBarItemRender3.ts';
import { AncientBattleRewardItem, REWARD_KIND, type WarReward } from './AncientBattleRewardItem.ts';
import { ownWarRank, WAR_TABS } from './warTabs.ts';

export interface AncientBattleRewardView extends Skin<'AncientBattleRewardSkin'> {}
export class AncientBattleRewardView extends BaseView {
  constructor() {
    super();
    this.skinName = 'AncientBattleRewardSkin';
    this.tabBar.itemRenderer = TopTabBarItemRender3;
    this.tabBar.items = WAR_TABS;
    // Both lists of rewards get their cells here, once; a change of tab replaces only the items.
    this.listScroller.rewardList.itemRenderer = AncientBattleRewardItem;
    this.ownGrp.rewardList.itemRenderer = SmallItemRenderer;
    UIUtil.onChange(this.tabBar, this.onTabChange, this);
  }

  override onOpen(): void {
    this.tabBar.selectedIndex = 0;
    this.onTabChange();
  }

  private onTabChange(): void {
    // An index outside the tabs, such as −1 when nothing is chosen, counts as the first tab.
    const { type } = WAR_TABS[this.tabBar.selectedIndex] ?? WAR_TABS[0];
    const rank = ownWarRank(type);
    const lines = this.buildLines(type);
    this.listScroller.rewardList.items = lines;
    this.listScroller.scrollY = 0;
    this.ownGrp.rankLbl.text = rank > 0 ? String(rank) : getText('RANK_NO_INRANK');
    // The first line whose range holds the rank wins: rank 5 fits [4, 10], and rank 30 fits [11,
    // −1]. Rank 0 fits none, because a range must begin above 0, so the list of one's own rewards
    // is then empty. The lines for single fights begin at 0 and are passed over for the same
    // reason.
    this.ownGrp.rewardList.items = lines.find(line => holds(line, rank))?.rewards ?? [];
  }

  /** Below the players' places stands what each fight brings. */
  private buildLines(kind: number): WarReward[] {
    const rows = Object.values(ConfigUtil.getTable('ARENA_CROSS_WARD_REWARD') ?? {});
    // An empty array makes flatMap drop the row, so filtering and reshaping happen in one pass.
    const lines = rows.flatMap(row =>
      row.kind === kind ? { rank: row.rank, rewards: row.rewards, reward_house: row.kind } : [],
    );
    // Taken from the whole table and not from the filtered lines, so it may be a row of the other
    // kind. Its `victory` and `defeat` are what a single fight brings.
    const last = rows.at(-1);
    // Fights are listed for players only. Without a table there is no last row either, and the
    // empty lines go back as they are.
    if (kind !== REWARD_KIND.PLAYER || !last) return lines;
    return [
      ...lines,
      { rank: [0, -1], rewards: last.victory, reward_house: REWARD_KIND.VICTORY },
      { rank: [0, -1], rewards: last.defeat, reward_house: REWARD_KIND.DEFEAT },
    ];
  }
}

/** −1 is no end. */
const holds = ({ rank: [from, to] }: WarReward, rank: number): boolean =>
  from > 0 && from <= rank && (rank <= to || to === -1);

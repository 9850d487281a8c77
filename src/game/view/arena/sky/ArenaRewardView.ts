/** What the sky arena pays at the end of a season: for military ranks, and for the best places. */

import { BaseView } from '#core/base/BaseView';
import { arena, ranks } from '#core/features';
import { keepFresh } from '#core/fresh';
import { getText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import { RankConst } from '#data/const/RankConst';
import { SmallItemRenderer } from '../../common/cells/SmallItemRenderer.ts';
import { TopTabBarItemRender2 } from '../../common/cells/TopTabBarItemRender2.ts';
import { ArenaRuleItem2Render, type TopPlace } from './ArenaRuleItem2Render.ts';
import { ArenaRuleItemRender } from './ArenaRuleItemRender.ts';
import { militaryRow } from './militaryRank.ts';

/** Lower ranks have no place. */
const LOWEST_TOP_RANK = 20;
/** Points below the list, for the own rank or for a hint. */
const BELOW_LIST = [144, 44] as const;

export interface ArenaRewardView extends Skin<'ArenaRewardSkin'> {}
export class ArenaRewardView extends BaseView {
  constructor() {
    super();
    this.skinName = 'ArenaRewardSkin';
    this.ownGrp.ownList.itemRenderer = SmallItemRenderer;
    this.tabBar.itemRenderer = TopTabBarItemRender2;
    this.tabBar.items = [{ text: '军衔奖励' }, { text: getText('RANK_REWARDS') }];
    UIUtil.onChange(this.tabBar, this.onTabChange, this);
    this.closeBtn.on('tap', this.close, this);
    // Fresh data redraws only the player's own row; the long list is built again when a tab is
    // chosen or the window opens.
    keepFresh(this, this.showOwn);
  }

  override onOpen(): void {
    this.tabBar.selectedIndex = 0;
    // Called directly, so that the list is filled even if the first tab was selected already and
    // the line above changes nothing.
    this.onTabChange();
  }

  private onTabChange(): void {
    const isByRank = this.tabBar.selectedIndex === 0;
    const { rewardList } = this.rewardScroller;
    // The tabs hold different kinds of items, plain rank numbers and TopPlace objects. Emptying
    // the list first keeps the new renderer from being handed items of the old kind.
    rewardList.items = [];
    rewardList.itemRenderer = isByRank ? ArenaRuleItemRender : ArenaRuleItem2Render;
    rewardList.items = isByRank ? rankRewardLines() : topPlaceLines();
    rewardList.scrollY = 0;
    // The first tab leaves 144 points for the player's own rank, the second 44 for the hint.
    this.rewardScroller.bottom = BELOW_LIST[isByRank ? 0 : 1];
    setShown(this.ownGrp, isByRank);
    setShown(this.hintLbl, !isByRank);
    this.showOwn();
  }

  private showOwn(): void {
    // Without a row for the rank, the name and the rewards are emptied, so nothing stays from an
    // earlier rank.
    const row = militaryRow(arena().skyRank);
    this.ownGrp.nameLbl.text = row?.name ?? '';
    this.ownGrp.ownList.items = row?.rewards ?? [];
  }
}

/** The highest first. */
const rankRewardLines = (): number[] =>
  Object.entries(ConfigUtil.getTable('ARENA_FIG') ?? {})
    .flatMap(([rank, { listed }]) => (listed === 1 ? Number(rank) : []))
    .reverse();

/** As the leaderboard was told last. */
function topPlaceLines(): TopPlace[] {
  // Filtered before places are given out, so holders stay in the order of the leaderboard without
  // gaps. With values 25, 22 and 18 there are two holders, and the third place gets undefined,
  // which its renderer shows as empty.
  const holders = (ranks().listsByKind[RankConst.RANK_KIND.AREAN]?.entries ?? []).filter(
    ({ value }) => value >= LOWEST_TOP_RANK,
  );
  // The place comes from the position of the row, not from its key: row 0 is place 1 and is paired
  // with holder 0.
  return Object.values(ConfigUtil.getTable('LAdder_REWARD_FIG') ?? {}).map(({ rewards }, i) => ({
    index: i + 1,
    rewards,
    holder: holders[i],
  }));
}

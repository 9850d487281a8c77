/** Who has won how much in the war across the servers: players, or their camps. */
import { BaseView } from '#core/base/BaseView';
import { carbon } from '#core/features';
import { getText } from '#core/getText';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { ON_PAPER } from '#data/const/colours';
import { TopTabBarItemRender3 } from '../../common/cells/TopTabBarItemRender3.ts';
import { AncientBattleRankItemRender, type WarRank } from './AncientBattleRankItemRender.ts';
import { ownWarRank, WAR_TABS } from './warTabs.ts';

const VALUE_COLOR = ON_PAPER.enough;

export interface AncientBattleRankListView extends Skin<'AncientBattleRankListSkin'> {}
export class AncientBattleRankListView extends BaseView {
  constructor() {
    super();
    this.skinName = 'AncientBattleRankListSkin';
    this.tabBar.itemRenderer = TopTabBarItemRender3;
    this.tabBar.items = WAR_TABS;
    this.listScroller.rankList.itemRenderer = AncientBattleRankItemRender;
    UIUtil.onChange(this.tabBar, this.onTabChange, this);
  }

  override onOpen(): void {
    // The tab is set and the board then drawn by hand, so opening does not depend on the tab bar
    // reporting a change when the first tab was chosen already.
    this.tabBar.selectedIndex = 0;
    this.onTabChange();
  }

  private onTabChange(): void {
    const isOfPlayers = this.tabBar.selectedIndex === 0;
    // The first tab is board 1 and the second board 2, in the order of WAR_TABS. A change of that
    // order must be followed here.
    const rank = ownWarRank(isOfPlayers ? 1 : 2);
    // A rank of 0 is put into words for a player only; for a camp the number is written as it is.
    this.ownLbl.elements = [
      { text: isOfPlayers ? '我的排名　' : '我的阵营排名　' },
      {
        text: isOfPlayers && rank === 0 ? getText('RANK_NO_INRANK') : Util.formatUnitsB(rank),
        style: { textColor: VALUE_COLOR },
      },
    ];
    const lines = isOfPlayers ? playerLines() : campLines();
    this.listScroller.rankList.items = lines;
    // The new board begins at its top, however far the old one was scrolled.
    this.listScroller.scrollY = 0;
    this.emptyGrp.visible = lines.length === 0;
  }
}

/** Who has won nothing keeps the rank, but is not shown. */
const playerLines = (): WarRank[] =>
  carbon().crossWarTopList.flatMap(({ camp, level, name, roleId, score }, i) =>
    score ? { rank: i + 1, camp, score, player: { roleId, name, level } } : [],
  );

/**
 * The rank is the place in the list, so the first camp gets 0 + 1 = 1 and the list must come in
 * ranking order. Unlike players, camps with a score of 0 stay. No `player` is set, which makes the
 * cell show the camp's name.
 */
const campLines = (): WarRank[] =>
  carbon().crossWarList.map(({ camp, score }, i) => ({ rank: i + 1, camp, score }));

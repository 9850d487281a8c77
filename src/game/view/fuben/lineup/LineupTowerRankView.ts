/** Who has come how far on each map of the line-up tower. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { carbon, carbonCtrl, heroes, player } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { listen } from '#core/news';
import { UIUtil } from '#core/utils/UIUtil';
import { lineupMaps } from '#game/model/fuben/LineupTowerState';
import type { Reply } from '#game/model/Reply';
import { RankBoard } from '../../common/parts/RankBoard.ts';
import { type LineupPlace, LineupTowerRankItemRender, passedText } from './LineupTowerRankItemRender.ts';
import { lineupMapName } from './LineupTowerTabRender.ts';

/**
 * Shows the ranking of one map and the player's own place in it. Opening the view or changing the
 * tab leads to showMap, which stores the map and requests its board. The answer comes later as a
 * message to onBoard, which numbers the entries and hands them to the RankBoard. The red dots are
 * drawn from carbon(), apart from the board.
 */
export interface LineupTowerRankView extends Skin<'LineupTowerRankSkin'> {}
export class LineupTowerRankView extends BaseView {
  private readonly places: RankBoard<LineupPlace>;
  private map = 0;

  constructor() {
    super();
    this.skinName = 'LineupTowerRankSkin';
    this.places = new RankBoard<LineupPlace>(
      this.board,
      LineupTowerRankItemRender,
      ({ roleId: role, name, value }) => ({ role, name, value: passedText(value) }),
    );
    this.tabBar.items = lineupMaps.map(map => ({ name: lineupMapName(map) }));
    UIUtil.onChange(this.tabBar, () => this.showMap(lineupMaps[this.tabBar.selectedIndex] ?? 0));
    UIUtil.onTap(this.rewardBtn, () => GameGlobal.viewer.open('LINEUP_TOWER_ACH_REWARD_VIEW', this.map));
    keepFresh(this, this.refreshRedDots);
    listen(this, { [MessageConst.LINEUP_RANK_UPDATE]: this.onBoard });
  }

  override onOpen(map: number): void {
    // indexOf gives -1 for a map that is not listed, which is raised to the first tab.
    this.tabBar.selectedIndex = Math.max(0, lineupMaps.indexOf(map));
    // Empties the board of the map shown before, so its places don't stand under the new one while
    // the request is under way.
    this.places.show([], undefined);
    this.showMap(map);
  }

  private showMap(map: number): void {
    this.map = map;
    carbonCtrl().requestLineupTowerRank(map);
    this.refreshRedDots();
  }

  private onBoard({ list }: Reply<'SC_LINEUP_TOWER_RANK_INFO'>): void {
    // The rank is the position in the reply: the entry at index 0 gets rank 1, so the list's order
    // must be kept.
    const places = list.map((entry, i): LineupPlace => ({ ...entry, rank: i + 1 }));
    const { figureClass, figureKind, roleId, roleName: name } = player();
    const looks = { headId: heroes().faceModelId, figureKind, figureClass };
    const value = carbon().lineupTowerMaps[this.map]?.passed ?? 0;
    const own = places.find(place => place.roleId === roleId);
    // Stands in when the player is not in the list: rank 0, with looks, name and levels passed
    // taken from the local state.
    const unranked: LineupPlace = { ...looks, rank: 0, roleId, name, value };
    // isOwn is set on a copy, so the player's entry within the list itself is not marked.
    this.places.show(places, { ...(own ?? unranked), isOwn: true });
  }

  /**
   * The button's dot concerns the selected map, while each tab has a dot for its own.
   */
  private refreshRedDots(): void {
    UIUtil.setRedDot(this.rewardBtn, carbon().hasLineupNotice(this.map));
    lineupMaps.forEach((map, i) => {
      UIUtil.setRedDot(this.tabBar.cellAt(i), carbon().hasLineupNotice(map), 4, 4);
    });
  }
}

/** The leaderboards: the first three with their figures, the others below, and the player's own place at the end. */
import { BaseView } from '#core/base/BaseView';
import { heroes, player, rankCtrl, ranks, union } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { RankConst } from '#data/const/RankConst';
import type { UnionBaseData } from '#game/model/union/UnionBaseData';
import { RankBoard } from '../common/parts/RankBoard.ts';
import { type RankedPlayer, RankItemRender } from './RankItemRender.ts';
import { type RankTab, rankTabs } from './rankTabs.ts';
import { UnionRankItemRenderer } from './UnionRankItemRenderer.ts';

/**
 * One window shows all boards on two RankBoards, one for players and one for guilds, of which one
 * is visible at a time. Opening or changing a tab ends in showList, which sets the headings, fills
 * the right board and slides its rows in. The tabs from rankTabs supply the words and the way a
 * value is written, while the entries come from ranks() or union(). `shownTab` remembers the last
 * tab that could be shown.
 */
const { LEVEL, UNION } = RankConst.RANK_KIND;
const PLAYER = '修士';
const GUILD = '仙盟';

/** The rows come in from here, so many ms after each other and in so many. */
const ROWS = { fromX: 450, step: 20, time: 120 } as const;

export interface RankUI extends Skin<'RankSkin'> {}
export class RankUI extends BaseView {
  private readonly tabs = rankTabs();
  private readonly players: RankBoard<RankedPlayer>;
  private readonly unions: RankBoard<UnionBaseData>;
  /**
   * The tab to return to when a chosen board turns out to be empty.
   */
  private shownTab = 0;

  constructor() {
    super();
    this.skinName = 'RankSkin';
    this.players = new RankBoard<RankedPlayer>(
      this.playerBoard,
      RankItemRender,
      ({ roleId: role, displayName: name, valueText: value }) => ({ role, name, value }),
    );
    this.unions = new RankBoard<UnionBaseData>(
      this.unionBoard,
      UnionRankItemRenderer,
      ({ captainId: role, exp, name, memberCount, maxMembers }) => ({
        role,
        name,
        value: `经验${Util.formatDecimalUnits(exp)} ${memberCount}/${maxMembers}`,
      }),
    );
    this.tabBar.items = this.tabs;
    UIUtil.onChange(this.tabBar, this.onTabChanging, this);
  }

  /** Of `RankConst.RANK_KIND`. What is known shows; what is asked for now comes with the next tab, or the next time. */
  override onOpen(kind?: number): void {
    // `||` takes 0 as well as a missing kind to the level board.
    const type = kind || LEVEL;
    // A kind without a tab gives -1 from findIndex, which Math.max turns into the first tab.
    this.shownTab = Math.max(
      0,
      this.tabs.findIndex(tab => tab.type === type),
    );
    this.tabBar.selectedIndex = this.shownTab;
    this.titleLbl.text = getText('RANK_BOARD');
    this.showList(type);
    // Nothing here waits for the answer.
    if (type !== UNION) GameGlobal.socket.order(() => rankCtrl().requestRanks());
  }

  /** Boards without anybody on them are not shown. */
  private onTabChanging(): void {
    const tab = this.tabs[this.tabBar.selectedIndex];
    if (!tab) return;
    // Guilds have a list of their own in union(); the other kinds are looked up by number and may
    // not be there yet.
    const known = tab.type === UNION ? union().sortedUnionList() : ranks().listsByKind[tab.type]?.entries;
    if (!known?.length) {
      GameGlobal.tips.refuse(getText('RANK_NO_DATA'));
      // The bar has already moved to the tapped tab, so it is put back to match the list that is
      // still in sight.
      this.tabBar.selectedIndex = this.shownTab;
      return;
    }
    // Set only once the board is known to have entries, so that a refused tab is never the one
    // returned to.
    this.shownTab = this.tabBar.selectedIndex;
    this.titleLbl.text = tab.name;
    this.showList(tab.type);
  }

  private showList(kind: number): void {
    const isUnion = kind === UNION;
    const tab = this.tabs.find(({ type }) => type === kind);
    this.valueHeadLbl.text = tab?.header ?? '';
    this.nameHeadLbl.text = isUnion ? GUILD : PLAYER;
    this.playerBoard.visible = !isUnion;
    this.unionBoard.visible = isUnion;
    if (isUnion) this.showUnions();
    else this.showPlayers(kind, tab);
    // Both boards have a list called rankList; the rows must be in it before the slide begins.
    const { rankList } = isUnion ? this.unionBoard : this.playerBoard;
    UIUtil.slideIn(rankList, ROWS);
  }

  private showPlayers(kind: number, tab: RankTab | undefined): void {
    const { entries = [], ownRank } = ranks().listsByKind[kind] ?? {};
    // Entries with value 0 are left out, and each of the others gets its text from the tab.
    // Without a tab the text is empty.
    const shown = entries
      .filter(({ value }) => value !== 0)
      .map(entry => ({ ...entry, valueText: tab?.valueOf(entry) ?? '' }));
    // Ranks count from 1: rank 3 reads shown[2]. The index is into the filtered list, so it relies
    // on rank order with the zero values at the end. No rank, or rank 0, means that there is no
    // entry.
    const own = ownRank ? shown[ownRank - 1] : undefined;
    // `isOwn` comes after the spread so that it holds for both sources. It goes on a copy, and the
    // player's row within the list isn't marked by it.
    this.players.show(shown, { ...(own ?? this.unranked(tab)), isOwn: true });
  }

  /**
   * Builds the own row from the player's current data when the board has no entry for it. Rank 0
   * stands for having no place, and the value comes from the tab's ownValue.
   */
  private unranked(tab: RankTab | undefined): RankedPlayer {
    const { roleId, roleName: displayName, figureKind, figureClass } = player();
    return {
      rank: 0,
      roleId,
      displayName,
      figureKind,
      figureClass,
      headId: heroes().faceModelId,
      headPart: heroes().lookPartId,
      guildName: union().ownUnion.name,
      valueText: tab?.ownValue() ?? '',
    };
  }

  /** Who is in no guild sees no place of an own one. */
  private showUnions(): void {
    const all = union().sortedUnionList();
    const own = all.find(({ id }) => union().isOwnUnion(id));
    this.unions.show(all, own, all);
  }
}

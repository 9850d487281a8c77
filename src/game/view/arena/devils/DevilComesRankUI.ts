/** Who has hurt the devils most: the players of each side, by all they have done and by their best attack, and guilds. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { arena, arenaCtrl, heroes, login, player, union } from '#core/features';
import { listen } from '#core/news';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { farName } from '#data/const/farName';
import type { Reply } from '#game/model/Reply';
import { RankBoard } from '#game/view/common/parts/RankBoard';
import { DevilComesOtherRankRender, type DevilRank } from './DevilComesOtherRankRender.ts';
import { DevilComesTypeTab, type SideTab } from './DevilComesTypeTab.ts';
import { type DevilGuildRank, DevilUnionRankRender } from './DevilUnionRankRender.ts';
import { boardTabs } from './devils.ts';

type Ranks = Reply<'SC_DEVIL_COMES_RANK'>;

/**
 * The place of the guild tab, counted from 0.
 */
const GUILD_PAGE = 2;
/**
 * Follows the numbering of the player lists, 10 * (page + 1), with no side added: page 2 gives 30.
 * That is why onRankArrived can find the page of a guild list by the same sum.
 */
const GUILDS = 30;
/** Of who has not chosen a side. */
const SIDES = [5, 3, 2, 1, 4];

export interface DevilComesRankUI extends Skin<'DevilComesRankSkin'> {}
/**
 * A change of tab sets the indices, shownType turns them into the number of a list, and that
 * number is the key both to the cache and to the request. Answers come back by message and are
 * drawn if their list is still the one looked at.
 */
export class DevilComesRankUI extends BaseView {
  /**
   * By the number of the list. A list found here is not asked for again as long as this window
   * object lives.
   */
  private readonly rankCache = new Map<number, Ranks>();
  /** Of each page: every side's list tells the same place of the player's. */
  private readonly ownEntries = new Map<number, Ranks>();
  private readonly players: RankBoard<DevilRank>;
  private sides: readonly number[] = SIDES;

  constructor() {
    super();
    this.skinName = 'DevilComesRankSkin';
    this.players = new RankBoard<DevilRank>(this.playerBoard, DevilComesOtherRankRender, entry => ({
      role: entry.roleId,
      server: entry.serverId,
      name: farName(entry),
      value: Util.formatDecimalUnits(entry.value),
    }));
    this.guildGrp.rankList.itemRenderer = DevilUnionRankRender;
    this.guildGrp.ownList.itemRenderer = DevilUnionRankRender;
    this.sideBar.itemRenderer = DevilComesTypeTab;
    this.tabBar.items = boardTabs();
    UIUtil.onChange(this.tabBar, this.onPageChange, this);
    UIUtil.onChange(this.sideBar, this.onSideTabChange, this);
    listen(this, { [MessageConst.DEVIL_COMES_RANK_UPDATE]: this.onRankArrived });
  }

  override onOpen(): void {
    // The order of the sides has to be settled before the tabs are made and before a list is asked
    // for, because a tab stands for a side by its place in that order.
    this.putOwnSideFirst();
    this.sideBar.items = this.sides.map((type): SideTab => ({ type }));
    this.tabBar.selectedIndex = 0;
    this.onPageChange();
  }

  private putOwnSideFirst(): void {
    const own = arena().devilComesInfo?.side ?? 0;
    // Side 3 gives 3, 1, 2, 4, 5. Without a side the order stays as it was.
    if (own) this.sides = [own, ...[1, 2, 3, 4, 5].filter(side => side !== own)];
  }

  /**
   * A new page begins at its first side. The list is then refreshed directly, so it is also right
   * when that side was already selected.
   */
  private onPageChange(): void {
    this.sideBar.selectedIndex = 0;
    this.onSideTabChange();
  }

  private onSideTabChange(): void {
    const isGuild = this.tabBar.selectedIndex === GUILD_PAGE;
    this.playerBoard.visible = this.sideBar.visible = !isGuild;
    this.guildGrp.visible = isGuild;
    // A known list is shown at once. Otherwise the board is emptied first, so that the last list
    // does not stand under the new tab until the answer comes.
    const ranks = this.rankCache.get(this.shownType);
    this.showRanks(ranks);
    if (!ranks) arenaCtrl().requestDevilRank(this.shownType);
  }

  /** How the server calls the list that is looked at. */
  private get shownType(): number {
    // Page 1 with side 3 selected gives 10 * 2 + 3 = 23. If no side is found under the index, side
    // 1 is taken.
    const page = this.tabBar.selectedIndex;
    return page === GUILD_PAGE ? GUILDS : 10 * (page + 1) + (this.sides[this.sideBar.selectedIndex] ?? 1);
  }

  private onRankArrived(ranks: Ranks): void {
    this.rankCache.set(ranks.type, ranks);
    // Undoes the numbering: 23 gives page 1, and 30 gives page 2.
    const page = Math.floor(ranks.type / 10) - 1;
    // An answer that gives the player no value may be replaced by a later one; once a value is
    // there it stays. This must come before showRanks, which reads the entry.
    if (!this.ownEntries.get(page)?.ownValue) this.ownEntries.set(page, ranks);
    if (ranks.type === this.shownType) this.showRanks(ranks);
  }

  /**
   * Takes its branch from whether the guild group is visible, so onSideTabChange has to set that
   * first. Ranks are counted from 1 by the order in which the entries came.
   */
  private showRanks(ranks: Ranks | undefined): void {
    const { ownRank: rank = 0, ownValue: value = 0 } = this.ownEntries.get(this.tabBar.selectedIndex) ?? {};
    const serverId = login().getServerId() ?? 0;
    if (this.guildGrp.visible) {
      const { emptyGrp, ownList, rankList } = this.guildGrp;
      const guilds = (ranks?.guilds ?? []).map((guild, i): DevilGuildRank => ({ ...guild, rank: i + 1 }));
      // Without a guild the name stays empty, and the row puts its own words in place of it.
      const { flagImageId: flagId = 0, name = '' } = (player().unionId > 0 && union().ownUnion) || {};
      rankList.items = guilds;
      ownList.items = [{ flagId, name, serverId, rank, value, isOwn: true } satisfies DevilGuildRank];
      // Said to be empty only once an answer has come, not while it is awaited.
      emptyGrp.visible = ranks !== undefined && guilds.length === 0;
      return;
    }
    const { figureClass, figureKind, roleId, roleName: name } = player();
    const own = { roleId, name, serverId, value, rank, figureKind, figureClass, isOwn: true };
    this.players.show(
      (ranks?.players ?? []).map((entry, i): DevilRank => ({ ...entry, rank: i + 1 })),
      { ...own, headId: heroes().faceModelId, headFrame: heroes().lookPartId },
    );
  }
}

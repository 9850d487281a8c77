/** Who has won most in the guild battle, or what points and ranks bring there. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { player, union } from '#core/features';
import { getText } from '#core/getText';
import { listen } from '#core/news';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import type { ValueOf } from '#data/const/ValueOf';
import { CommonRewardItem } from '../../common/cells/CommonRewardItem.ts';
import { UnionBattleRankItemRenderer, type WarPlace } from './UnionBattleRankItemRenderer.ts';
import { UnionRewardItemRenderer } from './UnionRewardItemRenderer.ts';

const TAB = { RANK: 0, AWARD: 1 } as const;
type Tab = ValueOf<typeof TAB>;

/**
 * Functions, so the texts are read on each opening and not when the module loads. The order of
 * both arrays must follow the numbers in `TAB`, which index them.
 */
const titles = () => [getText('CONTEST_RANKS'), getText('CONTEST_REWARDS')];
const subTabs = () =>
  [
    [getText('PLAYER_RANKS'), getText('GUILD_RANKS'), '盟内榜'],
    [getText('POINT_REWARDS'), getText('RANK_REWARDS')],
  ].map(names => names.map((name, index) => ({ index, name })));
/**
 * A sub tab of the rewards. The same 0 means the players on the tab of ranks, so `listsScores` has
 * to test `tab` as well.
 */
const SCORE_REWARDS = 0;
/** The places of guilds, among those of players and of the own guild's members. */
const GUILDS = 1;
/** What the own line takes below the list. */
const OWN = 146;
const NO_POINTS = '战鼓方响，还没有人得分';
/** From so far right, each row so many ms after the one above. */
const [FROM, STEP] = [300, 50];

export interface UnionBattleListWin extends Skin<'UnionBattleListSkin'> {}
/**
 * One window with two faces, chosen by the argument of `onOpen`. Opening only lays out the window
 * and empties the lists. The rows come with news from the server or a change of sub tab, both of
 * which go through `refresh`: first `arrange` for the layout, then the list that fits `tab` and
 * `subTab`.
 */
export class UnionBattleListWin extends BaseView {
  static readonly TAB = TAB;

  private tab: Tab = TAB.RANK;
  private subTab = 0;
  /**
   * Whether the next rows move in from the side. Opening and a new sub tab set it; a filled list
   * uses it up, so later updates don't move the rows again.
   */
  private slidesIn = true;

  constructor() {
    super();
    this.skinName = 'UnionBattleListSkin';
    this.scoreScr.scoreList.itemRenderer = UnionRewardItemRenderer;
    this.ownList.itemRenderer = UnionBattleRankItemRenderer;
    UIUtil.onChange(this.subBar, this.onSubTab, this);
    listen(this, {
      [MessageConst.UNION_BATTLE_RANK_INFO_CHANGE]: () => {
        // New ranks replace the rows in place, without the slide.
        this.slidesIn = false;
        this.onNews(TAB.RANK);
      },
      [MessageConst.UNION_SCORE_REWARD_CHANGE]: () => this.onNews(TAB.AWARD),
    });
  }

  /** The lists are empty until the server has answered. */
  override onOpen(tab: Tab = TAB.RANK): void {
    this.tab = tab;
    this.subTab = 0;
    this.slidesIn = true;
    this.titleLbl.text = titles()[tab] ?? '';
    // `rankList` serves both tabs with different kinds of rows, so its renderer has to be set on
    // each opening. The lists are emptied below, which also removes rows of the tab shown before.
    this.listScr.rankList.itemRenderer = tab === TAB.RANK ? UnionBattleRankItemRenderer : CommonRewardItem;
    this.subBar.items = subTabs()[tab] ?? [];
    this.arrange();
    for (const list of [this.listScr.rankList, this.ownList, this.scoreScr.scoreList]) list.items = [];
  }

  private onNews(tab: Tab): void {
    // News for the other tab changes nothing that is visible here. That tab's lists are filled
    // after it has been opened and its own news arrives.
    if (tab !== this.tab) return;
    this.refresh();
  }

  private onSubTab(): void {
    const { selectedIndex } = this.subBar;
    // An index equal to `subTab`, such as the one `arrange` writes back to the bar, causes no
    // redraw.
    if (selectedIndex === this.subTab) return;
    this.subTab = selectedIndex;
    this.slidesIn = true;
    this.refresh();
  }

  private get listsScores(): boolean {
    return this.tab === TAB.AWARD && this.subTab === SCORE_REWARDS;
  }

  /** What the chosen list needs. */
  private arrange(): void {
    const isRank = this.tab === TAB.RANK;
    const isScore = this.listsScores;
    this.listScr.visible = !isScore;
    this.scoreScr.visible = isScore;
    setShown(this.noteLbl, !isRank && !isScore);
    // Under the rewards the list starts 40 lower, at 134, where the note can be shown above it.
    // Only the ranks keep room at the bottom for the player's own line.
    this.listScr.top = isRank ? 94 : 134;
    this.listScr.bottom = isRank ? OWN : 0;
    this.ownList.visible = isRank;
    this.subBar.selectedIndex = this.subTab;
    this.emptyGrp.visible = false;
  }

  private refresh(): void {
    this.arrange();
    const { battleData } = union();
    // Each row keeps the `idx` that `rowsOfToday` gives it, since claiming a reward and testing
    // whether it is claimed both go by `idx` and not by the place in the list.
    if (this.listsScores)
      this.scoreScr.scoreList.items = battleData
        .rowsOfToday('CORPS_WAR_SCORE_REWARD_FIG')
        .map(([idx, cfg]) => ({ cfg, idx }));
    else if (this.tab === TAB.RANK) this.showRanks();
    else
      this.fill(
        battleData.rowsOfToday('CORPS_WAR_REWARD_FIG').map(([, row]) => ({ ...row, reward_house: 0 })),
      );
  }

  private showRanks(): void {
    const { battleData } = union();
    // The own entry is found by name: that of the guild in the list of guilds, that of the player
    // in the other two.
    const ownName = this.subTab === GUILDS ? union().ownUnion.name : player().roleName;
    // `rankListOf` counts from 1 while sub tabs count from 0, so the guilds, sub tab 1, are list
    // 2. `map` makes a new array, and so the sort leaves the order in the model alone.
    const entries = battleData
      .rankListOf(this.subTab + 1)
      .map((entry): WarPlace => ({ ...entry, isOwn: entry.name === ownName }))
      .sort((a, b) => a.rank - b.rank);
    // No own line while the list is empty or the name is missing, for instance for want of a guild
    // name.
    this.ownList.items = ownName && entries.length > 0 ? [this.ownPlace(ownName, entries)] : [];
    this.emptyGrp.visible = entries.length === 0;
    this.emptyGrp.emptyLbl.text = battleData.battleActive ? NO_POINTS : getText('NO_CONTEST_RESULT');
    this.fill(entries);
  }

  /** Also of who stands below the places that the list shows. */
  private ownPlace(name: string, entries: readonly WarPlace[]): WarPlace {
    const { rank, score } = union().battleData;
    const isGuild = this.subTab === GUILDS;
    // `battleData.rank` is used only for the list of players. With rank 57 and score 320, a player
    // missing from the list reads 57 and 320 there, but 0 and 320 among the guild's members. A
    // guild that isn't listed gets 0 and 0.
    const unlisted = isGuild ? { rank: 0, score: 0 } : { rank: this.subTab === 0 ? rank : 0, score };
    return entries.find(({ isOwn }) => isOwn) ?? { ...unlisted, name, marked: isGuild, isOwn: true };
  }

  private fill(rows: readonly unknown[]): void {
    const { rankList } = this.listScr;
    rankList.items = rows;
    if (this.slidesIn) UIUtil.slideIn(rankList, { fromX: FROM, step: STEP, isHazy: true });
    // An empty list leaves the flag as it is, so the slide isn't spent on nothing.
    if (rows.length > 0) this.slidesIn = false;
  }
}

/** A chapter of the dungeon for teams: its levels, and the teams that gather for the chosen one. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { carbon, carbonCtrl } from '#core/features';
import { keepFresh } from '#core/fresh';
import { listen } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { comesWithAnswer } from '#core/viewer/reading';
import { CarbonConst } from '#data/const/CarbonConst';
import { clock } from '#engine';
import { TEAM_CHAPTER_LEVELS, type TeamLevelEntry } from '#game/model/fuben/TeamState';
import { SmallItemRenderer } from '../../common/cells/SmallItemRenderer.ts';
import { entersTeam } from './entersTeam.ts';
import { TeamItemRenderer } from './TeamItemRenderer.ts';
import { TeampageItemRender } from './TeampageItemRender.ts';
import { winsLeft } from './winsLeft.ts';

/** Points between two levels. */
const GAP = 10;
/**
 * Up to this level the list stays at its top. Level 4 scrolls to index 3.
 */
const IN_SIGHT = 3;

export interface TeamFubenWin extends Skin<'TeamChapterWinSkin'> {}
/**
 * `chapter` and `level` hold the player's choice, and the rest is drawn from them. showChapter()
 * sets both, draws what the model already has and then asks the server for teams; refresh() draws
 * again without asking. Picking another level changes only `level`.
 */
export class TeamFubenWin extends BaseView {
  private chapter = 1;
  private level = 1;

  constructor() {
    super();
    this.skinName = 'TeamChapterWinSkin';
    this.levelScroller.levelList.itemRenderer = TeampageItemRender;
    this.rewardList.itemRenderer = SmallItemRenderer;
    this.teamList.itemRenderer = TeamItemRenderer;
    comesWithAnswer(this.teamList);
    UIUtil.onChange(this.levelScroller.levelList, this.onLevelChosen, this);
    const { ANY, OPEN } = CarbonConst.TEAM_JOIN;
    // The choice is passed as a function so that it is read when needed. Plain values taken here
    // would stay at chapter 1, level 1.
    entersTeam(this.quickBtn, ANY, () => [this.chapter, this.level]);
    entersTeam(this.createBtn, OPEN, () => [this.chapter, this.level]);
    UIUtil.onTap(this.refreshBtn, this.ask, this);
    keepFresh(this, this.refresh);
    listen(this, { [MessageConst.TEAM_FUBEN_ROOM_CLOSE]: this.onTeamRoomClosed });
  }

  /** At the next level of the chapter; of one that is behind the player, at the last. */
  override onOpen(chapter = carbon().teamChapter || carbon().progressRecord?.chapter || 1): void {
    // With no chapter given, the one kept in the model is used, then the one reached, then 1. A
    // kept chapter of 0 counts as none.
    this.showChapter(chapter, nextLevelOf(chapter));
  }

  private showChapter(chapter: number, level: number): void {
    this.chapter = chapter;
    this.level = level;
    this.titleLbl.text = ConfigUtil.getField('TEAM_CHAPTER_FIG', chapter, 'name', '');
    this.refresh();
    this.ask();
    // The list is laid out with the next frame.
    clock.later(() =>
      UIUtil.scrollToIndex(this.levelScroller.levelList, level > IN_SIGHT ? level - 1 : 0, 0, GAP),
    );
  }

  refresh(): void {
    const { levelList } = this.levelScroller;
    levelList.items = carbon().getTeamChapterLevels(this.chapter);
    // Levels count from 1 and list positions from 0. This follows the new items and precedes
    // showSelectedLevel(), which takes the rewards from the selected entry.
    levelList.selectedIndex = this.level - 1;
    this.countLbl.elements = winsLeft();
    this.showSelectedLevel();
  }

  private showSelectedLevel(): void {
    const { levelList } = this.levelScroller;
    const entry = levelList.selectedItem as TeamLevelEntry | undefined;
    const teams = carbon().getTeamChapterList(this.chapter, this.level);
    this.rewardList.items = entry?.levelRewards ?? [];
    this.teamList.items = teams;
    this.emptyGrp.visible = teams.length === 0;
  }

  /** Levels that are still locked are not chosen. */
  private onLevelChosen(): void {
    const { levelList } = this.levelScroller;
    const entry = levelList.selectedItem as TeamLevelEntry | undefined;
    // A tap on a locked level leaves `level` alone and moves the selection back to it, so rewards
    // and teams stay those of the earlier choice.
    if (entry && !carbon().teamLevelState(entry).isLocked) this.level = entry.level;
    else levelList.selectedIndex = this.level - 1;
    this.showSelectedLevel();
  }

  private ask(): void {
    // The same request as for joining; LIST makes it ask for the teams.
    carbonCtrl().joinTeam(this.chapter, this.level, CarbonConst.TEAM_JOIN.LIST);
  }

  private onTeamRoomClosed(chapter: number, level: number): void {
    // A chapter of 0 names no place to return to, so the current one stays and only its teams are
    // asked for again.
    if (chapter > 0) this.showChapter(chapter, level);
    else this.ask();
  }
}

/**
 * With chapter 3 reached and 2 levels passed, chapter 3 gives level 3 and chapter 2 gives its last
 * one. Math.min keeps a fully passed chapter from pointing beyond its last level.
 */
function nextLevelOf(chapter: number): number {
  const { chapter: reached = 1, level = 0 } = carbon().progressRecord ?? {};
  return chapter === reached ? Math.min(level + 1, TEAM_CHAPTER_LEVELS) : TEAM_CHAPTER_LEVELS;
}

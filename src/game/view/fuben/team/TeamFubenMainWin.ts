/** The chapters of the dungeon for teams, on two pages; the second one needs a feature of its own. */

import { MessageConst } from '#core/const/MessageConst';
import { carbon, carbonCtrl, common, jumpCtrl } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { listen, tell } from '#core/news';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import { CarbonConst } from '#data/const/CarbonConst';
import { JumpConst } from '#data/const/JumpConst';
import { SystemConst } from '#data/const/SystemConst';
import { SHOP } from '#data/const/shops';
import type { ValueOf } from '#data/const/ValueOf';
import { type Component, clock, stopTweens, tween } from '#engine';
import { TEAM_CHAPTER_LEVELS } from '#game/model/fuben/TeamState';
import { DungeonView } from '../../common/bases/DungeonView.ts';
import { TeamChapterItem } from './TeamChapterItem.ts';

/**
 * Lays the chapters out on two pages and slides between them. Opening picks the page and the
 * scroll position from a given chapter or from the player's progress; refresh() then hands the
 * progress record of the shared model to the chapter items and sets the buttons. `page` is the
 * window's own state: placePages() changes it at once, switchPage() with a slide, and the arrows
 * and the ranking of first teams depend on it.
 */
const { TEAM_FUBEN_UP } = SystemConst.FEATURE_ID;

const RULES = 210;
const WIDTH = 750;
const TURN = 500;
const TEAM_PAGE = { LEFT: 1, RIGHT: 2 } as const;
type TeamPage = ValueOf<typeof TEAM_PAGE>;
const { LEFT, RIGHT } = TEAM_PAGE;
/** Of the first page. */
const LAST = CarbonConst.PLAIN_TEAM_CHAPTERS;
/** From the sixth chapter of a page on, its upper part is shown first. */
const HALF = 5;

/**
 * `tip` is true just where the player has tapped an arrow; the checks made while drawing leave it
 * false.
 */
const isAdvanced = (tip = false): boolean => common().isSystemOpen(TEAM_FUBEN_UP, tip);

export interface TeamFubenMainWin extends Skin<'TeamMainSkin'> {}
export class TeamFubenMainWin extends DungeonView {
  private readonly items: readonly TeamChapterItem[];
  private page: TeamPage = LEFT;

  constructor() {
    super('TeamMainSkin', RULES);
    // The chapter number comes from the position alone: children of the left page first, counted
    // from 1. The skin must therefore keep them in chapter order, with LAST of them on the left,
    // or taps and scrolling would point to other chapters.
    this.items = [this.leftPage, this.rightPage]
      .flatMap(page =>
        (page.viewport?.children ?? []).map(child => child as Component & Skin<'TeamChapterSkin'>),
      )
      .map((part, i) => new TeamChapterItem(part, i + 1));
    UIUtil.onTap(this.closeBtn, () => tell(MessageConst.CHANGE_MODULE, 'UNIVERSE_MAIN_WIN'));
    UIUtil.onTap(this.toLeftBtn, () => this.switchPage(LEFT));
    UIUtil.onTap(this.toRightBtn, () => this.switchPage(RIGHT));
    UIUtil.onTap(this.sweepBtn, () => carbonCtrl().requestTeamInfo());
    UIUtil.onTap(this.rankBtn, () => GameGlobal.viewer.open('TEAM_FUBEN_CHAPTER_RANK_UI', this.page));
    UIUtil.onTap(this.shopBtn, () => jumpCtrl().jumpToSystem(JumpConst.TYPE.SHOP, '', undefined, SHOP.TEAM));
    keepFresh(this, this.refresh);
    listen(this, { [MessageConst.TEAM_FUBEN_ROOM_CLOSE]: this.onTeamRoomClosed });
  }

  /** It stands above the bottom bar, and players find their team in the chat. */
  override get isFramed(): boolean {
    return false;
  }

  /** Without a chapter it shows where the player is. */
  override onOpen(chapter = this.shownChapter): void {
    this.placePages(chapter > LAST && isAdvanced() ? RIGHT : LEFT);
    this.refresh();
    // Its pages are laid out with the next frame.
    clock.later(() => this.scrollTo(chapter));
  }

  /** A cleared tenth chapter leads to the next one as soon as that is open. */
  private get shownChapter(): number {
    // This does not look at the feature itself, so a finished plain part gives LAST + 1 even while
    // the second page is closed. Callers check isAdvanced() where it matters.
    const { chapter = 1, level = 0 } = carbon().progressRecord ?? {};
    return chapter === LAST && level >= TEAM_CHAPTER_LEVELS ? LAST + 1 : chapter;
  }

  refresh(): void {
    const model = carbon();
    if (!model.progressRecord) return;
    // Moves the record on to the next chapter with no level passed, so that its item is drawn as
    // open. After that both chapters are equal and the step does not repeat. The copy keeps the
    // other fields, such as `action`.
    if (this.shownChapter > model.progressRecord.chapter && isAdvanced())
      model.progressRecord = { ...model.progressRecord, chapter: LAST + 1, level: 0 };
    const { action, chapter, level } = model.progressRecord;
    setShown(this.sweepBtn, action !== 1);
    // A player who has not passed a single level sees neither the button nor this mark when
    // `action` is 1.
    setShown(this.doneGrp, action === 1 && (chapter > 1 || level > 0));
    for (const item of this.items) item.show(model.progressRecord);
    this.showArrows();
  }

  private showArrows(): void {
    setShown(this.toLeftBtn, this.page === RIGHT);
    // Appears once the plain chapters are finished, and stays grey while the feature is closed.
    setShown(this.toRightBtn, this.page === LEFT && this.shownChapter > LAST);
    UIUtil.setGray(this.toRightBtn, !isAdvanced());
  }

  private scrollTo(chapter: number): void {
    // Low chapters lie at the bottom of a page. With ten chapters on the left, chapter 7 puts the
    // left page at its top (7 > 5) and the right one at its bottom (7 is not above 15).
    for (const [page, first] of [
      [this.leftPage, 0],
      [this.rightPage, LAST],
    ] as const) {
      const { viewport } = page;
      const isUp = chapter > first + HALF;
      if (viewport) viewport.scrollY = isUp ? 0 : viewport.contentHeight - UIUtil.visibleHeight(page);
    }
  }

  // ---- two pages beside each other

  private placesOf(page: TeamPage) {
    // The page that is not shown waits one full width away on its own side: the left one at -750,
    // the right one at 750.
    return [
      { group: this.leftPage, isShown: page === LEFT, x: page === LEFT ? 0 : -WIDTH },
      { group: this.rightPage, isShown: page === RIGHT, x: page === RIGHT ? 0 : WIDTH },
    ];
  }

  private placePages(page: TeamPage): void {
    this.page = page;
    for (const { group, isShown, x } of this.placesOf(page)) {
      // A slide still running would go on moving the page after it has been placed.
      stopTweens(group);
      group.x = x;
      group.alpha = 1;
      group.visible = isShown;
    }
    this.showArrows();
  }

  private switchPage(page: TeamPage): void {
    if (!isAdvanced(true)) return;
    this.page = page;
    this.showArrows();
    for (const { group, isShown, x } of this.placesOf(page)) {
      // Both pages must be visible during the slide; the one that leaves is hidden only when its
      // tween ends.
      group.visible = true;
      // Without this, turning back in the middle of a slide would let the earlier tween end by
      // hiding the page that is now coming in.
      stopTweens(group);
      tween(group)
        .to({ x, alpha: isShown ? 1 : 0 }, TURN)
        .call(() => (group.visible = isShown));
    }
  }

  /** Back from a team, to its chapter. */
  private onTeamRoomClosed(chapter: number): void {
    this.placePages(chapter > LAST ? RIGHT : LEFT);
  }
}

/** A chapter on the way through the dungeon for teams, on its part of the skin. */
import type { TextKey } from '#core/const/LanguageConst';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import type { Component } from '#engine';
import { TEAM_CHAPTER_LEVELS, type TeamProgress } from '#game/model/fuben/TeamState';

/**
 * Binds one part of the skin to one chapter: picture and name are set once, the rest is redrawn
 * from the player's progress. show() works out whether the chapter is locked, current or cleared
 * and keeps the lock. A later tap reads that kept flag, so it acts on the state that was last
 * drawn.
 */
const LOCKED: TextKey = 'PLEASE_FINISH_ALL_PAGE';

export class TeamChapterItem {
  readonly chapter: number;
  private readonly part: Component & Skin<'TeamChapterSkin'>;
  /**
   * True until the first show(), so an early tap is refused.
   */
  private isLocked = true;

  constructor(part: Component & Skin<'TeamChapterSkin'>, chapter: number) {
    this.part = part;
    this.chapter = chapter;
    part.chapterImg.source = `team_chapter_${chapter}_png`;
    part.nameLbl.text = ConfigUtil.getField('TEAM_CHAPTER_FIG', chapter, 'name', '');
    UIUtil.onTap(part, this.open, this);
  }

  show(progress: TeamProgress | null): void {
    const { chapter, level } = progress ?? { chapter: 1, level: 0 };
    // Having reached chapter 3 with 2 levels passed, chapter 2 is cleared, 3 shows its count and 4
    // is locked.
    const isCleared = this.chapter < chapter || (this.chapter === chapter && level >= TEAM_CHAPTER_LEVELS);
    this.isLocked = this.chapter > chapter;
    const { chapterImg, clearedGrp, lockImg, stateLbl } = this.part;
    UIUtil.setGray(chapterImg, this.isLocked);
    clearedGrp.visible = isCleared;
    lockImg.visible = this.isLocked;
    stateLbl.text = isCleared
      ? ''
      : this.isLocked
        ? getText('NOT_OPEN')
        : `${level}/${TEAM_CHAPTER_LEVELS}关`;
  }

  private open(): void {
    if (this.isLocked) GameGlobal.tips.refuse(getText(LOCKED));
    else GameGlobal.viewer.open('TEAM_FUBEN_WIN', this.chapter);
  }
}

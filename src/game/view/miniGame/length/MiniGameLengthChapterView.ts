/** The chapters of the length game. Only the first can be played so far. */
import { BaseView } from '#core/base/BaseView';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { UIUtil } from '#core/utils/UIUtil';
import { lowerHead, setUpHead } from '../gameHead.ts';
import { LengthChapterRow } from './LengthChapterRow.ts';

/**
 * Shows a fixed list of chapters and holds the selection on the first. Choosing another one brings
 * a refusal and then a refill through onOpen, and the start button opens the game without passing
 * a chapter.
 */
const CHAPTERS = ['云海初渡', '竹海凌空', '雪岭飞渡', '天河横渡'];

export interface MiniGameLengthChapterView extends Skin<'LengthChapterSkin'> {}
export class MiniGameLengthChapterView extends BaseView {
  override hasMask = false;

  constructor() {
    super();
    this.skinName = 'LengthChapterSkin';
    this.chapterList.itemRenderer = LengthChapterRow;
    this.chapterList.on('change', this.keepFirst, this);
    setUpHead(this.topGrp);
    UIUtil.onTap(this.startBtn, () => GameGlobal.viewer.open('MINI_GAME_LENGTH_MAIN'));
  }

  override applySafeArea(): void {
    lowerHead(this.topGrp);
  }

  override onOpen(): void {
    this.chapterList.items = CHAPTERS;
    this.chapterList.selectedIndex = 0;
    // Greying works on the rows themselves, so the items have to be set first; slice(1) spares the
    // first chapter.
    for (const cell of this.chapterList.children.slice(1)) UIUtil.setGrayCard(cell, true);
  }

  private keepFirst(): void {
    // The index has to be read before onOpen, which sets it back to 0.
    if (this.chapterList.selectedIndex > 0) GameGlobal.tips.refuse(getText('TO_COME'));
    this.onOpen();
  }
}

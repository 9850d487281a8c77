/** A chapter of the rogue-like run. */

import { battles, carbon, carbonCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import { CarbonConst } from '#data/const/CarbonConst';
import type { RowOf } from '#data/tables/Tables';
import { ItemRenderer } from '#engine';
import { type Barrier, unless } from '#game/model/common/Barrier';
import { chapterId } from '#game/model/fuben/RogueState';
import { runRewards } from '#rules/run/runRewards';
import { SmallItemRenderer } from '../../common/cells/SmallItemRenderer.ts';
import { showBarrier } from '../../common/parts/showBarrier.ts';

/**
 * Draws a chapter with its rewards, grade and buttons, and begins, continues or gives up a run in
 * it. onData works out the chapter's id and stores it; isLocked, barrier and onMainButton compare
 * that id with the run in carbon(). The current chapter continues, while another one asks the
 * controller to begin.
 */
type Chapter = RowOf<'ROUGE_REWARDS_SHOW_FIG'>;

const [START, GO_ON] = ['开始冒险', '继续冒险'];
const LOCKED = '先通关上一章';
const ON_THE_WAY = '已有一场冒险正在进行';
const GIVE_UP = '确定放弃本次冒险吗？途中获得的英雄与奇物都将消失。';
const FIGHTING = '请先结束正在进行的战斗';

export interface MeatPigeonMainItemRender extends Skin<'RogueChapterSkin'>, ItemRenderer<Chapter> {}
export class MeatPigeonMainItemRender extends ItemRenderer<Chapter> {
  private chapter = 0;

  constructor() {
    super();
    this.skinName = 'RogueChapterSkin';
    this.rewardList.itemRenderer = SmallItemRenderer;
    UIUtil.onTap(this.mainBtn, this.onMainButton, this);
    UIUtil.onTap(this.quitBtn, this.quit, this);
  }

  protected override onData(): void {
    const { rogueRun } = carbon();
    if (!rogueRun) return;
    const { difficulty, index, name, picture, rewards } = this.data;
    // Must come before the buttons are drawn, since isLocked and barrier read this field.
    this.chapter = chapterId(difficulty, index);
    const isCurrent = this.chapter === rogueRun.currentChapterId;
    // Chapter ids count from 1, so chapter 3 has its grade at index 2. A missing grade becomes 0,
    // which hides the picture below.
    const grade = rogueRun.chapterGrades[this.chapter - 1] ?? 0;
    this.orderLbl.text = `第${index}章`;
    this.nameLbl.text = name;
    this.pictureImg.source = `${picture}_png`;
    this.rewardList.items = runRewards(rewards, grade > 0);
    this.mainBtn.label = isCurrent ? GO_ON : START;
    setShown(this.quitBtn, isCurrent);
    setShown(this.lockImg, this.isLocked);
    showBarrier(this.mainBtn, () => this.barrier);
    // A run can't be given up while a battle is going on.
    showBarrier(this.quitBtn, () => unless(battles().isIdleBattle, FIGHTING));
    setShown(this.gradeImg, grade);
    this.gradeImg.source = grade ? `rogue_grade_${grade}_png` : '';
  }

  private get isLocked(): boolean {
    // With 3 as the highest passed, chapter 4 is open and chapter 5 locked. Without a run the
    // highest counts as 0, which leaves only chapter 1 open.
    return this.chapter > (carbon().rogueRun?.maxPassedChapterId ?? 0) + 1;
  }

  private get barrier(): Barrier | undefined {
    const { currentChapterId = 0 } = carbon().rogueRun ?? {};
    // A current chapter of 0 means that no run is under way, so it blocks nothing.
    const isOther = currentChapterId > 0 && currentChapterId !== this.chapter;
    // The lock is named first, even when another run is also in the way.
    return unless(!this.isLocked, LOCKED) ?? unless(!isOther, ON_THE_WAY);
  }

  private onMainButton(): void {
    const { rogueFirstHeroes, rogueRun } = carbon();
    const { viewer } = GameGlobal;
    if (!rogueRun) return;
    if (this.chapter === rogueRun.currentChapterId) {
      // Whoever left before choosing the first hero chooses now.
      if (rogueFirstHeroes) viewer.show('MEAT_PIGEON_INIT_CHOOSE_VIEW', rogueFirstHeroes);
      else viewer.show('MEAT_PIGEON_PLAY_MAIN_VIEW');
    } else carbonCtrl().sendRogueChapterOp(CarbonConst.RUN_ACT.BEGIN, 0, this.chapter);
  }

  private quit(): void {
    // The run ends only in the callback handed to the alert, not on the tap itself.
    GameGlobal.viewer.show('ALERT_UI', GIVE_UP, () => carbonCtrl().endRogueChapter());
  }
}

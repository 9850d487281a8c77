/** The rogue-like run: the chapters of a difficulty, and the way to everything around them. */

import { MessageConst } from '#core/const/MessageConst';
import { carbon, carbonCtrl } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { listen } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { CarbonConst } from '#data/const/CarbonConst';
import { unless } from '#game/model/common/Barrier';
import type { Reply } from '#game/model/Reply';
import { DungeonView } from '../../common/bases/DungeonView.ts';
import { keepBarrier } from '../../common/parts/showBarrier.ts';
import { MeatPigeonMainItemRender } from './MeatPigeonMainItemRender.ts';

/**
 * Shows the chapters of the chosen difficulty and opens the windows around them: difficulty,
 * ranks, tasks, blessings, talents and gallery. What it shows comes from the carbon model through
 * refresh, which runs on opening and is also handed to keepFresh, so it must bear being run again
 * at other times. Replies about the run's heroes go to onChapter, which leads the player from the
 * first choice into the run.
 */
const RULES = 249;
const { BEGIN, TAKE_FIRST } = CarbonConst.RUN_ACT;
const DIFFICULTY_STAYS = '冒险途中不能更换难度';
const NOT_YET = '通关任意一章后开启赐福';

export interface MeatPigeonMainView extends Skin<'RogueMainSkin'> {}
export class MeatPigeonMainView extends DungeonView {
  constructor() {
    super('RogueMainSkin', RULES);
    const { viewer } = GameGlobal;
    this.chapterScroller.chapterList.itemRenderer = MeatPigeonMainItemRender;
    UIUtil.onTap(this.difficultyBtn, () => viewer.show('MEAT_PIGEON_DIFF_CHOOSE_VIEW'));
    UIUtil.onTap(this.rankBtn, () => viewer.show('MEAT_PIGEON_RANK_VIEW'));
    UIUtil.onTap(this.taskBtn, () => viewer.show('MEAT_PIGEON_ACH_REWARD_VIEW'));
    UIUtil.onTap(this.blessingBtn, () => viewer.show('MEAT_PIGEON_BLESSING_VIEW'));
    // With currentChapterId 0, or before the run is loaded, the condition holds; with a chapter
    // under way it fails and DIFFICULTY_STAYS is the reason given.
    keepBarrier(this.difficultyBtn, () => unless(!carbon().rogueRun?.currentChapterId, DIFFICULTY_STAYS));
    // Here a run that is not loaded counts the other way: no passed chapter is known, so the
    // condition fails.
    keepBarrier(this.blessingBtn, () => unless(Boolean(carbon().rogueRun?.maxPassedChapterId), NOT_YET));
    UIUtil.onTap(this.talentBtn, () => viewer.show('MEAT_PIGEON_TALENT_VIEW'));
    UIUtil.onTap(this.galleryBtn, () => viewer.show('MEAT_PIGEON_IMAGE_VIEW'));
    keepFresh(this, this.refresh);
    listen(this, { [MessageConst.MEAT_PIGEON_INIT_HERO]: this.onChapter });
  }

  override onOpen(): void {
    this.refresh();
    carbonCtrl().requestRogueAchievements();
    carbonCtrl().sendRogueRunOp(CarbonConst.BLESSING_ACT.ASK, 0);
  }

  private refresh(): void {
    const model = carbon();
    const { rogueDifficulty, rogueRun } = model;
    // Without the run nothing is touched, so label, list and red dots stay as they were.
    if (!rogueRun) return;
    this.difficultyBtn.label = `难度：${CarbonConst.DIFFICULTY_NAME[rogueDifficulty] ?? ''}`;
    const chapters = Object.values(ConfigUtil.getTable('ROUGE_REWARDS_SHOW_FIG') ?? {});
    this.chapterScroller.chapterList.items = chapters.filter(
      ({ difficulty }) => difficulty === rogueDifficulty,
    );
    UIUtil.setRedDot(this.rankBtn, model.hasRogueRankRedDot());
    UIUtil.setRedDot(this.taskBtn, model.hasRogueAchievementRedDot());
    UIUtil.setRedDot(this.blessingBtn, rogueRun.blessingState === 1);
  }

  private onChapter(reply: Reply<'SC_MEAT_PIGEON_HERO_OP'>): void {
    const { viewer } = GameGlobal;
    if (reply.op === BEGIN) viewer.show('MEAT_PIGEON_INIT_CHOOSE_VIEW', reply);
    if (reply.op !== TAKE_FIRST) return;
    // Cleared before the choice window closes, so whatever the closing sets off finds no callback
    // left.
    carbon().pendingRogueCallback = null;
    viewer.close('MEAT_PIGEON_INIT_CHOOSE_VIEW', true);
    viewer.show('MEAT_PIGEON_PLAY_MAIN_VIEW');
  }
}

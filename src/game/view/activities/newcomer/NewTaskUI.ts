/** The present chapter of the main line: its tasks, the box at its end, and the hero who waits some chapters ahead. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import type { ViewId } from '#core/const/ViewConst';
import { activities, guideCtrl, jumpCtrl } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { listen } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { ActivityConst } from '#data/const/ActivityConst';
import { type DisplayNode, stopTweens, tween } from '#engine';
import { markedIn } from '#game/ctrl/jump/findAction';
import type { MainTask } from '#game/model/activity/newcomer/MainTaskState';
import { HeroAnim } from '#game/view/hero/HeroAnim';
import { isStrengthInReach } from '../../battle/waysOn/leadToStrength.ts';
import { type RewardBox, RewardBoxItemRenderer } from '../../common/cells/RewardBoxItemRenderer.ts';
import { byClaim, taskClaimState } from '../../common/rows/claims.ts';
import { ALL_TAKEN } from '../../main/BoxRewardUI.ts';
import { NewTaskItemRenderer } from './NewTaskItemRenderer.ts';

const { BOX_TASK, TASK_STATE } = ActivityConst;
const { TASK_COMPLETE, TASK_GETTED, TASK_REWARD_GETTED } = TASK_STATE;
const FIRST_REWARD = 2;
const FIRST_REWARD_GUIDE = 200_000;
/** Of the light behind the chest, in milliseconds, and of boxes that wait, in degrees. */
const TURN = 2000;
const SWING = 20;

/** Chapters at whose end a chest waits. */
const milestones = () =>
  Object.entries(ConfigUtil.getTable('TASK_STAGE_FIG') ?? {})
    .map(([id, row]) => ({ ...row, id: Number(id) }))
    .filter(({ chest }) => chest);

export interface NewTaskUI extends Skin<'NewTaskSkin'> {}
export class NewTaskUI extends BaseView {
  private readonly figure = new HeroAnim();
  private shownHero = 0;
  /** Whom the next chest brings. */
  private nextHero = 0;

  constructor() {
    super();
    this.skinName = 'NewTaskSkin';
    this.heroGrp.figureGrp.addChild(this.figure);
    UIUtil.onTap(this.heroGrp, () => this.nextHero && Util.showItemInfo(this.nextHero));
    this.taskList.itemRenderer = NewTaskItemRenderer;
    this.chestList.itemRenderer = RewardBoxItemRenderer;
    this.boxList.itemRenderer = RewardBoxItemRenderer;
    keepFresh(this, this.refresh);
    listen(this, {
      [MessageConst.TARGET_INFO_CHANGE]: this.onProgress,
      [MessageConst.TASK_BOX_GUIDE]: this.onRewardsTold,
      [MessageConst.GAME_UI_CLOSE]: this.onWindowClosed,
    });
  }

  override onOpen(): void {
    stopTweens(this.lightImg);
    tween(this.lightImg, { loop: true }).to({ rotation: 360 }, TURN).set({ rotation: 0 });
    this.refresh();
  }

  override onExit(): void {
    this.figure.release();
    this.shownHero = 0;
  }

  /**
   * A chest that waits comes first: it holds somebody for the next tasks. While no task can go on, the first that is left leads
   * to what makes stronger; without any, and behind the last chapter, the hand rests.
   */
  override findHandPart(): DisplayNode | null | undefined {
    const [chapter] = activities().mainTaskList;
    const chest = markedIn(this.chestList);
    if (chest) return chest;
    if (chapter?.taskState === TASK_REWARD_GETTED && !markedIn(this)) return null;
    if (!GameGlobal.viewer.getView('BATTLE_UI')?.isHeldUp()) return undefined;
    const tasks = this.taskList.items as readonly MainTask[];
    const left = tasks.findIndex(({ taskState }) => taskState < TASK_COMPLETE);
    const first = this.taskList.cellAt(left) as NewTaskItemRenderer | undefined;
    return isStrengthInReach() ? first?.goBtn : null;
  }

  /** What the hand shows may have changed: the button that led away has become one that claims. */
  private onProgress(): void {
    this.refresh();
    if (UIUtil.isGuideIn(this)) jumpCtrl().pointAgain('NEW_TASK_UI');
  }

  private refresh(): void {
    const [chapter, ...tasks] = activities().mainTaskList;
    if (!chapter) return;
    this.showMilestone(chapter);
    this.showChapter(chapter, tasks);
    const listed = tasks.filter(({ taskState }) => taskState !== TASK_GETTED);
    this.taskList.items = byClaim(listed, ({ taskState }) => taskClaimState(taskState));
  }

  private showChapter(chapter: MainTask, tasks: readonly MainTask[]): void {
    const row = ConfigUtil.getRow('TASK_STAGE_FIG', chapter.taskId);
    const done = tasks.filter(({ taskState }) => taskState >= TASK_COMPLETE);
    this.chapterLbl.text = `第${chapter.taskId}章 ${row?.name ?? ''}`;
    this.countLbl.text = getText('DONE_OF', { done: done.length, all: tasks.length });
    const box: RewardBox = {
      name: '章节奖励',
      canget: chapter.taskState >= TASK_COMPLETE,
      hadget: chapter.taskState === TASK_REWARD_GETTED,
      swing: SWING,
      reward: row?.rewards ?? [],
      callback: () => GameGlobal.viewer.open('BOX_REWARD_UI', chapter, BOX_TASK.TOP_BOX_TASK),
    };
    this.boxList.items = [box];
  }

  /** The next chest on the way, or the last one when all are taken. */
  private showMilestone({ taskId, taskProgress, taskState }: MainTask): void {
    const chests = milestones();
    const next = chests.find(({ id }) => id > taskProgress) ?? chests.at(-1);
    if (!next) return;
    const isTaken = next.id <= taskProgress;
    // The first chapter is the way in, and doesn't count.
    const all = next.id - 1;
    const done = taskState === TASK_REWARD_GETTED ? all : Math.max(0, taskId - 2);
    this.milestoneBar.max = all;
    this.milestoneBar.value = done;
    this.milestoneCountLbl.text = `${done}/${all}`;
    this.nextHero = next.chest?.[0]?.[0] ?? 0;
    const hero = ConfigUtil.getRow('HERO', this.nextHero);
    this.milestoneLbl.text = isTaken ? ALL_TAKEN : `完成「${next.name}」得${hero?.name ?? '宝箱'}`;
    if (hero && hero.model !== this.shownHero) this.figure.playFigure(hero.model, null, true);
    this.shownHero = hero?.model ?? 0;
    const chest: RewardBox = {
      canget: taskId > next.id || taskState === TASK_REWARD_GETTED,
      swing: SWING,
      hadget: isTaken,
      reward: next.chest ?? [],
      callback: () => GameGlobal.viewer.open('BOX_REWARD_UI', next, BOX_TASK.BOTTOM_BOX_TASK),
    };
    this.chestList.items = [chest];
  }

  /** In a window that is about to close, or in passing. */
  private onRewardsTold(): void {
    this.guideToBox();
    jumpCtrl().pointAgain('NEW_TASK_UI');
  }

  /** A reward has been looked at, or somebody has spoken: the hand goes on to what comes next. */
  private onWindowClosed(view: ViewId): void {
    if (view === 'GET_REWARDS' || view === 'GUIDE_UTIL_UI') jumpCtrl().pointAgain('NEW_TASK_UI');
  }

  private guideToBox(): void {
    const [chapter] = activities().mainTaskList;
    if (chapter?.taskId === FIRST_REWARD && chapter.taskState === TASK_COMPLETE)
      guideCtrl().showGuideStep(FIRST_REWARD_GUIDE);
  }
}

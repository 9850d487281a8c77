/** The button that leads from aim to aim: it shows the task that comes next, shows the way to it, and gives its reward. */

import type { ViewId } from '#core/const/ViewConst';
import { activities, activityCtrl, carbon, carbonCtrl, jumpCtrl, tasks } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { fitWidth } from '#core/utils/ui/fitWidth';
import { setShown } from '#core/utils/ui/setShown';
import { ActivityConst } from '#data/const/ActivityConst';
import { JumpConst } from '#data/const/JumpConst';
import type { DisplayNode } from '#engine';
import { barrierToTask, lacksSomebody, waitingLast } from '#game/ctrl/jump/barrierToTask';
import { isBattleScreenShown } from '#game/ctrl/jump/battleScreenShown';
import { TASK_SCROLL } from '#game/ctrl/jump/guideSteps';
import type { MainTask } from '#game/model/activity/newcomer/MainTaskState';
import { shownProgress } from '#game/model/activity/welfare/TaskData';

import { isAboveTabs } from '#game/scene/tabs';
import type { BattleUI } from '../BattleUI.ts';
import { nextGoal, TAKE_REWARD } from '../waysOn/laterGoals.ts';
import { leadToRewards, leadToStrength } from '../waysOn/leadToStrength.ts';
import { ANY_WAY_TO_BOSS } from './campaign.ts';

const { TASK_COMPLETE, TASK_NEXT, TASK_REWARD_GETTED } = ActivityConst.TASK_STATE;

const DONE = 0x52e34e;
const TO_DO = 0xffffff;
const COUNTDOWN = { textColor: 0xffc851, size: 25 };
/** Rewards along the campaign that are worth a way. */
const GATHERED = 3;
/** Points; longer aims get smaller. */
const TEXT_WIDTH = 200;
const STAGE_REWARD = '通关奖励可领取';

/** In a later chapter, rewards that wait come first. */
const ORDER = [TASK_COMPLETE, TASK_NEXT, TASK_REWARD_GETTED];

/** The last one when all are done; nothing without tasks. */
export function chooseMainTask([chapter, ...list]: readonly MainTask[]): MainTask | null {
  const sorted =
    chapter?.taskId === 1
      ? list
      : ORDER.flatMap(state => list.filter(({ taskState }) => taskState === state));
  return sorted.find(({ taskState }) => taskState !== TASK_REWARD_GETTED) ?? sorted.at(-1) ?? null;
}

/** Nothing that was done waits for its reward, and no task of the chapter can go on. */
const isHeldUp = (task: MainTask, chapter: MainTask | undefined): boolean =>
  task.taskState < TASK_COMPLETE &&
  chapter?.taskState !== TASK_COMPLETE &&
  barrierToTask(task.taskId) !== undefined;

const rowOf = (task: MainTask | null) => (task ? ConfigUtil.getRow('TASK_FIG', task.taskId) : undefined);

export const mainTask = {
  /** As soon as a fight's result is closed, the road's buttons may have other words. */
  prepareRoadTexts(this: BattleUI): void {
    this.challengeButton.textLbl.expect(ANY_WAY_TO_BOSS);
    this.mainTaskButton.countLbl.expect(TAKE_REWARD);
    this.stageTaskButton.noticeLbl.expect(STAGE_REWARD);
  },

  refreshTaskButton(this: BattleUI): void {
    const { isPlain, platform } = GameGlobal;
    const [chapter, ...list] = activities().mainTaskList;
    const task = chapter ? chooseMainTask([chapter, ...waitingLast(list)]) : null;
    this.currentMainTask = task;
    const goal = activities().isMainLineOver() ? nextGoal() : undefined;
    const { mainTaskButton: button } = this;
    const isShown = Boolean(chapter && task) && !isPlain && !platform.isRestrictedLevel;
    button.visible = isShown && (!activities().isMainLineOver() || goal !== undefined);
    if (!chapter || !task || !button.visible) return;
    if (goal) {
      button.readyImg.visible = goal.isReady;
      button.textLbl.text = goal.text;
      button.countLbl.text = goal.note;
      fitWidth(button.textLbl, TEXT_WIDTH);
      button.textLbl.color = goal.isReady ? DONE : TO_DO;
      return;
    }

    // Behind the last chapter only its chest is left.
    const isReady = task.taskState === TASK_COMPLETE || chapter.taskState >= TASK_COMPLETE;
    button.readyImg.visible = isReady;
    const row = rowOf(task);
    if (row) {
      const isChapterDone = chapter.taskState !== TASK_NEXT;
      const name = ConfigUtil.getField('TASK_STAGE_FIG', chapter.taskId, 'name', '');
      button.textLbl.text = isChapterDone ? `章节完成：${name}` : row.text;
      button.countLbl.text = isReady
        ? TAKE_REWARD
        : `主线（${shownProgress(row, task.taskProgress).join('/')}）`;
      fitWidth(button.textLbl, TEXT_WIDTH);
      button.textLbl.color = task.taskState >= TASK_COMPLETE ? DONE : TO_DO;
    }
    if (isBattleScreenShown()) this.showTheWay(task, chapter);
  },

  /** New players are led by the hand, others where the task says so. Once they know the way, it shows the next step. */
  showTheWay(this: BattleUI, task: MainTask, chapter: MainTask): void {
    const row = rowOf(task);
    const isShown = Boolean(row?.isGuided) || chapter.taskId === 1 || jumpCtrl().goal === task.taskId;
    const isLed = task.taskState <= TASK_COMPLETE && isShown && !isHeldUp(task, chapter);
    const top = GameGlobal.viewer.topViewId();
    const above = top && isAboveTabs(top) ? GameGlobal.viewer.getView(top) : undefined;
    // The tutorial points into the windows beneath it.
    if (top === 'GUIDE_UTIL_UI' || UIUtil.isGuideIn(above)) return;
    // The hand waits there while the heroes go on.
    const isAtTabs = UIUtil.isGuideIn(GameGlobal.viewer.getView('MAIN_BOTTOM_UI'));
    if (isAtTabs && task.taskState !== TASK_COMPLETE && chapter.taskState !== TASK_COMPLETE) return;
    const knowsWay = this.jumpedTasks.has(task.taskId) && row?.jump === JumpConst.TYPE.BATTLE;
    if (isLed && knowsWay && task.taskState < TASK_COMPLETE) {
      // The hand comes back with the boss. What is done in a window goes on there.
      const isPossible = row.parts ? !above : carbon().canChallengeStage();
      if (this.screenMode === 'idle' && isPossible) this.guideMainTask();
    } else if (isLed || chapter.taskState === TASK_COMPLETE) this.pointAt(this.mainTaskButton, true);
    else UIUtil.guideB(this, this.mainTaskButton, false);
  },

  pointAt(this: BattleUI, part: DisplayNode, show: boolean): void {
    UIUtil.pointAt(this, part, show, part === this.mainTaskButton ? TASK_SCROLL : {});
  },

  onMainTaskTap(this: BattleUI): void {
    GameGlobal.sound.playEffect();
    this.pointAt(this.mainTaskButton, false);
    const { currentMainTask: task } = this;
    const [chapter] = activities().mainTaskList;
    if (!task || !chapter) return;
    if (activities().isMainLineOver()) {
      nextGoal()?.follow();
      return;
    }
    if (chapter.taskId > 1 || task.taskState === TASK_REWARD_GETTED) jumpCtrl().openAndPoint('NEW_TASK_UI');
    else if (task.taskState === TASK_COMPLETE)
      activityCtrl().claimTasks([task.taskId], rowOf(task)?.taskType ?? 0);
    else {
      const barrier = barrierToTask(task.taskId);
      if (barrier?.item) jumpCtrl().leadToLack(task.taskId, barrier);
      else this.guideMainTask();
    }
  },

  /** Leads the player to the task from `from`, and from a task that is done back to its reward. */
  guideMainTask(this: BattleUI, from: ViewId = 'BATTLE_UI'): void {
    const { currentMainTask: task } = this;
    const row = rowOf(task);
    if (!task || !row) return;
    if (task.taskState >= TASK_COMPLETE) jumpCtrl().queueMainSteps();
    else this.leadToTask(task.taskId, from);
  },

  isHeldUp(this: BattleUI): boolean {
    const { currentMainTask: task } = this;
    return task !== null && isHeldUp(task, activities().mainTaskList[0]);
  },

  /**
   * Before the next task the hand leads to the rewards that have gathered along the campaign. While no task can go on, it leads
   * straight to what makes stronger, and rests when there is nothing.
   */
  leadAround(this: BattleUI): boolean {
    if (tasks().waiting >= GATHERED && leadToRewards()) return true;
    const isHeld = this.isHeldUp();
    if (isHeld) leadToStrength();
    return isHeld;
  },

  /**
   * False when the player cannot go there yet. While the task waits, he hears for what, and is led to what makes stronger; when
   * nothing does, he may still look around there.
   */
  leadToTask(this: BattleUI, task: number, from: ViewId = 'BATTLE_UI'): boolean {
    const row = ConfigUtil.getRow('TASK_FIG', task);
    if (!row?.jump) return false;
    const barrier = barrierToTask(task);
    if (barrier) {
      GameGlobal.tips.refuse(barrier.text);
      return (
        leadToStrength() || (jumpCtrl().canJumpToSystem(row.jump, false) && jumpCtrl().jumpToSystem(row.jump))
      );
    }
    this.jumpedTasks.add(task);
    if (lacksSomebody(task)) return jumpCtrl().leadThereAndBack(JumpConst.TYPE.RECRUIT);
    if (!jumpCtrl().startGuidedJump(row.jump, row.jumpParam, from, row.parts)) return false;
    jumpCtrl().stayFor(task);
    return true;
  },

  // ---- rewards along the campaign

  /** How far it is to the next one. */
  showStageCapNotice(this: BattleUI): void {
    const { stageTaskButton: button } = this;
    const dungeons = carbon();
    const stage = dungeons.getCurrentStageId();
    const isReady = tasks().hasClaimable();
    UIUtil.setRedDot(button, isReady, -6, -2);
    const isHeld = stage >= dungeons.getStageCap() && !dungeons.isStageCapLifted();
    const next = isHeld ? undefined : carbonCtrl().findNextChapterEntry(stage - 1);
    const isTold = isReady || next !== undefined;
    setShown(button.noticeLbl, isTold && !GameGlobal.platform.isRestrictedLevel);
    if (isReady) button.noticeLbl.elements = [{ text: STAGE_REWARD }];
    else if (next)
      button.noticeLbl.elements = [
        { text: '再通关 ' },
        { text: `${next.needNum - stage + 1} 关`, style: COUNTDOWN },
        { text: ' 得奖励' },
      ];
  },
};

/**
 * Goes with the player along a way: it waits for the window of each step, goes on into those that open where it has pointed, and
 * finds back when they close.
 */

import { MessageConst } from '#core/const/MessageConst';
import type { ViewId } from '#core/const/ViewConst';
import { battleCtrl, battles, heroes } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { session } from '#core/session';
import { UIUtil } from '#core/utils/UIUtil';
import { BattleConst } from '#data/const/BattleConst';
import type { NodeEvent } from '#engine';
import { isAboveTabs } from '../../scene/tabs.ts';
import { isBattleScreenShown } from './battleScreenShown.ts';
import { actionStep, type GuideStep, isTabShown, MAIN_STEPS, TASK_STEP } from './guideSteps.ts';
import { POINTER_DELAY, Pointer } from './Pointer.ts';
import { isChosen, knowsPart, partToShow, WAY_OUT, wayOut } from './partToShow.ts';
import { forStrength, forTrial } from './purposes.ts';
import { VainTaps } from './VainTaps.ts';
import { Way } from './Way.ts';

/** Milliseconds from the server's answer in which a window comes up that was asked for where the hand pointed. */
const ANSWER = 1500;
/** Likewise, until it shows whether any window of the way comes back. */
const SETTLED = 1000;

/** Anywhere: they need no hand. */
const GONE_WITH_A_TAP: readonly ViewId[] = ['GET_REWARDS', 'RECRUIT_GET_HERO_CARD_UI'];
/** All features ask there: only what follows on a tap where the hand has pointed belongs to its way. */
const QUESTIONS: readonly ViewId[] = [
  'ALERT_UI',
  'ALERT_CHECKBOX_VIEW',
  'COMMON_REWARD_ALERT',
  'RETURN_DETAIL',
  'ITEM_FROM',
];

const openView = <Id extends ViewId>(id: Id) => GameGlobal.viewer.getView(id);

export class Hand {
  /** Another one takes its place as a whole: nothing of it holds for the next. */
  way = new Way([]);
  private readonly pointer = new Pointer();
  private readonly vainTaps = new VainTaps();
  /** What was tapped where the hand has pointed: a window that opens now is the answer. */
  private tapped: object | null = null;

  /** From now on it hears of windows and tasks. */
  listen(): void {
    const { messager } = GameGlobal;
    messager.addListener(MessageConst.JUMP_GUIDE, this.onViewOpened, this);
    messager.addListener(MessageConst.GAME_UI_CLOSE, this.onViewClosed, this);
    messager.addListener(MessageConst.JUMP_TASK_FINISH, this.onTaskDone, this);
    messager.addListener(MessageConst.TARGET_INFO_CHANGE, this.onProgress, this);
    messager.addListener(MessageConst.DONGFU_UPDATE_BUILD_INFO, this.leaveWaitingTask, this);
  }

  // ---- ways

  begin(steps: readonly GuideStep[]): void {
    this.pointer.stop();
    this.way = new Way(steps);
  }

  /** Back to the battle screen and to the task there: first out of the windows that lie above the tabs. */
  leadToTasks(): void {
    this.begin(MAIN_STEPS);
    const { way } = this;
    const { battleType, isIdleBattle } = battles();
    if (isBattleScreenShown() && !isIdleBattle && battleType !== BattleConst.BATTLE_TYPE.Campaign) {
      // The player comes back from the fight first.
      session.after(POINTER_DELAY, () => way === this.way && this.leadToTasks());
      return;
    }
    const top = GameGlobal.viewer.topViewId();
    const view = top && isAboveTabs(top) ? openView(top) : undefined;
    const step: GuideStep | undefined = view && { view: top as ViewId, item: WAY_OUT };
    if (step && view?.find(WAY_OUT)) {
      way.steps.unshift(step);
      this.onViewOpened(step.view);
    } else if (step && view?.hasMask) {
      // Such as rewards: they go with a tap anywhere, and the way on shows then.
      way.taken = step;
    } else this.onViewOpened('MAIN_BOTTOM_UI', isBattleScreenShown() ? 'BATTLE_UI' : undefined);
  }

  /** Whoever has grown for it goes on while that is cheap, and needs it for the next fight. */
  private onTaskDone(): void {
    const goesOn = () => heroes().hasHeroTabRedDot() && heroes().canGrow();
    if (this.way.taken?.view !== 'HREO_WIN' || !goesOn()) {
      this.leadToTasks();
      return;
    }
    this.begin([actionStep('HREO_WIN', ['nextStep'])]);
    this.way.purpose = forStrength(goesOn);
    this.onViewOpened('HREO_WIN');
  }

  /** The player goes there to try something new once, and then back to the task that waits. */
  tryOnce(): void {
    this.followAnswer();
    this.way.purpose = forTrial(() => !this.tapped && !UIUtil.isGuideIn(GameGlobal.stage));
  }

  /** Whatever opens next, the hand does not go there. */
  stopFollowing(): void {
    this.tapped = null;
  }

  /** Windows and server have had their time: only then is it clear what has come of a tap, and what hasn't. */
  private afterAnswer(time: number, act: () => void): void {
    session.after(time, () => GameGlobal.socket.whenAnswered(() => session.after(1, act, this)));
  }

  private followAnswer(): void {
    const tap = {};
    this.tapped = tap;
    this.afterAnswer(POINTER_DELAY, () =>
      session.after(ANSWER, () => {
        if (this.tapped !== tap) return;
        this.tapped = null;
        // What has opened nothing was all there was to try.
        if (this.way.purpose.follows === 'once') this.leaveWaitingTask();
      }),
    );
  }

  /** The tutorial had the only hand for a moment. */
  showAgain(): void {
    const { taken } = this.way;
    if (taken && taken.view !== 'MAIN_BOTTOM_UI' && openView(taken.view)) this.pointAtPart(taken, 1);
  }

  // ---- windows come

  /** Takes the first step if it has waited for this window; behind the last one, the hand goes on by itself. */
  onViewOpened(view: ViewId | undefined, nextView?: ViewId): void {
    const { way } = this;
    const [step] = way.steps;
    if (!step) {
      if (view) this.goOnIn(view);
    } else if (step.view === 'MAIN_BOTTOM_UI' && isTabShown(step.item, nextView)) {
      way.steps.shift();
      way.tabItem = step.item ?? '';
      this.onViewOpened(nextView);
    } else if (view === step.view) this.takeStep(step);
  }

  private goOnIn(view: ViewId): void {
    if (QUESTIONS.includes(view) && !this.tapped) return;
    const { way } = this;
    const known = way.stepIn(view);
    const { follows, isOver } = way.purpose;
    // Windows come back after a fight, which itself needs no hand.
    if (known && (follows === 'once' || isOver() || battles().barrierToWin(known.view))) this.leave();
    else if (known) this.takeStep(known);
    else if (view !== 'BATTLE_UI' && way.hasBegun && this.tapped) {
      const { next = [] } = way.taken ?? {};
      this.takeStep(actionStep(view, next[0] && knowsPart(view, next[0]) ? next : []));
    }
  }

  private takeStep(step: GuideStep): void {
    const { way } = this;
    const isReward = GONE_WITH_A_TAP.includes(step.view);
    // It may cover a window that has opened in the same moment, and there the hand goes on.
    if (isReward && way.taken) way.note(way.taken);
    way.steps.shift();
    this.pointer.stop();
    way.taken = step;
    if (!openView(step.view)) return;
    if (step === TASK_STEP && openView('BATTLE_UI')?.leadAround()) return;
    way.takenIn = step.view;
    if (step.view === 'MAIN_BOTTOM_UI') this.pointAtTab(step);
    else if (isChosen(step)) this.onViewOpened(step.view);
    else if (!isReward) this.pointAtPart(step);
  }

  // ---- windows go

  /** Whoever is led out may have another window to leave; whoever has something left to do goes on with it in the one below. */
  private onViewClosed(view: ViewId): void {
    const { way } = this;
    if (way.taken?.view !== view) {
      // Such as a page that another one replaces while a question stands above it.
      if (way.stepIn(view)) this.afterAnswer(SETTLED, this.findBack);
      // Or one that has told of something new, such as a payment: there may be a prize where the hand shows the way out.
      else if (way.leadsOut) session.after(1, this.goOn, this);
      // What the hand shows may have been done there.
      else if (way.taken && UIUtil.isGuideIn(openView(way.taken.view)))
        this.afterAnswer(POINTER_DELAY, this.goOn);
      return;
    }
    if (way.leadsOut) {
      session.after(1, this.leave, this);
      return;
    }
    this.afterAnswer(POINTER_DELAY, this.leaveWaitingTask);
    if (way.purpose.follows === 'never') return;
    const below = way.stepBelow(view);
    if (way.purpose.follows === 'always' && below && below.view !== view) this.takeStep(below);
    else this.afterAnswer(SETTLED, this.findBack);
  }

  /** Where a shop has taken the place of the window for which something was bought there, the task still waits. */
  private findBack(): void {
    const { isLeft, purpose } = this.way;
    const isLost = isLeft && !UIUtil.isGuideIn(GameGlobal.stage);
    if (purpose.task && isLost && battles().isIdleBattle && !battleCtrl().awaitsBattle) this.leadToTasks();
  }

  // ---- something was done

  /** Such as after the last quick journey of a day: back to where the next task is chosen. */
  private leaveWaitingTask(): void {
    if (this.way.purpose.isOver()) this.leave();
  }

  /** What follows begins at the tabs, so a window above them is left first. */
  private leave(): void {
    const { leadsOn } = this.way.purpose;
    const top = GameGlobal.viewer.topViewId() as ViewId;
    if (leadsOn && wayOut(top)) this.takeStep({ view: top, item: WAY_OUT });
    else if (!leadsOn?.()) this.leadToTasks();
  }

  private onProgress(): void {
    this.vainTaps.forget();
    this.goOn();
  }

  /**
   * A step of the task is done: the next hero may come, or the next thing to learn. And where the hand still shows the way
   * to a task, there may be its reward by now.
   */
  private goOn(): void {
    const { purpose, taken } = this.way;
    const view = taken?.view;
    if (purpose.follows === 'once' || !view || GameGlobal.viewer.topViewId() !== view) return;
    const isOnTrail = this.way.stepIn(view) === taken;
    // The window has settled long ago, and what the hand shows may be refused by now.
    if (isOnTrail || UIUtil.isGuideIn(openView(view))) this.pointAtPart(taken, 1);
    if (isOnTrail) this.afterAnswer(POINTER_DELAY, this.leaveWaitingTask);
  }

  /** A tap that opens nothing may have shown what was not there yet when the hand came. */
  private onTouched({ currentTarget: part }: NodeEvent): void {
    this.followAnswer();
    const judge = this.vainTaps.watch(part);
    this.afterAnswer(POINTER_DELAY, () => {
      judge();
      this.goOn();
    });
  }

  // ---- pointing

  private pointAtTab({ item = '', x, y }: GuideStep): void {
    this.way.tabItem = item;
    const bar = openView('MAIN_BOTTOM_UI');
    const button = bar?.find(item);
    if (!button) return;
    button.visible = true;
    const { way } = this;
    const point = () => {
      if (way !== this.way || way.tabItem !== item) return;
      // The tutorial has a hand of its own.
      if (GameGlobal.viewer.getView('GUIDE_UTIL_UI')?.visible) session.after(POINTER_DELAY, point);
      else bar?.pointAtButton(button, true, x, y);
    };
    session.after(POINTER_DELAY, point);
  }

  private pointAtPart(step: GuideStep, delay?: number): void {
    const { pointer } = this;
    let misses = 0;
    pointer.show(step, {
      delay,
      find: () => {
        const { isOver, paysNow } = this.way.purpose;
        // It is about to leave: only the way out is shown.
        if (paysNow && step.item !== WAY_OUT && isOver()) return undefined;
        this.way.note(step);
        const part = partToShow(step, paysNow);
        if (part && !this.vainTaps.isGivenUp(part)) return part;
        return paysNow && misses > 0 ? wayOut(step.view) : undefined;
      },
      onShown: part => {
        const { follows } = this.way.purpose;
        if (follows !== 'never') part.on('touchBegin', this.onTouched, this);
        if (follows !== 'always') part.once('touchBegin', () => pointer.point(step, part, false));
        // A prize is taken on the way out.
        if (step.item === WAY_OUT && part.name !== WAY_OUT)
          part.once('touchBegin', () => this.afterAnswer(SETTLED, this.leadToTasks));
      },
      onMissed: times => {
        misses = times;
        // From the pages of the main screen, back to the task.
        if (times > 1 && this.way.purpose.paysNow && !isAboveTabs(step.view)) this.leave();
      },
    });
  }
}

/** Leads the player to any feature, and with a pointer from control to control. */
import { BaseCtrl } from '#core/base/BaseCtrl';
import { BattleConst } from '#core/const/BattleConst';
import { JumpConst, type JumpType } from '#core/const/JumpConst';
import { MessageConst } from '#core/const/MessageConst';
import { SystemConst } from '#core/const/SystemConst';
import type { ViewId } from '#core/const/ViewConst';
import { battleCtrl, battles, common, heroes } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { clock, type DisplayNode } from '#engine';
import { type Barrier, isFree } from '../model/common/Barrier.ts';
import { isAboveTabs, TARGETS, Tab } from '../scene/tabs.ts';
import { isBattleScreenShown } from './jump/battleScreenShown.ts';
import {
  actionStep,
  BATTLE_TAB,
  buildGuideSteps,
  type GuideStep,
  isOnTab,
  lastStep,
  MAIN_STEPS,
  TASK_STEP,
} from './jump/guideSteps.ts';
import { jumpTargets } from './jump/jumpTargets.ts';
import { leftAtPlaces } from './jump/leftAtPlaces.ts';
import { POINTER_DELAY, Pointer } from './jump/Pointer.ts';
import { isChosen, partToShow, WAY_OUT } from './jump/partToShow.ts';
import { forStrength, forTask, forTrial, justShown, type Purpose } from './jump/purposes.ts';
import type { Jump } from './jump/targetKinds.ts';

declare module '#core/GameSystem' {
  interface Controllers {
    [SystemConst.SYSTEM_ID.JUMP]: JumpCtrl;
  }
}

/** Milliseconds in which a window comes up that was asked for where the hand pointed. */
const ANSWER = 2000;
/** Likewise, until it shows whether any window of the way comes back. */
const SETTLED = 1000;

export class JumpCtrl extends BaseCtrl {
  /** The steps to come. Each waits for its window. */
  private steps: GuideStep[] = [];
  /** The last step that was taken, and its window. */
  lastStepEntry: GuideStep | null = null;
  lastStepView: ViewId | '' = '';
  /** Name of the member of the bottom bar that the last step has led to, or that it passed over. */
  lastStepItem = '';

  /** The hand stays as long as that goes on. */
  private purpose: Purpose = justShown;
  private readonly pointer = new Pointer();
  /** Where it is done, and the windows that this has opened one after the other; until when the hand goes on to others. */
  private readonly trail = new Map<ViewId, GuideStep>();
  private followsUntil = 0;

  override init(): void {
    const { messager } = GameGlobal;
    messager.addListener(MessageConst.JUMP_GUIDE, this.onViewOpened, this);
    messager.addListener(MessageConst.GAME_UI_CLOSE, this.onViewClosed, this);
    messager.addListener(MessageConst.JUMP_TASK_FINISH, this.queueMainSteps, this);
    messager.addListener(MessageConst.TARGET_INFO_CHANGE, this.goOn, this);
    messager.addListener(MessageConst.DONGFU_UPDATE_BUILD_INFO, this.leaveWaitingTask, this);
  }

  // ---- jumps

  /** `id` is a row of the jump table. An unknown one leads nowhere. */
  jumpById(id: number | string, closeView?: ViewId | '', param?: Jump['param']): boolean {
    const row = ConfigUtil.getRow('JUMP', id);
    return row ? this.jumpToSystem(row.type, closeView, param, row.param) : false;
  }

  canJumpById(id: number | string): boolean {
    const row = ConfigUtil.getRow('JUMP', id);
    return row ? this.canJumpToSystem(row.type, false, row.param) : true;
  }

  /** What keeps the player from going there, also that of the tab on which it lies. */
  barrierTo(type: JumpType, shop?: number): Barrier | undefined {
    const { barrier, features = [], tab } = jumpTargets[type];
    const gates = [...features, tab && TARGETS[Tab[tab]]?.feature];
    const closed = gates.find(gate => gate !== undefined && !common().isSystemOpen(gate));
    return closed === undefined ? barrier?.(shop) : common().barrierTo(closed);
  }

  /**
   * What speaks against leading the player there: also that the day gives nothing more there, or that he would only lose once
   * more. Whoever goes there by himself may try.
   */
  barrierToLead(type: JumpType, shop?: number): Barrier | undefined {
    return (
      this.barrierTo(type, shop) ?? leftAtPlaces[type]?.() ?? battles().barrierToWin(jumpTargets[type].window)
    );
  }

  /** Whether the player gets the item there for what he has. */
  leadsToItem(item: number, type: JumpType, shop?: number): boolean {
    return !this.barrierToLead(type, shop) && (jumpTargets[type].sells?.(item, shop) ?? true);
  }

  /** Tells the player on demand why not. */
  canJumpToSystem(type: JumpType, tip = true, shop?: number): boolean {
    return isFree(this.barrierTo(type, shop), tip);
  }

  /**
   * Whether the player has got there. Closes the window that the player comes from: the one that tells where items are
   * found, unless another is named.
   */
  jumpToSystem(type: JumpType, closeView?: ViewId | '', param?: Jump['param'], shop?: number): boolean {
    if (!this.canJumpToSystem(type, true, shop)) return false;
    const { tab, go } = jumpTargets[type];
    const { viewer } = GameGlobal;
    viewer.show('MAIN_BOTTOM_UI');
    viewer.close(closeView || 'ITEM_FROM', true);
    if (tab) viewer.getView('MAIN_BOTTOM_UI')?.selectTab(Tab[tab]);
    go?.({ type, param, shop });
    return true;
  }

  // ---- guided steps

  /** As `jumpToSystem`, and the hand shows what there is to do; `parts` names it, window by window. */
  leadToSystem(type: JumpType, param?: Jump['param'], parts?: readonly string[]): boolean {
    const first = jumpTargets[type].first?.();
    if (first) return this.startGuidedJump(first);
    this.begin([]);
    if (!this.jumpToSystem(type, '', param)) return false;
    const step = lastStep(type, parts);
    this.steps = [step];
    // Others open with the server's answer.
    if (GameGlobal.viewer.getView(step.view)) this.onViewOpened(step.view);
    return true;
  }

  /** Likewise, and once something has been done there, back to the task that waits. */
  leadThereAndBack(type: JumpType, parts?: readonly string[]): boolean {
    if (!this.leadToSystem(type, undefined, parts)) return false;
    this.followsUntil = clock.now + ANSWER;
    this.purpose = forTrial(() => clock.now >= this.followsUntil && !UIUtil.isGuideIn(GameGlobal.stage));
    return true;
  }

  /** To the heroes, and there from step to step. */
  leadToGrowth(): boolean {
    return this.leadWhile(() => heroes().canGrow(), JumpConst.TYPE.HERO, ['nextStep']);
  }

  /** To where something makes stronger; the hand stays as long as that goes on. */
  leadWhile(goesOn: () => boolean, type: JumpType, parts?: readonly string[]): boolean {
    const isOpen = () => goesOn() && !this.barrierToLead(type);
    if (!isOpen() || !this.startGuidedJump(type, undefined, 'BATTLE_UI', parts)) return false;
    this.stayWhile(isOpen);
    return true;
  }

  stayWhile(goesOn: () => boolean): void {
    this.purpose = forStrength(goesOn);
  }

  /** The task of the main line to which the hand leads; 0 for none. */
  get goal(): number {
    return this.purpose.task;
  }

  /** The hand stays at the task until that is done, or has to wait. */
  stayFor(task: number): void {
    this.purpose = forTask(task);
  }

  /** The player does what he can pay right now. Whoever is led to something else finds what he lacks for it, too. */
  get seeksStrength(): boolean {
    return this.purpose.paysNow;
  }

  /** Opens a window that needs no way, and shows what there is to do. */
  openAndPoint(view: ViewId): void {
    this.begin([actionStep(view, [])]);
    GameGlobal.viewer.open(view);
  }

  /** Likewise, in a window where the player has just done something else. */
  pointAgain(view: ViewId): void {
    this.begin([actionStep(view, [])]);
    this.onViewOpened(view);
  }

  /**
   * Shows the way to what the tabs of the main screen show, from `nextView`, at which the player looks, and goes the way
   * to all else. `param` is the page that the last window is to show. False when it is closed to the player.
   */
  startGuidedJump(type: JumpType, param?: number, nextView?: ViewId, parts?: readonly string[]): boolean {
    if (!isOnTab(type)) return this.leadToSystem(type, param, parts);
    if (!this.canJumpToSystem(type)) return false;
    this.begin(buildGuideSteps(type, param, parts));
    this.onViewOpened(this.steps[0]?.view, nextView);
    return true;
  }

  /**
   * The player goes where the hand shows, which waits for windows to come and go. Below another window it is only what he
   * has left aside.
   */
  get isLeading(): boolean {
    const { viewer } = GameGlobal;
    const [next] = this.steps;
    const top = viewer.topViewId();
    const above = top && isAboveTabs(top) ? viewer.getView(top) : undefined;
    const isNear = next !== undefined && viewer.getView(next.view) !== undefined;
    return (
      clock.now < this.followsUntil ||
      (isNear && (!above || next.view === top)) ||
      UIUtil.isGuideIn(above ?? GameGlobal.stage)
    );
  }

  private begin(steps: GuideStep[]): void {
    this.steps = steps;
    this.pointer.stop();
    this.purpose = justShown;
    this.trail.clear();
    this.lastStepEntry = null;
    this.lastStepView = '';
    this.lastStepItem = '';
  }

  /** Back to the battle screen and to the task there: first out of the windows that lie above the tabs. */
  queueMainSteps(): void {
    this.begin([...MAIN_STEPS]);
    const { battleType, isIdleBattle } = battles();
    if (isBattleScreenShown() && !isIdleBattle && battleType !== BattleConst.BATTLE_TYPE.Campaign) {
      // The player comes back from the fight first.
      const { steps } = this;
      clock.after(POINTER_DELAY, () => steps === this.steps && this.queueMainSteps());
      return;
    }
    const top = GameGlobal.viewer.topViewId();
    const view = top && isAboveTabs(top) ? GameGlobal.viewer.getView(top) : undefined;
    const step: GuideStep | undefined = view && { view: top as ViewId, item: WAY_OUT };
    if (step && view?.find(WAY_OUT)) {
      this.steps.unshift(step);
      this.onViewOpened(step.view);
    } else if (step && view?.hasMask) {
      // Such as rewards: they go with a tap anywhere, and the way on shows then.
      this.lastStepEntry = step;
    } else this.onViewOpened('MAIN_BOTTOM_UI', isBattleScreenShown() ? 'BATTLE_UI' : undefined);
  }

  /** Whoever is led back may have another one to close, and whoever has a task left goes on with it. */
  private onViewClosed(view: ViewId): void {
    const step = this.lastStepEntry;
    if (step?.view !== view) {
      // Such as a page that another one replaces while a question stands above it.
      if (this.trail.has(view)) clock.after(SETTLED, this.findBack, this);
      return;
    }
    if (step.item === WAY_OUT || this.steps[0]?.item === WAY_OUT) {
      clock.after(1, this.queueMainSteps, this);
      return;
    }
    clock.after(POINTER_DELAY, this.leaveWaitingTask, this);
    const views = [...this.trail.keys()];
    const before = views.includes(view) ? views.slice(0, views.indexOf(view)) : views;
    const last = this.trail.get(before.findLast(id => GameGlobal.viewer.getView(id)) ?? view);
    if (last && last.view !== view && !this.purpose.isOnce) this.takeStep(last);
    else if (this.purpose.follows) clock.after(SETTLED, this.findBack, this);
  }

  /** Where a shop has taken the place of the window for which something was bought there, the task still waits. */
  private findBack(): void {
    const { viewer } = GameGlobal;
    const isOnWay =
      [...this.trail.keys()].some(id => viewer.getView(id)) || UIUtil.isGuideIn(GameGlobal.stage);
    if (this.purpose.task && !isOnWay && battles().isIdleBattle && !battleCtrl().awaitsBattle)
      this.queueMainSteps();
  }

  /** Such as after the last quick journey of a day: back to where the next task is chosen. */
  private leaveWaitingTask(): void {
    if (this.purpose.isOver()) this.queueMainSteps();
  }

  resetLastStepItem(): void {
    this.lastStepItem = '';
  }

  /** Takes the first step if it has waited for this window. */
  onViewOpened(view: ViewId | undefined, nextView?: ViewId): void {
    const [step] = this.steps;
    if (!step) {
      const known = view && this.trail.get(view);
      // Windows come back after a fight, which itself needs no hand.
      if (known && (this.purpose.isOnce || this.purpose.isOver() || battles().barrierToWin(known.view)))
        this.queueMainSteps();
      else if (known) this.takeStep(known);
      else if (view && view !== 'BATTLE_UI' && this.trail.size > 0 && clock.now < this.followsUntil)
        this.takeStep(actionStep(view, this.lastStepEntry?.next ?? []));
      return;
    }
    if (step.view === 'MAIN_BOTTOM_UI' && isTabShown(step.item, nextView)) {
      this.steps.shift();
      this.lastStepItem = step.item ?? '';
      this.onViewOpened(nextView);
      return;
    }
    if (view === step.view) this.takeStep(step);
  }

  /**
   * A step of the task is done: the next hero may come, or the next thing to learn. And where the hand still shows the way
   * to a task, there may be its reward by now.
   */
  private goOn(): void {
    const { lastStepEntry: step, purpose } = this;
    const view = step?.view;
    if (purpose.isOnce || !view || GameGlobal.viewer.topViewId() !== view) return;
    const isOnTrail = purpose.follows && this.trail.get(view) === step;
    // The window has settled long ago, and what the hand shows may be refused by now.
    if (isOnTrail || UIUtil.isGuideIn(GameGlobal.viewer.getView(view))) this.pointAtPart(step, 1);
    if (isOnTrail) clock.after(POINTER_DELAY, this.leaveWaitingTask, this);
  }

  private takeStep(step: GuideStep): void {
    this.steps.shift();
    this.pointer.stop();
    this.lastStepEntry = step;
    if (!GameGlobal.viewer.getView(step.view)) return;
    if (step === TASK_STEP && GameGlobal.viewer.getView('BATTLE_UI')?.leadAround()) return;
    this.lastStepView = step.view;
    if (step.view === 'MAIN_BOTTOM_UI') this.pointAtTab(step);
    else if (isChosen(step)) this.onViewOpened(step.view);
    // Rewards go with a tap anywhere.
    else if (step.view !== 'GET_REWARDS') this.pointAtPart(step);
  }

  private pointAtTab({ item = '', x, y }: GuideStep): void {
    this.lastStepItem = item;
    const bar = GameGlobal.viewer.getView('MAIN_BOTTOM_UI');
    const button = bar?.find(item);
    if (!button) return;
    button.visible = true;
    clock.after(POINTER_DELAY, () => bar?.pointAtButton(button, true, x, y));
  }

  private pointAtPart(step: GuideStep, delay?: number): void {
    const { pointer } = this;
    const isLost = () => this.purpose.paysNow && misses > 0;
    let misses = 0;
    pointer.show(
      step,
      () => {
        this.noteTrail(step);
        return partToShow(step, this.purpose.paysNow) ?? (isLost() ? wayOut(step.view) : undefined);
      },
      part => {
        const { follows, isOnce } = this.purpose;
        if (follows) part.on('touchBegin', this.follow, this);
        if (!follows || isOnce) part.once('touchBegin', () => pointer.point(step, part, false));
        // A prize is taken on the way out.
        if (step.item === WAY_OUT && part.name !== WAY_OUT)
          part.once('touchBegin', () => clock.after(SETTLED, this.queueMainSteps, this));
      },
      times => {
        misses = times;
        // From the pages of the main screen, back to the task.
        if (times > 1 && this.purpose.paysNow && !isAboveTabs(step.view)) this.queueMainSteps();
      },
      delay,
    );
  }

  /** The same window may tell about other things further on. */
  private noteTrail(step: GuideStep): void {
    if (!this.purpose.follows) return;
    this.trail.delete(step.view);
    this.trail.set(step.view, step);
  }

  /** The tutorial had the only hand for a moment. */
  showAgain(): void {
    const { lastStepEntry: step } = this;
    if (step && step.view !== 'MAIN_BOTTOM_UI' && GameGlobal.viewer.getView(step.view))
      this.pointAtPart(step, 1);
  }

  /** Whatever opens next, the hand does not go there. */
  stopFollowing(): void {
    this.followsUntil = 0;
  }

  /** A tap that opens nothing may have shown what was not there yet when the hand came. */
  private follow(): void {
    this.followsUntil = clock.now + ANSWER;
    clock.after(POINTER_DELAY, this.goOn, this);
    // What has opened nothing was all there was to try.
    if (this.purpose.isOnce) clock.after(ANSWER, this.leaveWaitingTask, this);
  }
}

/** Out of a window in which nothing is left to do. */
const wayOut = (view: ViewId): DisplayNode | undefined =>
  isAboveTabs(view) ? GameGlobal.viewer.getView(view)?.find(WAY_OUT) : undefined;

/** Nobody has to be led to the tab that is chosen already. */
function isTabShown(anchor: string | undefined, window: ViewId | undefined): boolean {
  if (anchor === BATTLE_TAB && isBattleScreenShown()) return true;
  return TARGETS.some(target => target.window === window && `tabAnchor${target.tab}` === anchor);
}

/** Leads the player to any feature, and with a pointer from control to control. */
import { BaseCtrl } from '#core/base/BaseCtrl';
import type { BaseView } from '#core/base/BaseView';
import { BattleConst } from '#core/const/BattleConst';
import { JumpConst, type JumpType } from '#core/const/JumpConst';
import { MessageConst } from '#core/const/MessageConst';
import { SystemConst } from '#core/const/SystemConst';
import type { ViewId } from '#core/const/ViewConst';
import { battles, common, heroes } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { clock, type DisplayNode, TabBar } from '#engine';
import { type Barrier, isFree } from '../model/common/Barrier.ts';
import { isAboveTabs, TARGETS, Tab } from '../scene/tabs.ts';
import { barrierToTask } from './jump/barrierToTask.ts';
import { isBattleScreenShown } from './jump/battleScreenShown.ts';
import { findAction } from './jump/findAction.ts';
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
import type { Jump } from './jump/targetKinds.ts';

declare module '#core/GameSystem' {
  interface Controllers {
    [SystemConst.SYSTEM_ID.JUMP]: JumpCtrl;
  }
}

/** Milliseconds in which a window that has just come up settles. */
const POINTER_DELAY = 500;
/** Likewise, in which a window comes up that was asked for where the hand pointed. */
const ANSWER = 2000;
/** In place of a task: whatever makes the heroes stronger, or something new that is tried once. */
const STRENGTH = -1;
const TRIAL = -2;

export class JumpCtrl extends BaseCtrl {
  /** The steps to come. Each waits for its window. */
  private steps: GuideStep[] = [];
  /** The last step that was taken, and its window. */
  lastStepEntry: GuideStep | null = null;
  lastStepView: ViewId | '' = '';
  /** Name of the member of the bottom bar that the last step has led to, or that it passed over. */
  lastStepItem = '';

  /** The task of the main line to which the hand leads; it stays there until that is done. */
  goal = 0;
  /** Whether there is more to do where the hand leads without a task. */
  private goesOn: () => boolean = () => false;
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
    this.goal = TRIAL;
    this.followsUntil = clock.now + ANSWER;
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
    this.goal = STRENGTH;
    this.goesOn = goesOn;
  }

  /** The player does what he can pay right now. Whoever is led to something else finds what he lacks for it, too. */
  get seeksStrength(): boolean {
    return this.goal === STRENGTH;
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
    this.goal = 0;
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
    const step: GuideStep | undefined = view && { view: top as ViewId, item: 'closeBtn' };
    if (step && view?.find('closeBtn')) {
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
    if (step?.view !== view) return;
    if (step.item === 'closeBtn' || this.steps[0]?.item === 'closeBtn') {
      clock.after(1, this.queueMainSteps, this);
      return;
    }
    clock.after(POINTER_DELAY, this.leaveWaitingTask, this);
    const views = [...this.trail.keys()];
    const before = views.includes(view) ? views.slice(0, views.indexOf(view)) : views;
    const last = this.trail.get(before.findLast(id => GameGlobal.viewer.getView(id)) ?? view);
    if (last && last.view !== view && this.goal !== TRIAL) this.takeStep(last);
  }

  /** Such as after the last quick journey of a day: back to where the next task is chosen. */
  private leaveWaitingTask(): void {
    if (this.isGoalBarred) this.queueMainSteps();
  }

  private get isGoalBarred(): boolean {
    if (this.goal === TRIAL) return clock.now >= this.followsUntil && !UIUtil.isGuideIn(GameGlobal.stage);
    return this.seeksStrength ? !this.goesOn() : barrierToTask(this.goal) !== undefined;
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
      if (known && (this.goal === TRIAL || this.isGoalBarred || battles().barrierToWin(known.view)))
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
    const { lastStepEntry: step } = this;
    const view = step?.view;
    if (this.goal === TRIAL || !view || GameGlobal.viewer.topViewId() !== view) return;
    const isOnTrail = this.goal !== 0 && this.trail.get(view) === step;
    // The window has settled long ago, and what the hand shows may be refused by now.
    if (isOnTrail || UIUtil.isGuideIn(GameGlobal.viewer.getView(view))) this.pointAtPart(step, 1);
    if (isOnTrail) clock.after(POINTER_DELAY, this.leaveWaitingTask, this);
  }

  private takeStep(step: GuideStep): void {
    this.steps.shift();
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

  private pointAtPart(step: GuideStep, delay = POINTER_DELAY): void {
    const { view: id, item, x, y, onTipLayer } = step;
    const view = GameGlobal.viewer.getView(id);
    const point = (part: DisplayNode | undefined, show: boolean) => {
      UIUtil.guideA(view, part, show, x, y, onTipLayer);
      UIUtil.guideB(view, part, show, x, y, onTipLayer);
    };
    const pointAtIt = (isLate: boolean) => {
      if (!view?.stage || this.lastStepEntry !== step) return;
      // Such as a hero who is still on the way: nothing can be tapped.
      if (GameGlobal.viewer.isMasked) {
        clock.after(POINTER_DELAY, () => pointAtIt(isLate));
        return;
      }
      const [bar, index = 0] = pageOf(step) ?? [];
      const shown = view.findHandPart();
      const known = shown === undefined ? findAction(view, this.seeksStrength) : (shown ?? undefined);
      const found = bar ? bar.cellAt(index) : item ? partOf(view, item) : known;
      const part = found ?? (isLate && this.seeksStrength ? this.wayOut(id) : undefined);
      if (part) UIUtil.bringIntoSight(part);
      if (part || !isLate) point(part, true);
      // The server may have to tell first what there is.
      if (!part) clock.after(POINTER_DELAY, () => pointAtIt(true));
      if (!this.goal) {
        part?.once('touchBegin', () => point(part, false));
        return;
      }
      // The same window may tell about other things further on.
      this.trail.delete(id);
      this.trail.set(id, step);
      part?.on('touchBegin', this.follow, this);
      if (this.goal === TRIAL) part?.once('touchBegin', () => point(part, false));
    };
    clock.after(delay, () => pointAtIt(false));
  }

  /** Out of a window in which nothing is left to do; from the pages of the main screen, back to the task. */
  private wayOut(view: ViewId): DisplayNode | undefined {
    if (isAboveTabs(view)) return GameGlobal.viewer.getView(view)?.find('closeBtn');
    this.queueMainSteps();
    return undefined;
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
    if (this.goal === TRIAL) clock.after(ANSWER, this.leaveWaitingTask, this);
  }
}

/** The bar of pages that the step names, and the place of its page there. */
function pageOf({ view, item, param }: GuideStep): [bar: TabBar, index: number] | null {
  const bar = item && GameGlobal.viewer.getView(view)?.find(item);
  if (!(bar instanceof TabBar)) return null;
  const index = (bar as TabBar<{ type?: number }>).items.findIndex(({ type }) => type === param);
  return index < 0 ? null : [bar, index];
}

/** Nobody can choose the page that shows already. */
function isChosen(step: GuideStep): boolean {
  const [bar, index] = pageOf(step) ?? [];
  return bar !== undefined && bar.selectedIndex === index;
}

/** Windows may call a part by a name that its place in the skin does not tell. */
const partOf = (view: BaseView, name: string) =>
  view.find(name) ?? (view as unknown as Record<string, DisplayNode | undefined>)[name];

/** Nobody has to be led to the tab that is chosen already. */
function isTabShown(anchor: string | undefined, window: ViewId | undefined): boolean {
  if (anchor === BATTLE_TAB && isBattleScreenShown()) return true;
  return TARGETS.some(target => target.window === window && `tabAnchor${target.tab}` === anchor);
}

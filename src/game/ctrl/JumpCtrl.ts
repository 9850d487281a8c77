/** Leads the player to any feature, and with a hand from control to control. */
import { BaseCtrl } from '#core/base/BaseCtrl';
import { MessageConst } from '#core/const/MessageConst';
import { ViewConst, type ViewId } from '#core/const/ViewConst';
import { battles, common, heroes } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { JumpConst, type JumpType } from '#data/const/JumpConst';
import { SystemConst } from '#data/const/SystemConst';
import type { ShopId } from '#data/const/shops';
import { type Barrier, isFree, tellBarrier } from '../model/common/Barrier.ts';
import { TARGETS, Tab } from '../scene/tabs.ts';
import { isBattleScreenShown } from './jump/battleScreenShown.ts';
import {
  actionStep,
  buildGuideSteps,
  type GuideStep,
  isOnTab,
  lastStep,
  MAIN_STEPS,
} from './jump/guideSteps.ts';
import { Hand } from './jump/Hand.ts';
import { jumpTargets } from './jump/jumpTargets.ts';
import { leftAtPlaces } from './jump/leftAtPlaces.ts';
import { forLack, forStrength, forTask } from './jump/purposes.ts';
import type { Jump } from './jump/targetKinds.ts';

declare module '#core/GameSystem' {
  interface Controllers {
    [SystemConst.SYSTEM_ID.JUMP]: JumpCtrl;
  }
}

export class JumpCtrl extends BaseCtrl {
  /** It goes the ways that begin here. */
  readonly hand = new Hand();

  override init(): void {
    this.hand.listen();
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
  barrierTo(type: JumpType, shop?: ShopId): Barrier | undefined {
    const { barrier, features = [], tab } = jumpTargets[type];
    const gates = [...features, tab && TARGETS[Tab[tab]]?.feature];
    const closed = gates.find(gate => gate !== undefined && !common().isSystemOpen(gate));
    return closed === undefined ? barrier?.(shop) : common().barrierTo(closed);
  }

  /**
   * What speaks against leading the player there: also that the day gives nothing more there, or that he would only lose once
   * more. Whoever goes there by himself may try.
   */
  barrierToLead(type: JumpType, shop?: ShopId): Barrier | undefined {
    return (
      this.barrierTo(type, shop) ?? leftAtPlaces[type]?.() ?? battles().barrierToWin(jumpTargets[type].window)
    );
  }

  /** Likewise for whoever looks for an item: it has to be there today. */
  barrierToItem(item: number, type: JumpType, shop?: ShopId): Barrier | undefined {
    return this.barrierTo(type, shop) ?? jumpTargets[type].barrierToItem?.(item, shop);
  }

  /** Whether the player gets the item there for what he has. */
  leadsToItem(item: number, type: JumpType, shop?: ShopId): boolean {
    if (this.barrierToItem(item, type, shop) || this.barrierToLead(type, shop)) return false;
    return jumpTargets[type].gives?.(item, shop) ?? true;
  }

  /** Tells the player on demand why not. */
  canJumpToSystem(type: JumpType, tip = true, shop?: ShopId): boolean {
    return isFree(this.barrierTo(type, shop), tip);
  }

  /**
   * Whether the player has got there. Closes the window that the player comes from: the one that tells where items are
   * found, unless another is named.
   */
  jumpToSystem(type: JumpType, closeView?: ViewId | '', param?: Jump['param'], shop?: ShopId): boolean {
    if (!this.canJumpToSystem(type, true, shop)) return false;
    const { tab, go } = jumpTargets[type];
    const { viewer } = GameGlobal;
    viewer.show('MAIN_BOTTOM_UI');
    viewer.close(closeView || 'ITEM_FROM', true);
    if (tab) viewer.getView('MAIN_BOTTOM_UI')?.selectTab(Tab[tab]);
    go?.({ type, param, shop });
    return true;
  }

  /** To where an item is found: the window there shows just that, and knows how many of it are needed. */
  jumpToItem(item: number, needed: number, type: JumpType, shop?: ShopId): boolean {
    const { viewer } = GameGlobal;
    if (!isFree(this.barrierToItem(item, type, shop))) return false;
    // The windows that lie over the main screen make room.
    viewer.closeAll(ViewConst.ROLE.FEATURE);
    if (!this.jumpToSystem(type, '', undefined, shop)) return false;
    viewer.getView(jumpTargets[type].window)?.seek?.(item, needed);
    return true;
  }

  // ---- ways on which the hand leads

  /** As `jumpToSystem`, and the hand shows what there is to do; `parts` names it, window by window. */
  leadToSystem(type: JumpType, param?: Jump['param'], parts?: readonly string[]): boolean {
    const first = jumpTargets[type].first?.();
    if (first) return this.startGuidedJump(first);
    this.hand.begin([]);
    if (!this.jumpToSystem(type, '', param)) return false;
    const step = lastStep(type, parts);
    this.hand.begin([step]);
    // Others open with the server's answer.
    if (GameGlobal.viewer.getView(step.view)) this.onViewOpened(step.view);
    return true;
  }

  /** Likewise, and once something has been done there, back to the task that waits. */
  leadThereAndBack(type: JumpType, parts?: readonly string[]): boolean {
    if (!this.leadToSystem(type, undefined, parts)) return false;
    this.hand.tryOnce();
    return true;
  }

  /**
   * Shows the way to what the tabs of the main screen show, from `nextView`, at which the player looks, and goes the way
   * to all else. `param` is the page that the last window is to show. False when it is closed to the player.
   */
  startGuidedJump(type: JumpType, param?: number, nextView?: ViewId, parts?: readonly string[]): boolean {
    if (!isOnTab(type)) return this.leadToSystem(type, param, parts);
    if (!this.canJumpToSystem(type)) return false;
    const steps = buildGuideSteps(type, param, parts);
    this.hand.begin(steps);
    this.onViewOpened(steps[0]?.view, nextView);
    return true;
  }

  /** To the heroes, and there from step to step. */
  leadToGrowth(): boolean {
    return this.leadWhile(() => heroes().canGrow(), JumpConst.TYPE.HERO, ['nextStep']);
  }

  /** To where something makes stronger; the hand stays as long as that goes on, and then `leadsOn`, if that is possible. */
  leadWhile(
    goesOn: () => boolean,
    type: JumpType,
    parts?: readonly string[],
    leadsOn?: () => boolean,
  ): boolean {
    const isOpen = () => goesOn() && !this.barrierToLead(type);
    // Whoever comes from another tab is shown the way back first.
    const from = isBattleScreenShown() ? 'BATTLE_UI' : undefined;
    if (!isOpen() || !this.startGuidedJump(type, undefined, from, parts)) return false;
    this.stayWhile(isOpen, leadsOn);
    return true;
  }

  stayWhile(goesOn: () => boolean, leadsOn?: () => boolean): void {
    this.hand.way.purpose = forStrength(goesOn, leadsOn);
  }

  /** The hand stays at the task until that is done, or has to wait. */
  stayFor(task: number): void {
    this.hand.way.purpose = forTask(task);
  }

  /** Opens a window that needs no way, and shows what there is to do. */
  openAndPoint(view: ViewId): void {
    this.hand.begin([actionStep(view, [])]);
    GameGlobal.viewer.open(view);
  }

  /** Likewise, in a window where the player has just done something else. */
  pointAgain(view: ViewId): void {
    this.hand.begin([actionStep(view, [])]);
    this.onViewOpened(view);
  }

  /** To what the task lacks, and back to it with as much of that as there is to be had. */
  leadToLack(task: number, barrier: Barrier): void {
    tellBarrier(barrier);
    this.pointAgain('ITEM_FROM');
    this.hand.way.purpose = forLack(task);
  }

  /** Back to where the next task is chosen: at once, or behind the steps that still wait. */
  queueMainSteps(append = false): void {
    const { steps } = this.hand.way;
    if (append && steps.length > 0) {
      steps.push(...MAIN_STEPS);
      this.onViewOpened('MAIN_BOTTOM_UI');
    } else this.hand.leadToTasks();
  }

  /** A window has come, or has something new to do. */
  onViewOpened(view: ViewId | undefined, nextView?: ViewId): void {
    this.hand.onViewOpened(view, nextView);
  }

  /** Whoever was led to a page of the window goes on there. */
  onPageTurned(view: ViewId, page: number | undefined): void {
    const { item, param } = this.lastStepEntry() ?? {};
    if (item === 'pageBar' && param === page) tell(MessageConst.JUMP_GUIDE, view);
  }

  // ---- where the player is on his way

  /** The task of the main line to which the hand leads; 0 for none. */
  get goal(): number {
    return this.hand.way.purpose.task;
  }

  /** The player does what he can pay right now. Whoever is led to something else finds what he lacks for it, too. */
  get seeksStrength(): boolean {
    return this.hand.way.purpose.paysNow;
  }

  lastStepEntry(): GuideStep | null {
    return this.hand.way.taken;
  }

  lastStepView(): ViewId | '' {
    return this.hand.way.takenIn;
  }

  /** Name of the member of the bottom bar to which the last step has led, or that it passed over. */
  lastStepItem(): string {
    return this.hand.way.tabItem;
  }

  resetLastStepItem(): void {
    this.hand.way.tabItem = '';
  }

  // ---- for windows that lead on by themselves: the task of the main line for which they do, and how far it is; 0 for none

  private jumpSource = 0;
  private jumpStep = 0;

  getJumpSource(): number {
    return this.jumpSource;
  }

  setJumpSource(task: number): void {
    this.jumpSource = task;
  }

  getJumpStep(): number {
    return this.jumpStep;
  }

  setJumpStep(step: number): void {
    this.jumpStep = step;
  }
}

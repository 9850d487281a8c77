/** Leads the player to any feature, and with a pointer from control to control. */
import { BaseCtrl } from '#core/base/BaseCtrl';
import type { JumpType } from '#core/const/JumpConst';
import { MessageConst } from '#core/const/MessageConst';
import { SystemConst } from '#core/const/SystemConst';
import type { ViewId } from '#core/const/ViewConst';
import { common } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { clock, TabBar } from '#engine';
import { TARGETS, Tab } from '../view/main/tabs.ts';
import { BATTLE_TAB, buildGuideSteps, type GuideStep, MAIN_STEPS } from './jump/guideSteps.ts';
import { jumpTargets } from './jump/jumpTargets.ts';
import type { Jump } from './jump/targetKinds.ts';

declare module '#core/GameSystem' {
  interface Controllers {
    [SystemConst.SYSTEM_ID.JUMP]: JumpCtrl;
  }
}

/** Milliseconds in which a window that has just come up settles. */
const POINTER_DELAY = 500;

/** While one of them is open, the battle screen lies hidden. */
const OTHER_PAGES = ['HREO_WIN', 'BUILD_VIEW', 'PACKAGE_WIEW', 'UNION_WIN', 'CARBON_WIN'] as const;

export class JumpCtrl extends BaseCtrl {
  /** The steps to come. Each waits for its window. */
  private steps: GuideStep[] = [];
  /** The last step that was taken, and its window. */
  lastStepEntry: GuideStep | null = null;
  lastStepView: ViewId | '' = '';
  /** Name of the member of the bottom bar that the last step has led to, or that it passed over. */
  lastStepItem = '';

  /** The task whose windows lead the player on, one of `JumpConst.GUIDE_TASK`, and how far the way is gone. */
  private source = 0;
  private step = 0;

  override init(): void {
    const { messager } = GameGlobal;
    messager.addListener(MessageConst.JUMP_GUIDE, this.onViewOpened, this);
    messager.addListener(MessageConst.JUMP_TASK_FINISH, this.queueMainSteps, this);
  }

  getJumpSource(): number {
    return this.source;
  }

  setJumpSource(source: number): void {
    this.source = source;
  }

  getJumpStep(): number {
    return this.step;
  }

  setJumpStep(step: number): void {
    this.step = step;
  }

  // ---- jumps

  /** `id` is a row of the jump table. An unknown one leads nowhere. */
  jumpById(id: number | string, closeView?: ViewId | '', param?: Jump['param']): boolean {
    const row = ConfigUtil.getRow('JUMP', id);
    return row ? this.jumpToSystem(row.type, closeView, param) : false;
  }

  canJumpById(id: number | string): boolean {
    const row = ConfigUtil.getRow('JUMP', id);
    return row ? this.canJumpToSystem(row.type, false) : true;
  }

  /** Tells the player on demand why not. */
  canJumpToSystem(type: JumpType, tip = true, shop?: number): boolean {
    const { features = [], silentFeature, allows } = jumpTargets[type];

    if (silentFeature !== undefined && !common().isSystemOpen(silentFeature)) return false;
    const needed = typeof features === 'function' ? features(shop) : features;
    return needed.every(feature => common().isSystemOpen(feature, tip)) && (allows?.(tip) ?? true);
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
    return go?.({ type, param, shop }) !== false;
  }

  // ---- guided steps

  /** `param` is the page that the last window is to show; `nextView` is the window that the player looks at. */
  startGuidedJump(type: JumpType, param?: number, nextView?: ViewId): void {
    this.steps = buildGuideSteps(type, param);
    this.lastStepEntry = null;
    this.lastStepView = '';
    this.lastStepItem = '';
    this.onViewOpened(this.steps[0]?.view ?? 'MAIN_BOTTOM_UI', nextView);
  }

  /** Back to the battle screen and to the task there; after the steps that are left, or in their place. */
  queueMainSteps(append = false): void {
    this.steps = [...(append ? this.steps : []), ...MAIN_STEPS];
    const top = GameGlobal.viewer.topViewId();
    if (top === 'BUILD_MAIN_VIEW' || top === 'BUILD_MAIN_MINE') {
      this.steps.unshift({ view: top, item: 'closeBtn' });
      this.onViewOpened(top);
    } else this.onViewOpened('MAIN_BOTTOM_UI');
  }

  resetLastStepItem(): void {
    this.lastStepItem = '';
  }

  /** Takes the first step if it has waited for this window. */
  onViewOpened(view: ViewId | undefined, nextView?: ViewId): void {
    const [step] = this.steps;
    if (!step) return;
    if (step.view === 'MAIN_BOTTOM_UI' && isTabShown(step.item, nextView)) {
      this.steps.shift();
      this.lastStepItem = step.item;
      this.onViewOpened(nextView);
      return;
    }
    if (view === step.view) this.takeStep(step);
  }

  private takeStep(step: GuideStep): void {
    this.steps.shift();
    this.lastStepEntry = step;
    if (!GameGlobal.viewer.getView(step.view)) return;
    this.lastStepView = step.view;
    if (step.view === 'MAIN_BOTTOM_UI') this.pointAtTab(step);
    else if (isChosen(step)) this.onViewOpened(step.view);
    else pointAtPart(step);
  }

  private pointAtTab({ item, x, y }: GuideStep): void {
    this.lastStepItem = item;
    const bar = GameGlobal.viewer.getView('MAIN_BOTTOM_UI');
    const button = bar?.find(item);
    if (!button) return;
    button.visible = true;
    clock.after(POINTER_DELAY, () => bar?.pointAtButton(button, true, x, y));
  }
}

/** The bar of pages that the step names, and the place of its page there. */
function pageOf({ view, item, param }: GuideStep): [bar: TabBar, index: number] | null {
  const bar = GameGlobal.viewer.getView(view)?.find(item);
  if (!(bar instanceof TabBar)) return null;
  const index = (bar as TabBar<{ type?: number }>).items.findIndex(({ type }) => type === param);
  return index < 0 ? null : [bar, index];
}

/** Nobody can choose the page that shows already. */
function isChosen(step: GuideStep): boolean {
  const [bar, index] = pageOf(step) ?? [];
  return bar !== undefined && bar.selectedIndex === index;
}

function pointAtPart(step: GuideStep): void {
  const { view: id, item, x, y, onTipLayer } = step;
  const view = GameGlobal.viewer.getView(id);
  clock.after(POINTER_DELAY, () => {
    const [bar, index = 0] = pageOf(step) ?? [];
    const part = bar ? bar.cellAt(index) : view?.find(item);
    UIUtil.guideA(view, part, true, x, y, onTipLayer);
    UIUtil.guideB(view, part, true, x, y, onTipLayer);
  });
}

/** Nobody has to be led to the tab that is chosen already. */
function isTabShown(anchor: string, window: ViewId | undefined): boolean {
  if (anchor === BATTLE_TAB && isBattleScreenShown()) return true;
  return TARGETS.some(target => target.window === window && `tabAnchor${target.tab}` === anchor);
}

function isBattleScreenShown(): boolean {
  const { viewer } = GameGlobal;
  return !viewer.isHidden('BATTLE_UI') && !OTHER_PAGES.some(id => viewer.getView(id));
}

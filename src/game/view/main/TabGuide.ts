/** The hand on the bottom bar: it leads players to the tab with which their task begins, and new ones back to the battle. */
import { JumpConst } from '#core/const/JumpConst';
import { MessageConst } from '#core/const/MessageConst';
import type { ViewId } from '#core/const/ViewConst';
import { activities, carbon, jumpCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import type { DisplayNode, Group } from '#engine';
import { Tab, type TabNumber } from './tabs.ts';

const { GUIDE_TASK } = JumpConst;
const { HERO, BAG, ABODE, EXPERIENCE } = Tab;

/** Guided tasks to the tabs with which they begin; the hand points at the first. */
const TASK_TABS: Partial<Record<number, readonly TabNumber[]>> = {
  [GUIDE_TASK.EQUIP_STRENG]: [HERO],
  [GUIDE_TASK.USE_SKILLBOOL]: [BAG, EXPERIENCE],
  [GUIDE_TASK.WORKSHOP_TEN]: [ABODE],
  [GUIDE_TASK.HIRE_ONE]: [ABODE],
  [GUIDE_TASK.ICON_ONCE]: [ABODE],
  [GUIDE_TASK.BOAT_USEITEM]: [ABODE],
  [GUIDE_TASK.WORLD_TWO]: [ABODE],
  [GUIDE_TASK.PASS_TOWER]: [EXPERIENCE],
  [GUIDE_TASK.PASS_COIN]: [EXPERIENCE],
  [GUIDE_TASK.PASS_ONE]: [EXPERIENCE],
  [GUIDE_TASK.RELIC_ONCE]: [EXPERIENCE],
  [GUIDE_TASK.BOAT_ONCE]: [EXPERIENCE],
  [GUIDE_TASK.CHALLENGE_AMP]: [EXPERIENCE],
  [GUIDE_TASK.CHALLENGE_ARENA]: [EXPERIENCE],
  [GUIDE_TASK.GOLD_CHALLENGE_ONCE]: [EXPERIENCE],
};
/** Ends where it began: at the battle screen, with the task's reward. */
const RETURNING_TASK = GUIDE_TASK.HIRE_ONE;
/** Begins at the chat button. */
const CHAT_TASK = GUIDE_TASK.WORLD_CHAT;

/** The windows of such a task lead the player on, each by its own hand. */
export const isGuidedTask = (task: number): boolean => task === CHAT_TASK || TASK_TABS[task] !== undefined;

const anchorOf = (tab: TabNumber) => `tabAnchor${tab}`;

export class TabGuide {
  private readonly bar: Group;

  constructor(bar: Group) {
    this.bar = bar;
  }

  /** A task whose tab was chosen goes on; any other way ends it. */
  moveTaskOn(tab: TabNumber): void {
    const { viewer } = GameGlobal;

    const [task, step] = [jumpCtrl().getJumpSource(), jumpCtrl().getJumpStep()];
    if (tab === Tab.BATTLE && task === RETURNING_TASK && step === 4) {
      jumpCtrl().setJumpStep(5);
      viewer.getView('BATTLE_UI')?.pointAtTaskButton();
    } else if (step === 1 && TASK_TABS[task]?.includes(tab)) jumpCtrl().setJumpStep(2);
    else {
      jumpCtrl().setJumpSource(0);
      jumpCtrl().setJumpStep(0);
    }
  }

  /** A tab has shown its window. The first tasks wait at the battle screen. */
  leadOn(tab: TabNumber, window: ViewId): void {
    const { messager, viewer } = GameGlobal;
    const isFirstStage = carbon().getCurrentStageId() <= 1;
    this.showTabPointer(Tab.BATTLE, tab !== Tab.BATTLE && isFirstStage);
    if (tab === Tab.BATTLE) {
      // Whatever the player has done elsewhere, the next aim is shown again.
      viewer.getView('BATTLE_UI')?.refreshTaskButton();
      messager.dispatch(MessageConst.JUMP_GUIDE, 'BATTLE_UI');
    } else if (isFirstStage) return;
    if (!activities().isFirstMainTaskPending()) return;

    if (!jumpCtrl().lastStepItem) {
      if (tab !== Tab.BATTLE) jumpCtrl().queueMainSteps();
    } else if (jumpCtrl().lastStepItem !== anchorOf(tab)) viewer.getView('BATTLE_UI')?.guideMainTask(window);
  }

  /** Where the task begins that the player has just chosen. */
  pointAtTask(): void {
    const { viewer } = GameGlobal;

    const task = jumpCtrl().getJumpSource();
    const tab = TASK_TABS[task]?.[0];
    this.showTabPointer(Tab.BATTLE, false);
    if (jumpCtrl().getJumpStep() !== 1 || (tab === undefined && task !== CHAT_TASK)) return;
    viewer.getView('BATTLE_UI')?.hideTaskHint();
    if (tab === undefined) viewer.getView('CHAT_BUTTON_VIEW')?.pointAtButton();
    else this.showTabPointer(tab, true);
  }

  showTabPointer(tab: TabNumber, show: boolean): void {
    this.point(this.bar.find(anchorOf(tab)), show);
  }

  point(target: DisplayNode | undefined, show: boolean, x?: number, y?: number): void {
    UIUtil.guideA(this.bar, target, show, x, y);
    UIUtil.guideB(this.bar, target, show, x, y);
  }
}

/** The hand on the bottom bar: it leads players to the tab with which their task begins, and new ones back to the battle. */
import { MessageConst } from '#core/const/MessageConst';
import type { ViewId } from '#core/const/ViewConst';
import { activities, battles, carbon, jumpCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import type { DisplayNode, Group } from '#engine';
import { Tab, type TabNumber } from '#game/scene/tabs';
import { isAtEarnings, leadToSpend } from '../battle/waysOn/leadToStrength.ts';

const anchorOf = (tab: TabNumber) => `tabAnchor${tab}`;

export class TabGuide {
  private readonly bar: Group;
  private hasSuggested = false;
  /** A second ago. A hand that comes back with the player shows itself within that time. */
  private wasFree: boolean | undefined = false;

  constructor(bar: Group) {
    this.bar = bar;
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

    if (!jumpCtrl().lastStepItem()) {
      if (tab !== Tab.BATTLE) jumpCtrl().queueMainSteps();
    } else if (jumpCtrl().lastStepItem() !== anchorOf(tab))
      viewer.getView('BATTLE_UI')?.guideMainTask(window);
  }

  /**
   * Of all that waits for the player, growing helps him most. So whoever looks around is led to the heroes' tab, once for each purse
   * that pays for many steps, or that the heroes have filled meanwhile. Behind the main line, players know the way.
   */
  suggestGrowth(canGrowMuch: boolean): void {
    const isRich = canGrowMuch || battles().hasEarnedMuch();
    if (!isRich) this.hasSuggested = false;
    // The earnings are known a moment after the main screen has come.
    const isDue = isRich && !this.hasSuggested && battles().idleInfo !== null && !jumpCtrl().goal;
    const { wasFree } = this;
    this.wasFree =
      isDue &&
      !UIUtil.isGuideIn(GameGlobal.stage) &&
      (isAtEarnings() || GameGlobal.viewer.getView('BATTLE_UI')?.isQuiet());
    if (wasFree && this.wasFree && !activities().isFirstMainTaskPending() && !activities().isMainLineOver())
      this.hasSuggested = leadToSpend();
  }

  showTabPointer(tab: TabNumber, show: boolean): void {
    this.point(this.bar.find(anchorOf(tab)), show);
  }

  point(target: DisplayNode | undefined, show: boolean, x?: number, y?: number): void {
    UIUtil.pointAt(this.bar, target, show, { x, y });
  }
}

/** Windows that open by themselves wait until nobody is disturbed by them. */
import type { ViewId } from '#core/const/ViewConst';
import { activities } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import type { BattleUI } from '../BattleUI.ts';

export const popups = {
  queuePopup(this: BattleUI, open: () => void): void {
    if (!activities().mayPopUp) return;
    this.popupQueue.push(open);
    this.runNextPopup();
  },

  /** The rewards that were taken there may end a task. */
  onPopupClosed(this: BattleUI, window: ViewId): void {
    if (window === 'TASK_AWARD_WIN') this.refreshTaskButton();
    this.runNextPopup();
  },

  /** One at a time, while the heroes are on their way and the player looks at nothing else. */
  runNextPopup(this: BattleUI): void {
    const isQuiet = !this.battleData || this.battleData.isIdleFight;
    const isFree = GameGlobal.viewer.topViewId() === 'BATTLE_UI' && isQuiet;
    if (isFree && !GameGlobal.settings.restricted) this.popupQueue.shift()?.();
  },
};

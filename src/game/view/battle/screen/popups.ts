/**
 * Windows that may wait come through here (`AUTO_POPUP_FUNC`): festivals, the level fund, what the heroes have earned. They
 * open one after the other, while the heroes are on their way and the player looks at nothing else.
 */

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
    if (window !== 'TASK_AWARD_WIN') return;
    this.refreshTaskButton();
    this.runNextPopup();
  },

  /** Tells whether one has opened. */
  runNextPopup(this: BattleUI): boolean {
    if (GameGlobal.settings.restricted || (this.stage && !this.isQuiet())) return false;
    const open = this.popupQueue.shift();
    open?.();
    return open !== undefined;
  },

  /** The heroes are on their way, and the player looks at nothing else. What opens while windows make room would go with them. */
  isQuiet(this: BattleUI): boolean {
    const { battleData: battle } = this;
    const { viewer } = GameGlobal;
    return !viewer.isClearing && viewer.topViewId() === 'BATTLE_UI' && (!battle || battle.isIdleFight);
  },
};

/**
 * All windows that open by themselves come through here (`AUTO_POPUP_FUNC`): the sign-in, offers, stories, news of features.
 * They open one after the other, when nobody is disturbed by them.
 */

import type { ViewId } from '#core/const/ViewConst';
import { activities, battleCtrl, chargeCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { MINUTE } from '#data/const/time';
import { clock } from '#engine';
import type { Occasion } from '#game/model/activity/SelfOpening';
import { runningSeries } from '#game/model/common/Series';
import type { BattleUI } from '../BattleUI.ts';

const AFTER_DEFEAT = 5 * MINUTE;

export interface Popup {
  readonly open: () => void;
  readonly occasion: Occasion;
  /** Others that have opened while it waits. */
  before: number;
}

export const popups = {
  queuePopup(this: BattleUI, open: () => void, occasion: Occasion): void {
    if (!activities().mayPopUp) return;
    this.popupQueue.push({ open, occasion, before: 0 });
    this.runNextPopup();
  },

  /** The rewards that were taken there may end a task. */
  onPopupClosed(this: BattleUI, window: ViewId): void {
    if (window === 'TASK_AWARD_WIN') this.refreshTaskButton();
    this.calmSince = 0;
    this.runNextPopup();
  },

  runNextPopup(this: BattleUI): void {
    if (!this.isQuiet()) this.calmSince = 0;
    else this.calmSince ||= clock.now;
    if (this.popupQueue.length === 0 || GameGlobal.settings.restricted || !this.calmSince) return;
    const { selfOpening } = activities();
    const whenFor = ({ before, occasion }: Popup) =>
      selfOpening.whenFor(occasion, clock.now - this.calmSince, before);
    this.popupQueue = this.popupQueue.filter(popup => whenFor(popup) !== 'never');
    const due = this.popupQueue.filter(popup => whenFor(popup) === 'now');
    const next = due.find(({ occasion }) => occasion === 'news') ?? due[0];
    if (!next) return;
    this.popupQueue = this.popupQueue.filter(popup => popup !== next);
    next.open();
    // Some find that there is nothing left to show.
    if (GameGlobal.viewer.topViewId() === 'BATTLE_UI') return;
    selfOpening.note(next.occasion);
    for (const popup of this.popupQueue) popup.before++;
  },

  /**
   * The heroes are on their way and fight no series, the player looks at nothing else, and nothing is under way: no battle,
   * payment or draw, and no tap, which would miss what it was meant for. Nor has he just lost: any offer would read as the
   * answer.
   */
  isQuiet(this: BattleUI): boolean {
    const { stage, tips, viewer } = GameGlobal;
    const isWalking = this.battleModel.isIdleBattle && (!this.battleData || this.battleData.isIdleFight);
    const isBusy = battleCtrl().awaitsBattle || chargeCtrl().isPaying || tips.holdsGains || viewer.isClearing;
    const hasLost = clock.now - this.battleModel.lostAt < AFTER_DEFEAT;
    return (
      isWalking &&
      !isBusy &&
      !hasLost &&
      !runningSeries() &&
      !stage.touches.isPressed &&
      viewer.topViewId() === 'BATTLE_UI'
    );
  },
};

/**
 * Decides which windows may open by themselves, and when. Whatever they show has a button as well, so that nobody misses
 * anything that doesn't open.
 */

import { ViewConst } from '#core/const/ViewConst';
import { battles, login } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { LocalDataUtil } from '#core/utils/LocalDataUtil';
import { Util } from '#core/utils/Util';
import { SECOND } from '#data/const/time';

const { MINIGAME } = ViewConst.ROLE;

/**
 * Why a window opens: it tells what the player has just reached; it reminds him of what waits; or it has something to sell.
 */
export type Occasion = 'news' | 'reminder' | 'offer';

/** Whoever comes in, or ends a series of fights, closes so many windows, and then the game is his. */
const IN_A_ROW = 2;
/** Neither further news nor an offer follows another window at once: it would be in the way of whatever the player is about to do. */
const CALM = 10 * SECOND;

export class SelfOpening {
  private day = 0;
  /** On that day, in this run of the game. */
  private opened = 0;

  /** `calm` are the milliseconds since the player has looked at anything else, `before` the windows that have gone first meanwhile. */
  whenFor(occasion: Occasion, calm: number, before: number): 'later' | 'never' | 'now' {
    if (occasion === 'news') return before < IN_A_ROW || calm >= CALM ? 'now' : 'later';
    if (occasion === 'reminder') return this.countToday() < IN_A_ROW ? 'now' : 'never';
    if (LocalDataUtil.getRoleValue('OFFER_OF_DAY', 0) === Util.todayStart()) return 'never';
    // The hand nearly always rests on the road. Whoever follows it is never calm for so long.
    return calm >= CALM && !GameGlobal.viewer.getView('GUIDE_UTIL_UI')?.visible ? 'now' : 'later';
  }

  /** Calls of others end within a minute, so they may come wherever the player looks on, but not where his finger is at work. */
  get mayCall(): boolean {
    const { stage, viewer } = GameGlobal;
    const plays =
      viewer.listViews().some(({ isHandsOn }) => isHandsOn) || viewer.listViews(MINIGAME).length > 0;
    return battles().isIdleBattle && !plays && !stage.touches.isPressed;
  }

  note(occasion: Occasion): void {
    this.opened = this.countToday() + 1;
    if (occasion === 'offer') LocalDataUtil.setRoleValue('OFFER_OF_DAY', this.day);
  }

  /** It begins anew each day. The notices that came before the game are one of them. */
  private countToday(): number {
    const today = Util.todayStart();
    if (this.day !== today) this.opened = this.day ? 0 : Number(login().hasShownNotices);
    this.day = today;
    return this.opened;
  }
}

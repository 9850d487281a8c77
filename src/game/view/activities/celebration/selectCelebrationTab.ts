/** Chooses one of `ActivityConst.CELEBRATION_TAB` in the celebration's window, if that is open. */
import { GameGlobal } from '#core/GameGlobal';

export const selectCelebrationTab = (kind: number): void =>
  GameGlobal.viewer.getView('CELEBRATION_MAIN_VIEW')?.selectTab(kind);

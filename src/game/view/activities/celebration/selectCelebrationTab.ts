import { GameGlobal } from '#core/GameGlobal';

/** One of `ActivityConst.CELEBRATION_TAB`, in the window if it is open. */
export const selectCelebrationTab = (kind: number): void =>
  GameGlobal.viewer.getView('CELEBRATION_MAIN_VIEW')?.selectTab(kind);

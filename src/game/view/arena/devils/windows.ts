/** The devils' coming. */
import type { ViewsOf, WindowClasses } from '#core/GameViewer';
import { DevilComesActView } from './DevilComesActView.ts';
import { DevilComesChooseAletrUI } from './DevilComesChooseAletrUI.ts';
import { DevilComesFirstUI } from './DevilComesFirstUI.ts';
import { DevilComesLogView } from './DevilComesLogView.ts';
import { DevilComesMainView } from './DevilComesMainView.ts';
import { DevilComesRankUI } from './DevilComesRankUI.ts';
import { DevilComesRewardUI } from './DevilComesRewardUI.ts';
import { DevilComesTaskUI } from './DevilComesTaskUI.ts';

/**
 * The keys are the names by which the viewer opens these windows; setUpDevilButtons uses four of
 * them. With satisfies the classes are checked while the exact keys and types are kept, and the
 * declaration below builds on those.
 */
export const windows = {
  DEVIL_COMES_ACT_VIEW: DevilComesActView,
  DEVIL_COMES_CHOOSE_ALETR: DevilComesChooseAletrUI,
  DEVIL_COMES_FIRST: DevilComesFirstUI,
  DEVIL_COMES_LOGUI: DevilComesLogView,
  DEVIL_COMES_MAIN: DevilComesMainView,
  DEVIL_COMES_RANKUI: DevilComesRankUI,
  DEVIL_COMES_REWARDUI: DevilComesRewardUI,
  DEVIL_COMES_TASKUI: DevilComesTaskUI,
} satisfies WindowClasses;

/**
 * Adds these windows to the viewer's own types, so that their names are known to the compiler. It
 * has no effect at run time.
 */
declare module '#core/GameViewer' {
  interface Views extends ViewsOf<typeof windows> {}
}

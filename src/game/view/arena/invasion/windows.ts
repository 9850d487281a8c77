/** The invasion from other worlds, and the player's own plane. */
import type { ViewsOf, WindowClasses } from '#core/GameViewer';
import { AlienInvasionActView } from './AlienInvasionActView.ts';
import { AlienInvasionEntranceView } from './AlienInvasionEntranceView.ts';
import { AlienInvasionLogView } from './AlienInvasionLogView.ts';
import { AlienInvasionMain } from './AlienInvasionMain.ts';
import { AlienInvasionRankView } from './AlienInvasionRankView.ts';
import { AlienInvasionRewardView } from './AlienInvasionRewardView.ts';
import { AlienInvasionTaskView } from './AlienInvasionTaskView.ts';
import { AlienInvasionTopShowView } from './AlienInvasionTopShowView.ts';
import { InvadeLogView } from './InvadeLogView.ts';
import { PlanesDayRewardView } from './PlanesDayRewardView.ts';
import { PlanesInvasionMapView } from './PlanesInvasionMapView.ts';
import { PlanesView } from './PlanesView.ts';
import { SevereWoundView } from './SevereWoundView.ts';

/**
 * Maps the view ids of the invasion to their classes, so that other code can open a window by its
 * id without importing it. Using satisfies checks each entry against WindowClasses but keeps the
 * exact keys and classes in the type, which the declaration below builds on.
 */
export const windows = {
  ALIEN_INVASION_ACT_VIEW: AlienInvasionActView,
  ALIEN_INVASION_ENT_VIEW: AlienInvasionEntranceView,
  ALIEN_INVASION_LOG_VIEW: AlienInvasionLogView,
  ALIEN_INVASION_MAIN_VIEW: AlienInvasionMain,
  ALIEN_INVASION_TOP_VIEW: AlienInvasionTopShowView,
  ALIEN_RANK_VIEW: AlienInvasionRankView,
  ALIEN_REWARD_VIEW: AlienInvasionRewardView,
  ALIEN_TASK_VIEW: AlienInvasionTaskView,
  INVADE_LOG_VIEW: InvadeLogView,
  PLANES_DAY_REWARD_VIEW: PlanesDayRewardView,
  PLANES_INVASION_MAP_VIEW: PlanesInvasionMapView,
  PLANES_VIEW: PlanesView,
  SEVERE_WOUND_VIEW: SevereWoundView,
} satisfies WindowClasses;

/**
 * Merges these ids into the Views interface of the viewer. It exists for the type checker alone
 * and does nothing at run time. An entry added to the object above is known here too, with no
 * second list to keep.
 */
declare module '#core/GameViewer' {
  interface Views extends ViewsOf<typeof windows> {}
}

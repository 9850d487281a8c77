/** The palace of silence. */
import type { ViewsOf, WindowClasses } from '#core/GameViewer';
import { DevilPalaceEnterUI } from './DevilPalaceEnterUI.ts';
import { DevilPalaceRankView } from './DevilPalaceRankView.ts';
import { DevilPalaceRankView2 } from './DevilPalaceRankView2.ts';
import { DevilPalaceRebornView } from './DevilPalaceRebornView.ts';
import { DevilPalaceRewardView } from './DevilPalaceRewardView.ts';
import { DevilPalaceUI } from './DevilPalaceUI.ts';
import { DevilScoreRewardView } from './DevilScoreRewardView.ts';
import { MapOutTipView } from './MapOutTipView.ts';

/**
 * Ties the names under which windows are opened to the classes that draw them. The check with
 * satisfies keeps the exact keys and classes in the type, and the declaration below takes its
 * entries from that type.
 */
export const windows = {
  DEVIL_PALACE_ENTER_UI: DevilPalaceEnterUI,
  DEVIL_PALACE_RANK_VIEW: DevilPalaceRankView,
  DEVIL_PALACE_RANK_VIEW2: DevilPalaceRankView2,
  DEVIL_PALACE_REBORN_VIEW: DevilPalaceRebornView,
  DEVIL_PALACE_REWARD_VIEW: DevilPalaceRewardView,
  DEVIL_PALACE_UI: DevilPalaceUI,
  DEVIL_SCORE_REWAED_VIEW: DevilScoreRewardView,
  MAP_OUT_TIP_VIEW: MapOutTipView,
} satisfies WindowClasses;

/**
 * Merges the names above into the viewer's own interface, so a window added to the object needs no
 * second entry here.
 */
declare module '#core/GameViewer' {
  interface Views extends ViewsOf<typeof windows> {}
}

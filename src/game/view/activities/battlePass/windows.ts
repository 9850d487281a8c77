/** The battle passes and their tasks. */
import type { ViewsOf, WindowClasses } from '#core/GameViewer';
import { DailyTaskUI } from './DailyTaskUI.ts';
import { GodTrialMainView } from './GodTrialMainView.ts';
import { GodTrialView } from './GodTrialView.ts';
import { ZhanLingBuyLvView } from './ZhanLingBuyLvView.ts';
import { ZhanLingUpgradeView } from './ZhanLingUpgradeView.ts';

/**
 * Ties the ids of the windows to their classes. satisfies checks the map but keeps its exact type,
 * from which ViewsOf derives the entries below.
 */
export const windows = {
  DAILY_TASK_UI: DailyTaskUI,
  GOD_TRIAL_MAIN_VIEW: GodTrialMainView,
  GOD_TRIAL_VIEW: GodTrialView,
  ZHANLING_BUYLV_VIEW: ZhanLingBuyLvView,
  ZHANLING_UPGRADE_VIEW: ZhanLingUpgradeView,
} satisfies WindowClasses;

/**
 * Declaration merging adds these ids to Views, so a new window needs only its line in the map.
 */
declare module '#core/GameViewer' {
  interface Views extends ViewsOf<typeof windows> {}
}

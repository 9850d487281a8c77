/** The universe: its hub, its maps, and the way that leads there. */
import type { ViewsOf, WindowClasses } from '#core/GameViewer';
import { UniverseOpenView } from './ascent/UniverseOpenView.ts';
import { UniverseReplayView } from './ascent/UniverseReplayView.ts';
import { UniverseResetView } from './ascent/UniverseResetView.ts';
import { UniverseSelectAttrView } from './ascent/UniverseSelectAttrView.ts';
import { UniverseTrialSelectView } from './ascent/UniverseTrialSelectView.ts';
import { UniverseTrialView } from './ascent/UniverseTrialView.ts';
import { AreanOffcialItemInfoView } from './chores/AreanOffcialItemInfoView.ts';
import { UniverseDanView } from './chores/UniverseDanView.ts';
import { UniverseJobOperateView } from './chores/UniverseJobOperateView.ts';
import { UniverseJobView } from './chores/UniverseJobView.ts';
import { UniverseLogView } from './chores/UniverseLogView.ts';
import { UniverseShopView } from './chores/UniverseShopView.ts';
import { UniverseTaskView } from './chores/UniverseTaskView.ts';
import { UniverseTurnRewardView } from './chores/UniverseTurnRewardView.ts';
import { UniverseTurnView } from './chores/UniverseTurnView.ts';
import { FindHelpView } from './help/FindHelpView.ts';
import { TrailHelpSureAlertView } from './help/TrailHelpSureAlertView.ts';
import { TrialBeHelpView } from './help/TrialBeHelpView.ts';
import { TrialFindInfoView } from './help/TrialFindInfoView.ts';
import { TrialHelpView } from './help/TrialHelpView.ts';
import { UniverseEnterView } from './UniverseEnterView.ts';
import { UniverseMainWin } from './UniverseMainWin.ts';
import { UniverseOperateView } from './UniverseOperateView.ts';
import { UniverseWin } from './UniverseWin.ts';

/**
 * Ties each view id to the class that is built for it. The ids are the strings with which other
 * code names a window, as openMap.ts does with UNIVERSE_WIN, so a renamed key has to be renamed
 * there too. The check with satisfies tests the table against WindowClasses but keeps its exact
 * keys and classes; a plain type annotation would widen them, and the declaration below would lose
 * what it reads from typeof windows.
 */
export const windows = {
  ARENA_OFFCIAL_ITEM_INFO_VIEW: AreanOffcialItemInfoView,
  FIND_HELP_VIEW: FindHelpView,
  TRIAL_BEHELP_VIEW: TrialBeHelpView,
  TRIAL_FINDINFO_VIEW: TrialFindInfoView,
  TRIAL_HELPSURE_ALERT: TrailHelpSureAlertView,
  TRIAL_HELP_VIEW: TrialHelpView,
  UNIVERSE_DAN_VIEW: UniverseDanView,
  UNIVERSE_ENTER_VIEW: UniverseEnterView,
  UNIVERSE_JOB_OPERATE_VIEW: UniverseJobOperateView,
  UNIVERSE_JOB_VIEW: UniverseJobView,
  UNIVERSE_LOG_VIEW: UniverseLogView,
  UNIVERSE_MAIN_WIN: UniverseMainWin,
  UNIVERSE_OPERATE_VIEW: UniverseOperateView,
  UNIVERSE_OPEN_VIEW: UniverseOpenView,
  UNIVERSE_REPLAY_VIEW: UniverseReplayView,
  UNIVERSE_RESET_VIEW: UniverseResetView,
  UNIVERSE_SELECT_ATTR_VIEW: UniverseSelectAttrView,
  UNIVERSE_SHOP_VIEW: UniverseShopView,
  UNIVERSE_TASK_VIEW: UniverseTaskView,
  UNIVERSE_TRIAL_SELECT_VIEW: UniverseTrialSelectView,
  UNIVERSE_TRIAL_VIEW: UniverseTrialView,
  UNIVERSE_TURN_REWARD_VIEW: UniverseTurnRewardView,
  UNIVERSE_TURN_VIEW: UniverseTurnView,
  UNIVERSE_WIN: UniverseWin,
} satisfies WindowClasses;

/**
 * Adds the windows above to the Views interface of the viewer by declaration merging. It exists
 * for the type checker alone and does nothing at run time. The body is empty because all members
 * come from the table through ViewsOf, so a new window needs an entry in the table and no second
 * one here. The table of the arena folder extends the same interface in the same way, and the two
 * add up.
 */
declare module '#core/GameViewer' {
  interface Views extends ViewsOf<typeof windows> {}
}

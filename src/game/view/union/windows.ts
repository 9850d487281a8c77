/** The guild: founding and joining one, its members, what they do for it, and its battle. */
import type { ViewsOf, WindowClasses } from '#core/GameViewer';
import { UnionBattleChallengeWin } from './battle/UnionBattleChallengeWin.ts';
import { UnionBattleListWin } from './battle/UnionBattleListWin.ts';
import { UnionBattleView } from './battle/UnionBattleView.ts';
import { UnionBestView } from './battle/UnionBestView.ts';
import { ManageMemAlert } from './members/ManageMemAlert.ts';
import { UnionApplyListWin } from './members/UnionApplyListWin.ts';
import { UnionBaseInfoView } from './members/UnionBaseInfoView.ts';
import { UnionNoticeWin } from './members/UnionNoticeWin.ts';
import { UpdateUnionLimitView } from './members/UpdateUnionLimitView.ts';
import { UnionCreateWin } from './UnionCreateWin.ts';
import { UnionListWin } from './UnionListWin.ts';
import { UnionNewWin } from './UnionNewWin.ts';
import { UnionWin } from './UnionWin.ts';
import { UnionBuildAlertView } from './works/UnionBuildAlertView.ts';
import { UnionBuildView } from './works/UnionBuildView.ts';
import { UnionRebelView } from './works/UnionRebelView.ts';
import { UnionSkillView } from './works/UnionSkillView.ts';

/**
 * Maps the names of the guild's windows to their classes and feeds the same map to the viewer's
 * types. The names passed to viewer.open, such as UNION_NOTICE_WIN, are these keys, so renaming
 * one means changing its callers too. The satisfies check holds the map to WindowClasses without
 * widening it, so each key keeps its exact class for the declaration below.
 */
export const windows = {
  UNION_WIN: UnionWin,
  UNION_CREATE_WIN: UnionCreateWin,
  UNION_LIST_WIN: UnionListWin,
  UNION_NEW_VIEW: UnionNewWin,
  UNION_BASEINFO_VIEW: UnionBaseInfoView,
  MANAGE_MEMBER_ALERT: ManageMemAlert,
  UNION_APPLY_LIST_WIN: UnionApplyListWin,
  UNION_NOTICE_WIN: UnionNoticeWin,
  UNION_UPDATELIMIT_VIEW: UpdateUnionLimitView,
  UNION_BUILD_VIEW: UnionBuildView,
  UNION_BUILD_ALERT_VIEW: UnionBuildAlertView,
  UNION_SKILL_VIEW: UnionSkillView,
  UNION_REBEL_VIEW: UnionRebelView,
  UNION_BATTLE_VIEW: UnionBattleView,
  UNION_BATTLE_CHALLENGE_WIN: UnionBattleChallengeWin,
  UNION_BATTLE_LIST_WIN: UnionBattleListWin,
  UNION_BEST_VIEW: UnionBestView,
} satisfies WindowClasses;

/**
 * Declaration merging adds what ViewsOf derives from the map to the viewer's Views interface. An
 * entry added to windows is picked up here with no second list to keep, and nothing of this block
 * remains at run time.
 */
declare module '#core/GameViewer' {
  interface Views extends ViewsOf<typeof windows> {}
}

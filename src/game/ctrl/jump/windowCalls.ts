/** What jumps ask of windows that are open. A window that one of them leads to offers these operations. */

import type { ViewId } from '#core/const/ViewConst';
import { GameGlobal } from '#core/GameGlobal';
import type { JumpType } from '#data/const/JumpConst';

/** Window to its operations and their arguments. `index` is a place in the line-up, from 0. */
interface Operations {
  BATTLE_UI: { onChallengeTap: [] };
  HREO_WIN: {
    selectHeroAt: [index: number];
    selectPage: [page: number];
    /** Places in the line-up are counted from 1 here. */
    openEquipWindow: [position: number, slot: number | null, page: number];
    openSoulWindowAt: [index: number];
    openTalismanPageAt: [index: number];
    openFateStarPageAt: [index: number];
    openArtifactWindowAt: [index: number, tab?: number];
    openMountWindowAt: [index: number];
    openAwakeningWindowAt: [index: number];
  };
  BUILD_VIEW: { enterBuilding: [kind: number] };
  BUILD_WORKSHOP_VIEW: { openUpgradeWindow: [workshop: number]; openMakeWindow: [workshop: number] };
  CARBON_WIN: { openUniverseEntry: []; openChaoticEntry: [] };
  UNION_NEW_VIEW: { openBuildView: []; openSkillView: []; openBattleView: [] };
  UNIVERSE_MAIN_WIN: { jumpTo: [type: JumpType] };
}

/** Does nothing while the window is not open. */
export function call<Id extends keyof Operations & ViewId, Name extends keyof Operations[Id] & string>(
  id: Id,
  operation: Name,
  ...args: Operations[Id][Name] & unknown[]
): void {
  const window = GameGlobal.viewer.getView(id) as unknown as
    | Partial<Record<Name, (...args: unknown[]) => void>>
    | undefined;
  window?.[operation]?.(...args);
}

/** Whether the player looks at the battle screen; other windows may lie above it. */
import { GameGlobal } from '#core/GameGlobal';

/** While one of them is open, the battle screen lies hidden. */
const OTHER_PAGES = ['HREO_WIN', 'BUILD_VIEW', 'PACKAGE_WIEW', 'UNION_WIN', 'CARBON_WIN'] as const;

export function isBattleScreenShown(): boolean {
  const { viewer } = GameGlobal;
  return !viewer.isHidden('BATTLE_UI') && !OTHER_PAGES.some(id => viewer.getView(id));
}

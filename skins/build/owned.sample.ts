/*
 * Provides sample window arguments, some fixed, others taken from the game's objects by functions.
 */
import type { WindowArguments } from '#core/GameViewer';

export const args = {
  // Sets the end 9000 seconds (two and a half hours) ahead, so that time remains; a missing
  // building is passed over.
  BUILD_UP_SPEED_UI: ({ HOUSE }) => {
    const garrison = HOUSE.findBuildingByType(5);
    if (garrison) garrison.endTime = Math.floor(Date.now() / 1000) + 9000;
    return [5, () => {}];
  },
  BUILD_WORKSHOP_MAKE_VIEW: ({ HOUSE }) => [HOUSE.workshopByType(1)],
  BUILD_WORKSHOP_UPGRADE_VIEW: ({ HOUSE }) => [HOUSE.workshopByType(1)],
  SHANG_ZHEN_HERO_ATTRS_VIEW: ({ HERO }) => [HERO.lineupHeroMap[2]],
  SHANG_ZHEN_HERO_VIEW: [1],
} satisfies WindowArguments;

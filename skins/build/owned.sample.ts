import type { WindowArguments } from '#core/GameViewer';

const GARRISON = 5;

export const args = {
  BUILD_UP_SPEED_UI: [GARRISON, () => {}],
  BUILD_WORKSHOP_MAKE_VIEW: ({ HOUSE }) => [HOUSE.workshopByType(1)],
  BUILD_WORKSHOP_UPGRADE_VIEW: ({ HOUSE }) => [HOUSE.workshopByType(1)],
  SHANG_ZHEN_HERO_ATTRS_VIEW: ({ HERO }) => [HERO.lineupHeroMap[2]],
  SHANG_ZHEN_HERO_VIEW: [1],
} satisfies WindowArguments;

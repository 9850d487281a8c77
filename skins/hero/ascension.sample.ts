import type { WindowArguments } from '#core/GameViewer';

/** The place of the second hero, and the first shape. */
export const args = {
  HERO_GODS_REPLACE_VIEW: [2],
  HERO_RELICS_SELECT: [2],
  HUASHEN_INFO_VIEW: [1],
  HUASHEN_UPSTAR_LIST_VIEW: [1],
} satisfies WindowArguments;

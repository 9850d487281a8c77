import type { WindowArguments } from '#core/GameViewer';

/** The place of the second hero. */
export const args = {
  HERO_GODS_REPLACE_VIEW: [2],
  HERO_RELICS_SELECT: [2],
} satisfies WindowArguments;

import type { WindowArguments } from '#core/GameViewer';

/** A golden piece as it is found. */
export const args = {
  EQUIP_INFO_POP: [300_071],
  EQUIP_SELECT_SCROLLER: [],
} satisfies WindowArguments;

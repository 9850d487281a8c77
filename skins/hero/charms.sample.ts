import type { WindowArguments } from '#core/GameViewer';

/** A golden one of each kind, as it is found. */
export const args = {
  FATE_STAR_DETAIL: [330_006],
  FATE_STAR_SCROLLER: [],
  MAGIC_DETAIL: [335_022],
  MAGIC_SELECT_SCROLLER: [],
} satisfies WindowArguments;

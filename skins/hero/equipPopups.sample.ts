import type { WindowArguments } from '#core/GameViewer';

/** A golden piece as it is found. */
export const args = {
  EQUIP_INFO_POP: [300_071],
  EQUIP_SELECT_SCROLLER: [],
  EQUIP_FM_ITEM_SELECT_VIEW: [() => {}],
  EQUIP_TUOYIN_RESULT_VIEW: [3],
} satisfies WindowArguments;

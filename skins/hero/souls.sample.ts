/*
 * Supplies sample arguments for the soul windows: one shared id where a kind is shown, the pair
 * `WORN` where a worn soul is.
 */
import type { WindowArguments } from '#core/GameViewer';

const DRAGON = 345_001;
/** The first hero's first soul. */
const WORN: [number, number] = [1, 1];

export const args = {
  WEN_INFO: [DRAGON],
  SOUL_ICON_INFO_VIEW: [DRAGON],
  SOUL_ITEM_INFO_VIEW: [DRAGON],
  SOUL_INFO_VIEW: WORN,
  SOUL_DEVOUR_VIEW: WORN,
  SOUL_REFINE_VIEW: WORN,
  SOUL_RAND_INFO_VIEW: [DRAGON],
  SOUL_SELECTSCROLLER: [],
} satisfies WindowArguments;

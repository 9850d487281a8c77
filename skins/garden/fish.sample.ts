/*
 * Sample arguments that open five fish windows; the callback does nothing.
 */
import type { WindowArguments } from '#core/GameViewer';

export const args = {
  GARDEN_FISH_AUTO_SET_VIEW: [() => {}],
  GARDEN_FISH_GET_VIEW: [12, 1500],
  GARDEN_FISH_SELL_VIEW: [12, 1500],
  GARDEN_FISH_OP_VIEW: [4, 210],
  GARDEN_MAP_FISH_LIST_VIEW: [2],
} satisfies WindowArguments;

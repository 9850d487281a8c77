/** Fishing in the garden. */
import type { ViewsOf, WindowClasses } from '#core/GameViewer';
import { GardenFishAttrView } from './GardenFishAttrView.ts';
import { GardenFishAutoSetView } from './GardenFishAutoSetView.ts';
import { GardenFishBowlView } from './GardenFishBowlView.ts';
import { GardenFishGetView } from './GardenFishGetView.ts';
import { GardenFishImageView } from './GardenFishImageView.ts';
import { GardenFishOpView } from './GardenFishOpView.ts';
import { GardenFishRodView } from './GardenFishRodView.ts';
import { GardenFishSellView } from './GardenFishSellView.ts';
import { GardenFishView } from './GardenFishView.ts';
import { GardenMapFishListView } from './GardenMapFishListView.ts';
import { GardenMapListView } from './GardenMapListView.ts';

/**
 * Ties the names by which the viewer opens windows to the classes of this folder. A name need not
 * match its class: GARDEN_FISH_POD_VIEW opens GardenFishRodView. The check with satisfies keeps
 * the exact class of each entry, which the declaration below turns into types.
 */
export const windows = {
  GARDEN_FISH_VIEW: GardenFishView,
  GARDEN_FISH_AUTO_SET_VIEW: GardenFishAutoSetView,
  GARDEN_FISH_GET_VIEW: GardenFishGetView,
  GARDEN_FISH_SELL_VIEW: GardenFishSellView,
  GARDEN_FISH_OP_VIEW: GardenFishOpView,
  GARDEN_FISH_BOWL_VIEW: GardenFishBowlView,
  GARDEN_FISH_ATTR_VIEW: GardenFishAttrView,
  GARDEN_FISH_IMAGE_VIEW: GardenFishImageView,
  GARDEN_FISH_POD_VIEW: GardenFishRodView,
  GARDEN_MAP_LIST_VIEW: GardenMapListView,
  GARDEN_MAP_FISH_LIST_VIEW: GardenMapFishListView,
} satisfies WindowClasses;

/**
 * Merges these windows into the viewer's own interface. It exists for the compiler only and adds
 * nothing at run time, so a new entry above is picked up here without further change.
 */
declare module '#core/GameViewer' {
  interface Views extends ViewsOf<typeof windows> {}
}

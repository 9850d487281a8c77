/** The garden, its maps, and what is made and sold there. */
import type { ViewsOf, WindowClasses } from '#core/GameViewer';
import { GardenBoxOpenView } from './GardenBoxOpenView.ts';
import { GardenBuyView } from './GardenBuyView.ts';
import { GardenMainView } from './GardenMainView.ts';
import { GardenMakeView } from './GardenMakeView.ts';
import { GardenMapView } from './GardenMapView.ts';
import { GardenPowerBuyView } from './GardenPowerBuyView.ts';
import { GardenShopView } from './GardenShopView.ts';
import { GardenTaskView } from './GardenTaskView.ts';

/**
 * The keys are the names by which windows are asked for. With "satisfies" the map is checked, yet
 * each key keeps its own class as type, which the declaration below needs.
 */
export const windows = {
  GARDEN_MAIN_VIEW: GardenMainView,
  GARDEN_BOX_OPEN_VIEW: GardenBoxOpenView,
  GARDEN_TASK_VIEW: GardenTaskView,
  GARDEN_POWER_BUY_VIEW: GardenPowerBuyView,
  GARDEN_MAP_VIEW: GardenMapView,
  GARDEN_MAKE_VIEW: GardenMakeView,
  GARDEN_BUY_VIEW: GardenBuyView,
  GARDEN_SHOP_VIEW: GardenShopView,
} satisfies WindowClasses;

/**
 * Adds these names to the viewer's Views, so that a new entry above is typed there without further
 * work.
 */
declare module '#core/GameViewer' {
  interface Views extends ViewsOf<typeof windows> {}
}

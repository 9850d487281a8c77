/** The maps on which one can fish; a tap leads to the water of another one. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { garden } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import type { FishingMap } from '#game/model/GardenModel';
import { GardenMapListItemRenderer } from './GardenMapListItemRenderer.ts';

/**
 * Lists the maps and leads to the one tapped. goTo closes this window and the fishing view, then
 * tells the id of the map as a message; the change of map itself is left to whoever listens.
 */
export interface GardenMapListView extends Skin<'GardenMapListSkin'> {}
export class GardenMapListView extends BaseView {
  constructor() {
    super();
    this.skinName = 'GardenMapListSkin';
    this.mapList.itemRenderer = GardenMapListItemRenderer;
    this.mapList.on('itemTap', ({ data }) => this.goTo(data.item as FishingMap));
  }

  override onOpen(): void {
    this.mapList.items = garden().fishingMapStates();
  }

  private goTo({ id, in_map, lock }: FishingMap): void {
    // A locked map can't be entered, and for the map the player is on there is nothing to change.
    if (lock || in_map) return;
    this.close();
    GameGlobal.viewer.close('GARDEN_FISH_VIEW', true);
    tell(MessageConst.GARDEN_SWITCH_FISH_MAP, id);
  }
}

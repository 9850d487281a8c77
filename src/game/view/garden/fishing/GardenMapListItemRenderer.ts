/** A map on which one can fish, or will be able to. */

import { garden } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { ArtConst } from '#data/const/ArtConst';
import { ItemRenderer } from '#engine';
import type { FishingMap } from '#game/model/GardenModel';

/**
 * Shows a map with its picture and name, marks for being there or being locked, and the number of
 * its fish caught. The button opens the list of fish, while a tap elsewhere on the row is left to
 * the list that holds it.
 */
export interface GardenMapListItemRenderer extends Skin<'GardenMapRowSkin'> {}
export class GardenMapListItemRenderer extends ItemRenderer<FishingMap> {
  constructor() {
    super();
    this.skinName = 'GardenMapRowSkin';
    UIUtil.onTap(this.fishBtn, event => {
      // The row itself leads to the map.
      event.stopPropagation();
      // The id is read at the tap, so it is that of the map the row shows now.
      GameGlobal.viewer.open('GARDEN_MAP_FISH_LIST_VIEW', this.data.id);
    });
  }

  protected override onData(): void {
    const { id, in_map, lock } = this.data;
    this.mapImg.source = ArtConst.GARDEN_GROUND + id + ArtConst.IMAGE;
    this.nameLbl.text = ConfigUtil.getRow('GARDEN_MAP_FIG', id)?.name ?? '';
    this.hereGrp.visible = in_map;
    this.lockGrp.visible = lock;
    // Both numbers come from this one list: 8 fish with 6 locked read 2/8.
    const fish = garden().mapFishList(id);
    this.countLbl.text = `灵鱼 ${fish.filter(one => !one.lock).length}/${fish.length}`;
  }
}

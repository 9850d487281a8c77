/** All fish that live on one of the maps. */
import { BaseView } from '#core/base/BaseView';
import { garden } from '#core/features';
import { setShown } from '#core/utils/ui/setShown';
import { ON_PAPER } from '#data/const/colours';
import { GardenMapFishListItemRenderer } from './GardenMapFishListItemRenderer.ts';

/**
 * Shows the fish of the map passed to onOpen and how many of them were caught. List, empty sign
 * and count come from one reading, so they fit together.
 */
const CAUGHT = { textColor: ON_PAPER.enough, bold: true };

export interface GardenMapFishListView extends Skin<'GardenMapFishListSkin'> {}
export class GardenMapFishListView extends BaseView {
  constructor() {
    super();
    this.skinName = 'GardenMapFishListSkin';
    this.fishList.itemRenderer = GardenMapFishListItemRenderer;
  }

  override onOpen(map: number): void {
    const fish = garden().mapFishList(map);
    this.fishList.items = fish;
    // A map without fish shows this sign, and the count reads 0/0.
    setShown(this.emptyGrp, fish.length === 0);
    // Locked fish are those not yet caught: 5 fish with 2 locked read 3/5.
    this.countLbl.elements = [
      { text: '已钓到 ' },
      { text: String(fish.filter(({ lock }) => !lock).length), style: CAUGHT },
      { text: `/${fish.length}` },
    ];
  }
}

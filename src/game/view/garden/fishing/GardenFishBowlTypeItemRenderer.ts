/** One of the four bowls with all fish in it. */
import { setShown } from '#core/utils/ui/setShown';
import { ItemRenderer } from '#engine';
import type { FishBowl } from '#game/model/GardenModel';
import { GardenFishBowlItemRenderer } from './GardenFishBowlItemRenderer.ts';

/**
 * Draws one bowl as a title with its filling and a nested list, whose rows draw the fish
 * themselves.
 */
export interface GardenFishBowlTypeItemRenderer extends Skin<'GardenBowlSkin'> {}
export class GardenFishBowlTypeItemRenderer extends ItemRenderer<FishBowl> {
  constructor() {
    super();
    this.skinName = 'GardenBowlSkin';
    this.fishList.itemRenderer = GardenFishBowlItemRenderer;
  }

  protected override onData(): void {
    const { list, max, name } = this.data;
    // Three fish in a bowl for five read as 3/5.
    this.titleLbl.text = `${name}　${list.length}/${max}`;
    this.fishList.items = list;
    // The list and the notice depend on the same length, so exactly one of them is shown.
    setShown(this.fishList, list.length > 0);
    setShown(this.emptyLbl, list.length === 0);
  }
}

/** A kind of fish that lives on a map, and how often it bites; grey until one was caught. */
import { UIUtil } from '#core/utils/UIUtil';
import { ItemRenderer } from '#engine';
import type { MapFish } from '#game/model/GardenModel';
import { fishRow, showPortrait } from './fishFacts.ts';

export interface GardenMapFishListItemRenderer extends Skin<'GardenMapFishSkin'> {}
export class GardenMapFishListItemRenderer extends ItemRenderer<MapFish> {
  constructor() {
    super();
    this.skinName = 'GardenMapFishSkin';
  }

  protected override onData(): void {
    const row = fishRow(this.data.cfg.fish);
    showPortrait(this.portraitGrp, row);
    this.nameLbl.text = row?.name ?? '';
    this.rateLbl.text = `概率${this.data.rate}%`;
    UIUtil.setGray(this, this.data.lock);
  }
}

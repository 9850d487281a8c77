/** A fish in a bowl: what it gives, and the way to the merchant. */
import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import { ItemRenderer } from '#engine';
import type { BowlFish } from '#game/model/GardenModel';
import { showFacts, showPortrait } from './fishFacts.ts';

/**
 * Shows one fish with its portrait and facts, and opens the selling view for it. Both the drawing
 * and the tap work from the row's current data.
 */
export interface GardenFishBowlItemRenderer extends Skin<'GardenBowlFishSkin'> {}
export class GardenFishBowlItemRenderer extends ItemRenderer<BowlFish> {
  constructor() {
    super();
    this.skinName = 'GardenBowlFishSkin';
    UIUtil.onTap(this.sellBtn, () => {
      // The fish is read at the tap, not when the row is built, so a row given other data sells
      // the fish it now shows. The uid tells apart fish of the same id.
      const { id, uid, weight } = this.data;
      GameGlobal.viewer.open('GARDEN_FISH_SELL_VIEW', id, weight, uid);
    });
  }

  protected override onData(): void {
    const { cfg, id, weight } = this.data;
    showPortrait(this.portraitGrp, cfg);
    showFacts(this.factsGrp, id, weight);
  }
}

/** A rod: what it lifts, and how often something bites. */

import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import { ArtConst } from '#data/const/ArtConst';
import { ON_PAPER } from '#data/const/colours';
import { ItemRenderer } from '#engine';
import type { FishingRod } from '#game/model/GardenModel';
import { weightText } from './fishFacts.ts';

/** All others are items, too. */
const FIRST = 1;
/**
 * Colours of the name, for a rod the player has and for one still locked.
 */
const [OWNED, LOCKED] = [ON_PAPER.text, 0x8a7f6e];

export interface GardenFishRodItemRenderer extends Skin<'GardenRodSkin'> {}
export class GardenFishRodItemRenderer extends ItemRenderer<FishingRod> {
  constructor() {
    super();
    this.skinName = 'GardenRodSkin';
  }

  protected override onData(): void {
    const { id, lift, lock, luck } = this.data;
    this.rodImg.source = ArtConst.GARDEN_ROD + id + ArtConst.IMAGE;
    UIUtil.setGray(this.rodImg, lock);
    // The first rod is named here because it is no item; for the others a missing item row leaves
    // the name empty.
    this.nameLbl.text = id === FIRST ? '青竹竿' : (ConfigUtil.getItem(id)?.name ?? '');
    this.nameLbl.color = lock ? LOCKED : OWNED;
    // The lift is in hundredths, like the weight of a fish: 1500 reads 15.00斤.
    this.liftLbl.text = `承重 ${weightText(lift)}`;
    // Luck is in hundredths of a percent: 2550 reads 25.5% and 3000 reads 30%, without padded
    // decimals.
    this.luckLbl.text = `上钩 ${luck / 100}%`;
    setShown(this.lockImg, lock);
  }
}

/** The catalogue of all fish, and how far the player has come with it. */
import { BaseView } from '#core/base/BaseView';
import { garden } from '#core/features';
import { keepFresh } from '#core/fresh';
import { ON_PAPER } from '#data/const/colours';
import { GardenFishImageItemRenderer } from './GardenFishImageItemRenderer.ts';

/**
 * Lists the whole catalogue and counts the fish caught so far. Opening and keepFresh both lead to
 * refresh, which reads the catalogue anew and sets list and count from the same reading.
 */
const VALUE = { textColor: ON_PAPER.enough, bold: true };

export interface GardenFishImageView extends Skin<'GardenFishImageSkin'> {}
export class GardenFishImageView extends BaseView {
  constructor() {
    super();
    this.skinName = 'GardenFishImageSkin';
    this.fishList.itemRenderer = GardenFishImageItemRenderer;
    keepFresh(this, this.refresh);
  }

  override onOpen(): void {
    this.refresh();
  }

  private refresh(): void {
    const catalogue = garden().fishCatalogue();
    // An entry has data only once its fish was caught: 3 such entries among 40 read 3/40.
    const caught = catalogue.filter(({ data }) => data).length;
    this.fishList.items = catalogue;
    this.countLbl.elements = [{ text: '已收录 ' }, { text: `${caught}/${catalogue.length}`, style: VALUE }];
  }
}

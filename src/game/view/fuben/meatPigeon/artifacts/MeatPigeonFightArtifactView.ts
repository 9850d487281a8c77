/** Artifacts on offer after a battle, of which the player takes one. */
import { BaseView } from '#core/base/BaseView';
import { carbon } from '#core/features';
import { setShown } from '#core/utils/ui/setShown';
import { MeatPigeonFightArtifactChooseItemRender } from './MeatPigeonFightArtifactChooseItemRender.ts';
import { MeatPigeonFightArtifactItemRender } from './MeatPigeonFightArtifactItemRender.ts';

/**
 * Shows the offered artifacts above or beside those the run already has, so that the player can
 * compare. It only fills the two lists; the choice is sent, and the window closed, by the cells of
 * offerList.
 */
export interface MeatPigeonFightArtifactView extends Skin<'RogueArtifactOfferSkin'> {}
export class MeatPigeonFightArtifactView extends BaseView {
  constructor() {
    super();
    this.skinName = 'RogueArtifactOfferSkin';
    this.offerList.itemRenderer = MeatPigeonFightArtifactChooseItemRender;
    this.ownScroller.ownList.itemRenderer = MeatPigeonFightArtifactItemRender;
  }

  override onOpen(offer: readonly number[] = []): void {
    // Opened without an offer, there is nothing to choose and so no button that could close the
    // window.
    if (offer.length === 0) {
      this.close();
      return;
    }
    this.offerList.items = offer;
    this.ownScroller.ownList.items = carbon().rogueArtifacts;
    setShown(this.noneLbl, carbon().rogueArtifacts.length === 0);
  }
}

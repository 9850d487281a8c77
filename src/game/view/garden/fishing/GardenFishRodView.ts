/** The rods, of which the player takes one. */
import { BaseView } from '#core/base/BaseView';
import { garden, gardenCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { GardenConst } from '#data/const/GardenConst';
import { GardenFishRodItemRenderer } from './GardenFishRodItemRenderer.ts';

/**
 * Lists the rods with the one in use selected, and sends the player's choice to the server. A
 * locked rod can be tapped but not taken: the selection goes back to the place remembered in
 * onOpen.
 */
export interface GardenFishRodView extends Skin<'GardenFishRodSkin'> {}
export class GardenFishRodView extends BaseView {
  /** Place of the rod in use. */
  private chosen = 0;

  constructor() {
    super();
    this.skinName = 'GardenFishRodSkin';
    this.rodList.itemRenderer = GardenFishRodItemRenderer;
    this.rodList.on('change', this.onChosen, this);
  }

  override onOpen(): void {
    const rods = garden().rodList();
    this.rodList.items = rods;
    // findIndex gives -1 if the current rod is not in the list; the first place is selected then.
    this.chosen = Math.max(
      0,
      rods.findIndex(({ id }) => id === garden().currentRod()),
    );
    this.rodList.selectedIndex = this.chosen;
  }

  private onChosen(): void {
    // The index is looked up in a new reading of the rods, so rodList must keep the order shown.
    const rod = garden().rodList()[this.rodList.selectedIndex];
    if (!rod || rod.lock) {
      // The list has already moved its selection when the change is told, so it is put back.
      this.rodList.selectedIndex = this.chosen;
      GameGlobal.tips.refuse('尚未拥有这支鱼竿，可在渔家小铺换取');
      return;
    }
    this.sendAndClose(() => gardenCtrl().fishingOp(GardenConst.FISHING_ACT.TAKE_ROD, rod.id));
  }
}

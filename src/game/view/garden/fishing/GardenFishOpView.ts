/** The bowl of a catch is full: the player makes room in it, or sells the catch after all. */

import { BaseView } from '#core/base/BaseView';
import { garden, gardenCtrl } from '#core/features';
import { keepFresh } from '#core/fresh';
import { UIUtil } from '#core/utils/UIUtil';
import { GardenConst } from '#data/const/GardenConst';
import { unless } from '#game/model/common/Barrier';
import { keepBarrier } from '#game/view/common/parts/showBarrier';
import { fishRow, showFacts, showPortrait } from './fishFacts.ts';
import { GardenFishBowlTypeItemRenderer } from './GardenFishBowlTypeItemRenderer.ts';

/**
 * Shows a catch beside the one bowl it belongs in, and asks the server to keep it once there is
 * room. onOpen takes the bowl from the fish's table row; the list and the barrier on the button
 * both go by that field.
 */
export interface GardenFishOpView extends Skin<'GardenFishOpSkin'> {}
export class GardenFishOpView extends BaseView {
  private bowl = 0;

  constructor() {
    super();
    this.skinName = 'GardenFishOpSkin';
    this.bowlList.itemRenderer = GardenFishBowlTypeItemRenderer;
    UIUtil.onTap(this.keepBtn, this.keep, this);
    // The bowl is read when the function runs, not here, where it is still 0.
    keepBarrier(this.keepBtn, () => unless(garden().bowlFreeSlots(this.bowl) > 0, '鱼缸已满，请先腾出位置'));
    keepFresh(this, this.refresh);
  }

  override onOpen(fish: number, weight: number): void {
    const row = fishRow(fish);
    // Set before refresh, which filters by it. An unknown fish leaves 0.
    this.bowl = row?.bowl ?? 0;
    showPortrait(this.portraitGrp, row);
    showFacts(this.factsGrp, fish, weight);
    this.refresh();
  }

  private refresh(): void {
    this.bowlList.items = garden()
      .bowls()
      .filter(({ type }) => type === this.bowl);
  }

  private keep(): void {
    this.sendAndClose(() => gardenCtrl().fishingOp(GardenConst.FISHING_ACT.KEEP));
  }
}

/** What the stage of the own plane brings today. */
import { BaseView } from '#core/base/BaseView';
import { arenaCtrl } from '#core/features';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import { ArenaConst } from '#data/const/ArenaConst';
import type { ItemCount } from '#data/tables/Tables';
import { ItemIconRenderer } from '#game/view/common/cells/ItemIconRenderer';

/**
 * Shows the day's rewards of the plane and lets the player claim them. The rewards and the claim
 * state come from the caller through onOpen, and a tap on the button sends the claim and closes
 * the window.
 */
export interface PlanesDayRewardView extends Skin<'PlanesDayRewardSkin'> {}
export class PlanesDayRewardView extends BaseView {
  constructor() {
    super();
    this.skinName = 'PlanesDayRewardSkin';
    this.rewardList.itemRenderer = ItemIconRenderer;
    // The request is wrapped in a function, so that sendAndClose decides when it is sent.
    UIUtil.onTap(this.claimBtn, () =>
      this.sendAndClose(() => arenaCtrl().requestPlanesUpgrade(ArenaConst.PLANES_ACT.GET)),
    );
  }

  override onOpen(rewards: readonly ItemCount[], state: number): void {
    this.rewardList.items = rewards;
    // State 0 offers the button; another state shows the label in its place, so the two never
    // appear together.
    setShown(this.claimBtn, state === 0);
    setShown(this.doneLbl, state !== 0);
  }
}

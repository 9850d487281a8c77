/** A plain list of rewards. */
import { BaseView } from '#core/base/BaseView';
import type { ItemLike } from '../cells/ItemCell.ts';
import { ItemIconRenderer } from '../cells/ItemIconRenderer.ts';

/**
 * Hands the rewards to the list as they come, without filtering, and shows the empty group only
 * for an empty array, which is also what a missing argument becomes.
 */
export interface CommonRewardView extends Skin<'CommonRewardSkin'> {}
export class CommonRewardView extends BaseView {
  constructor() {
    super();
    this.skinName = 'CommonRewardSkin';
    this.rewardList.itemRenderer = ItemIconRenderer;
  }

  override onOpen(rewards: readonly ItemLike[] = []): void {
    this.rewardList.items = rewards;
    this.emptyGrp.visible = rewards.length === 0;
  }
}

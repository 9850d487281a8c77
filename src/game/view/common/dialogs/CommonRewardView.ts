/** A plain list of rewards. */
import { BaseView } from '#core/base/BaseView';
import { UIUtil } from '#core/utils/UIUtil';
import type { ItemLike } from '../cells/ItemCell.ts';
import { ItemIconRenderer } from '../cells/ItemIconRenderer.ts';

export interface CommonRewardView extends Skin<'CommonRewardSkin'> {}
export class CommonRewardView extends BaseView {
  constructor() {
    super();
    this.skinName = 'CommonRewardSkin';
    this.rewardList.itemRenderer = ItemIconRenderer;
    UIUtil.onTap(this.closeBtn, this.close, this);
  }

  override onOpen(rewards: readonly ItemLike[] = []): void {
    this.rewardList.items = rewards;
    this.emptyGrp.visible = rewards.length === 0;
  }
}

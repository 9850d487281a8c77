/** A bubble beside the finger that tells what waits there. */
import { BaseView } from '#core/base/BaseView';
import { UIUtil } from '#core/utils/UIUtil';
import type { ItemLike } from '../cells/ItemCell.ts';
import { ItemIconRenderer } from '../cells/ItemIconRenderer.ts';

/** Points that stay free beside the bubble. */
const MARGIN = 10;

export interface RewardTipsUI extends Skin<'RewardTipsSkin'> {}
export class RewardTipsUI extends BaseView {
  constructor() {
    super();
    this.skinName = 'RewardTipsSkin';
    this.contentGrp.rewardList.itemRenderer = ItemIconRenderer;
  }

  /** It does not dim what it speaks of. */
  override createMask(): void {
    super.createMask();
    if (this.mask) this.mask.fillAlpha = 0;
  }

  /** Its lower left corner stands at the point, or as close to it as the screen allows. */
  override onOpen(rewards: readonly ItemLike[] = [], x = 0, y = 0): void {
    this.contentGrp.rewardList.items = rewards;
    const { contentGrp } = this;
    const free = UIUtil.stageWidth - contentGrp.width - MARGIN;
    contentGrp.x = Math.max(MARGIN, Math.min(x, free));
    contentGrp.y = Math.max(MARGIN, y - contentGrp.height);
  }
}

/** What so many turns of the wheel bring; it comes by mail. */
import { BaseView } from '#core/base/BaseView';
import { activities } from '#core/features';
import { keepFresh } from '#core/fresh';
import { WealSelfFinishItemRender } from './WealSelfFinishItemRender.ts';

/**
 * Fills one scrolling list with the reward rows of the current self-choose wheel, on opening and
 * again through keepFresh. The wheel's id is read at each refresh; with no wheel it falls back to
 * 0, and the rows are asked for with that.
 */
export interface WealSelfFinishView extends Skin<'WealSelfFinishSkin'> {}
export class WealSelfFinishView extends BaseView {
  constructor() {
    super();
    this.skinName = 'WealSelfFinishSkin';
    this.rewardScroller.rewardList.itemRenderer = WealSelfFinishItemRender;
    keepFresh(this, this.refresh);
  }

  override onOpen(): void {
    this.refresh();
  }

  private refresh(): void {
    const { id = 0 } = activities().selfChooseWheel ?? {};
    this.rewardScroller.rewardList.items = activities().getRecruitRewardRows(id);
  }
}

/** Tasks of the rogue-like run. */
import { BaseView } from '#core/base/BaseView';
import { carbon, carbonCtrl } from '#core/features';
import { keepFresh } from '#core/fresh';
import { byClaim, taskClaimState } from '#game/view/common/rows/claims';
import { MeatPigeonAchRewardItemRender } from './MeatPigeonAchRewardItemRender.ts';

/**
 * Lists the run's tasks in the order that byClaim gives them. Opening draws what is already held
 * and then asks the server for the tasks; refresh is also handed to keepFresh, so later changes
 * take the same path.
 */
export interface MeatPigeonAchRewardView extends Skin<'RogueTasksSkin'> {}
export class MeatPigeonAchRewardView extends BaseView {
  constructor() {
    super();
    this.skinName = 'RogueTasksSkin';
    this.rewardScroller.rewardList.itemRenderer = MeatPigeonAchRewardItemRender;
    keepFresh(this, this.refresh);
  }

  override onOpen(): void {
    this.refresh();
    // Without a run there is nothing to ask for, and the list is empty.
    if (carbon().rogueRun) carbonCtrl().requestRogueAchievements();
  }

  private refresh(): void {
    const tasks = carbon().rogueRun?.tasks ?? [];
    this.rewardScroller.rewardList.items = byClaim(tasks, ({ status }) => taskClaimState(status));
  }
}

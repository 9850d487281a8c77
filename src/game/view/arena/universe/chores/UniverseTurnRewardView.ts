/** All that a draw of the universe can bring. */
import { BaseView } from '#core/base/BaseView';
import { arena } from '#core/features';
import { ItemIconRenderer3 } from '#game/view/common/cells/ItemIconRenderer3';

/**
 * Shows the rewards of one draw as icons; the opener passes the draw's id, and the list comes
 * uncut, where UniverseTurnView stops at twelve.
 */
export interface UniverseTurnRewardView extends Skin<'UniverseTurnRewardSkin'> {}
export class UniverseTurnRewardView extends BaseView {
  constructor() {
    super();
    this.skinName = 'UniverseTurnRewardSkin';
    this.rewardList.itemRenderer = ItemIconRenderer3;
  }

  override onOpen(drawId: number): void {
    this.rewardList.items = arena().turnRewards(drawId);
  }
}

/** Who has hurt the beast of the day most. */
import { BaseView } from '#core/base/BaseView';
import { activities, player } from '#core/features';
import { keepFresh } from '#core/fresh';
import { CombinedRankItemRenderer } from './CombinedRankItemRenderer.ts';

/**
 * Shows the ranking and the player's own place in two lists that share one row renderer. Both
 * `onOpen` and `keepFresh` go through `showRanks`, which replaces the two lists from the current
 * rank state.
 */
export interface CombinedBossRankListView extends Skin<'CombinedBossRankSkin'> {}
export class CombinedBossRankListView extends BaseView {
  constructor() {
    super();
    this.skinName = 'CombinedBossRankSkin';
    this.rankScroller.rankList.itemRenderer = CombinedRankItemRenderer;
    this.ownList.itemRenderer = CombinedRankItemRenderer;
    keepFresh(this, this.showRanks);
  }

  override onOpen(): void {
    this.showRanks();
  }

  private showRanks(): void {
    // Without a rank state the list is empty, so the empty sign shows, and the player's row stands
    // with rank 0 and damage 0.
    const { list = [], ownDamage = 0, ownRank = 0 } = activities().holidayBossRank ?? {};
    this.rankScroller.rankList.items = list;
    this.emptyGrp.visible = list.length === 0;
    this.ownList.items = [{ rank: ownRank, name: player().roleName, damage: ownDamage, isOwn: true }];
  }
}

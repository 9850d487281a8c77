/** Rewards for coming far on a map of the line-up tower. */
import { BaseView } from '#core/base/BaseView';
import { carbon } from '#core/features';
import { keepFresh } from '#core/fresh';
import { LineupTowerRewardItemRender } from './LineupTowerRewardItemRender.ts';

/**
 * Lists the level goals of one map; the rows draw themselves and send their own claims. onOpen
 * must store the map before refresh reads it.
 */
export interface LineupTowerRewardView extends Skin<'LineupTowerRewardSkin'> {}
export class LineupTowerRewardView extends BaseView {
  /**
   * Replaced in onOpen by the map that the opener passes.
   */
  private map = 0;

  constructor() {
    super();
    this.skinName = 'LineupTowerRewardSkin';
    this.rewardScroller.rewardList.itemRenderer = LineupTowerRewardItemRender;
    // The same refresh serves opening and later updates, since it reads the goals from carbon()
    // each time.
    keepFresh(this, this.refresh);
  }

  override onOpen(map: number): void {
    this.map = map;
    this.refresh();
  }

  refresh(): void {
    this.rewardScroller.rewardList.items = carbon().getLineupRewards(this.map);
  }
}

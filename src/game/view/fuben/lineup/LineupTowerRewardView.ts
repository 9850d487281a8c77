/** Rewards for coming far on a map of the line-up tower. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { carbon } from '#core/features';
import { listen } from '#core/news';
import { LineupTowerRewardItemRender } from './LineupTowerRewardItemRender.ts';

export interface LineupTowerRewardView extends Skin<'LineupTowerRewardSkin'> {}
export class LineupTowerRewardView extends BaseView {
  private map = 0;

  constructor() {
    super();
    this.skinName = 'LineupTowerRewardSkin';
    this.rewardScroller.rewardList.itemRenderer = LineupTowerRewardItemRender;
    listen(this, { [MessageConst.LINEUP_INFO_UPDATE]: this.refresh });
  }

  override onOpen(map: number): void {
    this.map = map;
    this.refresh();
  }

  refresh(): void {
    this.rewardScroller.rewardList.items = carbon().getLineupRewards(this.map);
  }
}

/** A level of the line-up tower with what it brings: once, or whenever it is swept. */
import { setShown } from '#core/utils/ui/setShown';
import { ItemRenderer } from '#engine';
import type { LineupPassReward } from '#game/model/fuben/LineupTowerState';
import { SmallItemRenderer } from '../../common/cells/SmallItemRenderer.ts';

/**
 * Draws one level's row: a title that depends on the kind of reward, the rewards in a nested list
 * and a mark if passed.
 */
export interface LineupTowerPassRewardItemRender extends Skin<'LineupPassRewardRowSkin'> {}
export class LineupTowerPassRewardItemRender extends ItemRenderer<LineupPassReward> {
  constructor() {
    super();
    this.skinName = 'LineupPassRewardRowSkin';
    this.rewardList.itemRenderer = SmallItemRenderer;
  }

  protected override onData(): void {
    const { type, level, rewards, isPassed } = this.data;
    // Type 1 is the first clear and anything else reads as a sweep: type 2 at level 5 gives 扫荡第5阵.
    this.levelLbl.text = `${type === 1 ? '通关' : '扫荡'}第${level}阵`;
    this.rewardList.items = rewards;
    setShown(this.passedGrp, isPassed);
  }
}

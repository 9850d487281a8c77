/** One of the three who have come farthest on a map of the line-up tower, or the place that waits for somebody. */
import { getText } from '#core/getText';
import { UIUtil } from '#core/utils/UIUtil';
import { ItemRenderer } from '#engine';
import type { LineupMap } from '#game/model/fuben/LineupTowerState';
import { openProfile } from '#game/view/common/parts/openProfile';
import { passedText } from './LineupTowerRankItemRender.ts';

export interface LineupTopRender extends Skin<'LineupTopSkin'> {}
export class LineupTopRender extends ItemRenderer<LineupMap['top'][number] | null> {
  constructor() {
    super();
    this.skinName = 'LineupTopSkin';
    UIUtil.onTap(this, () => this.data && openProfile(this.data.roleId));
  }

  protected override onData(): void {
    this.medalImg.source = `img_medal_${this.itemIndex + 1}_png`;
    this.nameLbl.text = this.data?.name ?? getText('VACANT');
    this.valueLbl.text = this.data ? passedText(this.data.value) : '';
  }
}

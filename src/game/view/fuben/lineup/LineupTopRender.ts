/** One of the three who have come farthest on a map of the line-up tower. */
import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import { ItemRenderer } from '#engine';
import type { LineupMap } from '#game/model/fuben/LineupTowerState';

export interface LineupTopRender extends Skin<'LineupTopSkin'> {}
export class LineupTopRender extends ItemRenderer<LineupMap['top'][number]> {
  constructor() {
    super();
    this.skinName = 'LineupTopSkin';
    UIUtil.onTap(this, () => GameGlobal.viewer.open('PERSONAL_NEW_VIEW', this.data.roleId));
  }

  protected override onData(): void {
    this.medalImg.source = `img_medal_${this.itemIndex + 1}_png`;
    this.nameLbl.text = this.data.name;
    this.valueLbl.text = `已破${this.data.value}阵`;
  }
}

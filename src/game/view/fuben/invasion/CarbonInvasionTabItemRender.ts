/** A stage among those that the devils come to. */

import { UIUtil } from '#core/utils/UIUtil';
import { ArtConst } from '#data/const/ArtConst';
import { CarbonConst } from '#data/const/CarbonConst';
import { ItemRenderer } from '#engine';
import type { InvasionLevel } from '#game/model/fuben/InvasionState';

/**
 * Draws one stage's tab: its picture, a frame by quality, its name, and a lock with a greyed
 * picture while it is closed. A dot shows when the first reward can be claimed.
 */
export interface CarbonInvasionTabItemRender extends Skin<'InvasionTabSkin'>, ItemRenderer<InvasionLevel> {}
export class CarbonInvasionTabItemRender extends ItemRenderer<InvasionLevel> {
  constructor() {
    super();
    this.skinName = 'InvasionTabSkin';
  }

  protected override onData(): void {
    const { firstRewardState, isClose, model, name, quality } = this.data;
    this.headImg.source = ArtConst.ICON + model + ArtConst.IMAGE;
    this.frameImg.source = UIUtil.qualityValue4(quality);
    this.nameLbl.text = name;
    this.lockImg.visible = isClose;
    UIUtil.setGray(this.headImg, isClose);
    UIUtil.setRedDot(this, firstRewardState === CarbonConst.FIRST_REWARD.READY, 2, 2);
  }

  /**
   * `onData` leaves this mark alone, so the panel has to set it on its tabs whenever the choice
   * changes.
   */
  setSelected(selected: boolean): void {
    this.chosenImg.visible = selected;
  }
}

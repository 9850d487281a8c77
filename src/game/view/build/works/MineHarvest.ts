/** The button over the mines: it shows once it is worth the player's while to fetch what they have brought. */

import { house, houseCtrl } from '#core/features';
import { UIUtil } from '#core/utils/UIUtil';
import { AudioConst } from '#data/const/AudioConst';
import type { Button } from '#engine';
import { MINES } from '#rules/baseBuildings';
import { harvestWaits } from '../baseNotices.ts';

export class MineHarvest {
  private readonly button: Button;

  constructor(button: Button) {
    this.button = button;
    UIUtil.onTapScale(button, this.onCollectTap, this, AudioConst.EFFECT_ID.SHOUHUO);
  }

  refresh(): void {
    this.button.visible = harvestWaits();
  }

  private onCollectTap(): void {
    for (const kind of MINES) houseCtrl().collectOutput(kind);
    house().markCollected();
    this.button.visible = false;
  }
}

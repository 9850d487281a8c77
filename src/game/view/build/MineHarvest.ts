/** The button over the mines: it shows once it is worth the player's while to fetch what they have brought. */
import { AudioConst } from '#core/const/AudioConst';
import { house, houseCtrl } from '#core/features';
import { UIUtil } from '#core/utils/UIUtil';
import type { Button } from '#engine';
import { MINES } from '#game/model/rules/baseBuildings';

export class MineHarvest {
  private readonly button: Button;

  constructor(button: Button) {
    this.button = button;
    UIUtil.onTapScale(button, this.onCollectTap, this, AudioConst.EFFECT_ID.SHOUHUO);
  }

  /** After a harvest the mines are left alone until one reports that it is worth coming again. */
  refresh(): void {
    const { lastCollectAt, outputReadyAt } = house();
    const hasOutput = MINES.some(kind => house().findBuildingByType(kind)?.hasOutput);
    this.button.visible = hasOutput && (lastCollectAt === 0 || outputReadyAt > 0);
  }

  private onCollectTap(): void {
    for (const kind of MINES) houseCtrl().collectOutput(kind);
    house().markCollected();
    this.button.visible = false;
  }
}

/** Asks whether the player really wants to leave the palace of silence. */

import { BaseView } from '#core/base/BaseView';
import { arenaCtrl, battles } from '#core/features';
import { getText } from '#core/getText';
import { UIUtil } from '#core/utils/UIUtil';
import { unless } from '#game/model/common/Barrier';
import { keepBarrier } from '#game/view/common/parts/showBarrier';

export interface MapOutTipView extends Skin<'MapOutTipSkin'> {}
export class MapOutTipView extends BaseView {
  constructor() {
    super();
    this.skinName = 'MapOutTipSkin';
    UIUtil.onTap(this.noBtn, this.close, this);
    UIUtil.onTap(this.yesBtn, this.leave, this);
    keepBarrier(this.yesBtn, () => unless(battles().isIdleBattle, getText('DEVIL_PALACE_IN_BATTLE')));
  }

  private leave(): void {
    this.close();
    arenaCtrl().requestPalaceLeave();
  }
}

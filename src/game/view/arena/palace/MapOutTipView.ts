/** Asks whether the player really wants to leave the palace of silence. */

import { BaseView } from '#core/base/BaseView';
import { arenaCtrl, battles } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { UIUtil } from '#core/utils/UIUtil';

/**
 * Wires the two answers of the question: one tap only closes the window, the other closes it and
 * then asks to be let out of the palace, unless a battle is still going on.
 */
export interface MapOutTipView extends Skin<'MapOutTipSkin'> {}
export class MapOutTipView extends BaseView {
  constructor() {
    super();
    this.skinName = 'MapOutTipSkin';
    UIUtil.onTap(this.noBtn, this.close, this);
    UIUtil.onTap(this.yesBtn, this.leave, this);
  }

  private leave(): void {
    this.close();
    // The window is closed by now, so during a battle the player gets only the message, and no
    // request goes out.
    if (battles().isIdleBattle) arenaCtrl().requestPalaceLeave();
    else GameGlobal.tips.refuse(getText('DEVIL_PALACE_IN_BATTLE'));
  }
}

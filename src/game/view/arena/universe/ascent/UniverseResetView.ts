/** The answers at the gate can be given anew, for a price that is taken once they are. */

import { BaseView } from '#core/base/BaseView';
import { carbon } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { PARAMETER } from '#data/const/parameters';
import { barrierToSpend } from '#game/model/common/barrierToSpend';
import { CostItem3Renderer } from '#game/view/common/cells/CostItem3Renderer';
import { keepBarrier } from '#game/view/common/parts/showBarrier';

/** How the questions are asked. */
const PAID = 3;

export interface UniverseResetView extends Skin<'UniverseResetSkin'> {}
/**
 * Confirming takes nothing here: it resets the model and opens the questions in paid mode, where
 * the answers are gathered and sent as a whole.
 */
export class UniverseResetView extends BaseView {
  /**
   * Read once for each window. The list and the barrier use the same array, so the price shown is
   * the price checked.
   */
  private readonly price = ConfigUtil.getParam(PARAMETER.ASCENT_RESET_PRICE);

  constructor() {
    super();
    this.skinName = 'UniverseResetSkin';
    this.costList.itemRenderer = CostItem3Renderer;
    this.costList.items = this.price;
    UIUtil.onTap(this.confirmBtn, this.confirm, this);
    keepBarrier(this.confirmBtn, () => barrierToSpend(...this.price));
  }

  private confirm(): void {
    // The reset comes before the questions open, because that window reads the current step from
    // the same model as soon as it opens.
    carbon().resetUniverse();
    GameGlobal.viewer.open('UNIVERSE_SELECT_ATTR_VIEW', PAID);
    this.close();
  }
}

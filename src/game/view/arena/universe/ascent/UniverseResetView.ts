/** The answers at the gate can be given anew, for a price that is taken once they are. */
import { BaseView } from '#core/base/BaseView';
import { carbon, items } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { PARAMETER } from '#data/const/parameters';
import { CostItem3Renderer } from '#game/view/common/cells/CostItem3Renderer';

/** How the questions are asked. */
const PAID = 3;

export interface UniverseResetView extends Skin<'UniverseResetSkin'> {}
export class UniverseResetView extends BaseView {
  private readonly price = ConfigUtil.getParam(PARAMETER.ASCENT_RESET_PRICE);

  constructor() {
    super();
    this.skinName = 'UniverseResetSkin';
    this.costList.itemRenderer = CostItem3Renderer;
    this.costList.items = this.price;
    UIUtil.onTap(this.confirmBtn, this.confirm, this);
  }

  private confirm(): void {
    if (!items().hasAllCosts(this.price, true)) return;
    carbon().resetUniverse();
    GameGlobal.viewer.open('UNIVERSE_SELECT_ATTR_VIEW', PAID);
    this.close();
  }
}

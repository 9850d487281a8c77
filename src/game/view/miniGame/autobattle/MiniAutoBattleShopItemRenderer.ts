/** A hero card on sale; whoever has the hero makes it stronger with another one. */

import { miniGames } from '#core/features';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { MiniGameConst } from '#data/const/MiniGameConst';
import type { Goods } from '#game/model/miniGame/RecordState';
import { showNotice } from '../../alert/showNotice.ts';
import { ItemCell } from '../../common/cells/ItemCell.ts';
import { purseItem, tellShortage } from '../purses.ts';

/**
 * Draws one card of the shop with its price and sells it at a tap. The data's status steers both:
 * 0 means on sale, and any other value shows the card as bought and refuses the purchase.
 */
const { AUTOBATTLE } = MiniGameConst.GAME;

export interface MiniAutoBattleShopItemRenderer extends Skin<'AutoGoodsSkin'> {}
export class MiniAutoBattleShopItemRenderer extends ItemCell<Goods> {
  constructor() {
    super();
    this.skinName = 'AutoGoodsSkin';
    UIUtil.onTap(this, this.buy, this);
  }

  protected override onData(): void {
    const { cost, id, status } = this.data;
    this.drawItem(id);
    this.costImg.source = UIUtil.iconById(purseItem(cost[0]));
    this.costLbl.text = Util.formatUnits(cost[1]);
    this.boughtGrp.visible = status !== 0;
    UIUtil.setGrayCard(this, status !== 0);
  }

  private buy(): void {
    const { cost, id, status } = this.data;
    // The cost is a pair of item and count; the item also picks the icon of the price and the
    // purse that is checked.
    const [item, count] = cost;
    const model = miniGames();
    if (status !== 0) showNotice('已经购买过了');
    else if (model.currencyAmount(AUTOBATTLE, item) < count) tellShortage(item);
    else {
      model.buyGoods(id);
      // A copy with the new status replaces the data, so the next tap on this card ends at the
      // notice instead of buying twice.
      this.data = { ...this.data, status: 1 };
    }
  }
}

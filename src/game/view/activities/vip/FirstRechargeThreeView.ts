/** Jade for money, as in the window that sells nothing else. */
import { BaseActView } from '#core/base/BaseActView';
import { chargeCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import type { RowOf } from '#data/tables/Tables';
import { ChargeItemRenderer } from '../../recharge/ChargeItemRenderer.ts';
import { showGuestLevel } from '../../recharge/GuestLevel.ts';

const JADE = 1;

export interface FirstRechargeThreeView extends Skin<'FirstRechargeThreeSkin'> {}
export class FirstRechargeThreeView extends BaseActView {
  constructor() {
    super();
    this.skinName = 'FirstRechargeThreeSkin';
    showGuestLevel(this.guestGrp);
    const { productList } = this.productScroller;
    productList.itemRenderer = ChargeItemRenderer;
    productList.on('itemTap', ({ data }) => this.buy(data.item as RowOf<'RECHARGE_FIG'>));
  }

  override refresh(): void {
    this.productScroller.productList.items = ConfigUtil.getChargeByType(JADE);
  }

  private buy(product: RowOf<'RECHARGE_FIG'>): void {
    GameGlobal.sound.playEffect();
    chargeCtrl().pay(product);
  }
}

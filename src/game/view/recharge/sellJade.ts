/** Jade for money, on the parts of a skin that are made of the piece `Products`: one card for each amount. */
import { chargeCtrl } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { CHARGE_TYPE } from '#data/const/charges';
import type { RowOf } from '#data/tables/Tables';
import { ChargeItemRenderer } from './ChargeItemRenderer.ts';
import { showGuestLevel } from './GuestLevel.ts';

type Part = Pick<Skin<'ChargeSkin'>, 'guestGrp' | 'productScroller'>;

export function sellJade({ guestGrp, productScroller: { productList } }: Part): void {
  showGuestLevel(guestGrp);
  productList.itemRenderer = ChargeItemRenderer;
  productList.on('itemTap', ({ data }) => {
    GameGlobal.sound.playEffect();
    chargeCtrl().pay(data.item as RowOf<'RECHARGE_FIG'>);
  });
  const show = (): void => {
    productList.items = ConfigUtil.getChargeByType(CHARGE_TYPE.JADE);
  };
  show();
  keepFresh(productList, show);
}

/** Something for the garden that is sold for money. Once it is paid it waits here to be taken. */

import { chargeCtrl, garden, gardenCtrl } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { JADE } from '#data/const/items';
import { moneyPrice } from '#game/model/common/realMoney';
import type { GardenPurchase } from '#game/model/GardenModel';
import { type OfferRecord, OfferRow } from '../common/rows/OfferRow.ts';

/**
 * An offer without `recharge` asks for row 0. The result may be undefined, and both callers
 * provide for that.
 */
const productOf = ({ cfg }: GardenPurchase) => ConfigUtil.getRow('RECHARGE_FIG', cfg.recharge ?? 0);

export class GardenBuyItemRenderer extends OfferRow<GardenPurchase> {
  constructor() {
    super('PackRowSkin');
  }

  protected describe(purchase: GardenPurchase): OfferRecord {
    const { cfg, num_buy, num_get } = purchase;
    const product = productOf(purchase);
    const offer = { title: product?.name ?? '', goods: cfg.rewards };
    // What is paid but not yet taken comes before any price, limit or lock: the row then offers
    // only to hand it over.
    if (num_get > 0) return { ...offer, price: [], action: '领取', waits: true };
    // A price in gems goes before one in money; without a product the money price is made from 0.
    const price = cfg.gems ? ([[JADE, cfg.gems]] as const) : moneyPrice(product ?? { price: 0 });
    const { text: locked } = garden().barrierToBuy(cfg.kind) ?? {};
    // Spreading an empty or missing text adds nothing, so `locked` exists only when there is a
    // reason to show.
    return { ...offer, price, limit: [num_buy, cfg.limit], ...(locked && { locked }) };
  }

  protected buy(purchase: GardenPurchase): void {
    const product = productOf(purchase);
    // The same test as in `describe`, so the button does what it says.
    if (purchase.num_get > 0) gardenCtrl().claimPurchaseReward(purchase.id);
    else if (product) chargeCtrl().pay({ ...product, id: purchase.cfg.recharge ?? 0 });
  }
}

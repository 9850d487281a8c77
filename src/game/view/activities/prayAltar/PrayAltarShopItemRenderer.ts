/** Goods of the pray altar's shop. They are bought below what tells about them. */

import { activityCtrl, items } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { Util } from '#core/utils/Util';
import { ActivityConst } from '#data/const/ActivityConst';
import type { PrayAltarGoods } from '#game/model/activity/events/PrayAltarState';
import type { Goods } from '../../common/parts/ShopBuyNewView.ts';
import { type OfferRecord, OfferRow } from '../../common/rows/OfferRow.ts';

/**
 * Describes the altar's goods for the common offer row and opens the sale when one is bought.
 * Price and purse are both in COIN. The row itself sends nothing: the order goes out from the
 * callback, with the number picked in the sale.
 */
const COIN = ActivityConst.PRAY_ALTAR_ITEM.SHOP;

export class PrayAltarShopItemRenderer extends OfferRow<PrayAltarGoods> {
  protected describe({ bought, cost, limit, reward }: PrayAltarGoods): OfferRecord {
    const { name = '', quality } = ConfigUtil.getItem(reward[0]) ?? {};
    return {
      title: name,
      ...(quality && { quality }),
      goods: [reward],
      price: [[COIN, cost]],
      limit: [bought, limit],
      keepsButton: true,
    };
  }

  protected buy({ bought, cost, id, limit, reward }: PrayAltarGoods): void {
    // The most that can be bought is the smaller of what the purse and the limit allow. With 35
    // coins, a price of 10, a limit of 5 and 1 bought, the purse allows 3 and the limit 4, so 3 it
    // is.
    const affordable = Math.floor(items().getItemCount(COIN) / cost);
    const goods: Goods = {
      id,
      num: 0,
      cfg: { cost: [COIN, cost], limit_num: Math.min(limit - bought, affordable) },
      callback: count => activityCtrl().prayAltarShopOp(ActivityConst.ALTAR_SHOP.BUY, id, count),
    };
    Util.showForSale(reward[0], goods);
  }
}

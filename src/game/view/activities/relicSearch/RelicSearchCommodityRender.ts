/** Goods for old coins. */

import { activities } from '#core/features';
import { Util } from '#core/utils/Util';
import { ActivityConst } from '#data/const/ActivityConst';
import type { Goods } from '../../common/parts/ShopBuyNewView.ts';
import { type CoinGoods, CoinGoodsRender, isSoldOut } from '../CoinGoodsRender.ts';
import { boughtGoods, type RelicGoods } from './relicGoods.ts';

/**
 * Draws one article of the relic shop, priced in old coins, and opens its details on choice. The
 * same description that fills the cell also decides whether it is sold out, so both agree on how
 * many were bought.
 */
const COIN = ActivityConst.SEARCH_COST_ITEM.SHOP_COST;

export class RelicSearchCommodityRender extends CoinGoodsRender<RelicGoods> {
  protected override readonly longestName = 6;

  protected describe({ cfg: { cost, limit, reward }, id }: RelicGoods): CoinGoods {
    return { reward, price: [COIN, cost], bought: boughtGoods(id), limit };
  }

  /** Locked goods and those that are sold out can only be looked at. */
  protected choose({ cfg, id }: RelicGoods): void {
    const { cost, limit, reward, tier } = cfg;
    // An article opens at its own tier: shop level 2 opens tiers 1 and 2. An unknown shop counts
    // as level 0.
    const isUnlocked = (activities().relicSearchShop?.shopLevel ?? 0) >= tier;
    // A limit of 0 or none leaves limit_num out altogether, instead of passing a limit of 0.
    const offer: Goods = {
      id: reward[0],
      num: boughtGoods(id),
      cfg: { cost: [COIN, cost], discount: 0, ...(limit && { limit_num: limit }) },
      isRelicSearch: true,
      shopId: id,
    };
    const isForSale = isUnlocked && !isSoldOut(this.describe(this.data));
    Util.showItemInfo(reward[0], false, isForSale, offer);
  }
}

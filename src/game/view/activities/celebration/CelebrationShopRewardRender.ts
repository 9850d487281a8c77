/** Goods of the celebration's shop. */

import { activityCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { Util } from '#core/utils/Util';
import { ActivityConst } from '#data/const/ActivityConst';
import type { CelebrationGoods } from '#game/model/activity/events/CelebrationState';
import type { Goods } from '../../common/parts/ShopBuyNewView.ts';
import { type CoinGoods, CoinGoodsRender, isSoldOut } from '../CoinGoodsRender.ts';

/**
 * Draws one article of the shop and answers when it is chosen. describe brings cost, limit and
 * purchases into the shape that CoinGoodsRender works with, and choose uses the same shape to test
 * whether anything is left.
 */
const COIN = ActivityConst.CELEBRATION_ITEM.SHOP;
const LOCKED = '花市等级不足，收集更多花瓣后再来';

export class CelebrationShopRewardRender extends CoinGoodsRender<CelebrationGoods> {
  protected describe({ buyCount, cost, limit_num, reward }: CelebrationGoods): CoinGoods {
    return { reward, price: [COIN, cost], bought: buyCount, limit: limit_num };
  }

  protected choose(goods: CelebrationGoods): void {
    const { buyCount, cost, isOpen, key, limit_num, reward } = goods;
    // An article that is both sold out and locked is refused as sold out, since that is tested
    // first.
    if (isSoldOut(this.describe(goods))) GameGlobal.tips.refuse(getText('SOLD_OUT'));
    else if (!isOpen) GameGlobal.tips.refuse(LOCKED);
    else {
      const offer: Goods = {
        id: key,
        num: buyCount,
        cfg: { cost: [COIN, cost], limit_num, discount: 0 },
        shopId: key,
        // The purchase is sent only from this callback, with the count it is given.
        callBack: count => activityCtrl().celebrationShopOp(ActivityConst.SHOP_OPERATION.BUY, key, count),
      };
      Util.showForSale(reward[0], offer);
    }
  }
}

/** Goods of the celebration's shop. A tap opens what tells about them, with a panel to buy them there. */
import { ActivityConst } from '#core/const/ActivityConst';
import { activityCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { ItemRenderer } from '#engine';
import { SHOP_OPERATION } from '#game/ctrl/activity/CelebrationMessages';
import type { CelebrationGoods } from '#game/model/activity/CelebrationState';
import { SmallItemRenderer } from '../../common/cells/SmallItemRenderer.ts';
import type { Goods } from '../../common/parts/ShopBuyNewView.ts';

const COIN = ActivityConst.CELEBRATION_ITEM.SHOP;
const LONGEST_NAME = 8;
const SOLD_OUT = '已售罄';
const LOCKED = '花市等级不足，收集更多花瓣后再来';

export interface CelebrationShopRewardRender extends Skin<'ShopGoodsSkin'> {}
export class CelebrationShopRewardRender extends ItemRenderer<CelebrationGoods> {
  constructor() {
    super();
    this.skinName = 'ShopGoodsSkin';
    this.itemList.itemRenderer = SmallItemRenderer;
    this.costGrp.costImg.source = UIUtil.iconById(COIN);
    this.discountGrp.visible = this.lockGrp.visible = false;
    UIUtil.onTap(this, this.buy, this);
  }

  private get isSoldOut(): boolean {
    return this.data.buyCount >= this.data.limit_num;
  }

  protected override onData(): void {
    const { buyCount, cost, limit_num, reward } = this.data;
    this.nameLbl.text = (ConfigUtil.getItem(reward[0])?.name ?? '').slice(0, LONGEST_NAME);
    this.itemList.items = [reward];
    this.costGrp.costLbl.text = `${cost}`;
    this.limitGrp.limitLbl.text = `限购 ${buyCount}/${limit_num}`;
    this.soldGrp.visible = this.isSoldOut;
  }

  private buy(): void {
    const { buyCount, cost, isOpen, key, limit_num, reward } = this.data;
    if (this.isSoldOut) GameGlobal.tips.tip(SOLD_OUT);
    else if (!isOpen) GameGlobal.tips.tip(LOCKED);
    else {
      const goods: Goods = {
        id: key,
        num: buyCount,
        cfg: { cost: [COIN, cost], limit_num },
        shopId: key,
        callBack: count => activityCtrl().celebrationShopOp(SHOP_OPERATION.BUY, key, count),
      };
      Util.showItemInfo(reward[0], false, true, goods);
    }
  }
}

/** Goods on a card. A tap opens what tells about them, with a panel to buy them there. */
import { player } from '#core/features';
import { getText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { fitWidth } from '#core/utils/ui/fitWidth';
import { ItemRenderer } from '#engine';
import type { ShopGoods } from '#game/model/ShopModel';
import { isLocked, LimitType } from '#rules/prices/goods';
import { goodsPrice } from '#rules/prices/prices';
import { SmallItemRenderer } from '../common/cells/SmallItemRenderer.ts';

/**
 * Fills a goods card from its configuration and the number already bought. Each new record passes
 * through onData, which sets name, price and discount and then leaves the purchase limit and the
 * lock to their own methods. ShopItem2Renderer builds on it and adds the sold-out state
 * afterwards.
 */
const LIMITS: Partial<Record<number, string>> = {
  [LimitType.DAY]: '今日',
  [LimitType.WEEK]: '本周',
  [LimitType.EVER]: '限购',
};
/** Of a card's width. */
const ROOM = 160;
const FULL_PRICE = 10_000;
/**
 * A kind of unlock condition, not a level to reach: it is compared with the first value of unlock.
 */
const VIP_LEVEL = 3;

export interface ShopItemRender extends Skin<'ShopGoodsSkin'> {}
export class ShopItemRender extends ItemRenderer<ShopGoods> {
  constructor() {
    super();
    this.skinName = 'ShopGoodsSkin';
    this.itemList.itemRenderer = SmallItemRenderer;
    UIUtil.onTap(this, () => Util.showForSale(this.data.cfg.item[0], this.data));
  }

  protected override onData(): void {
    const { cfg, num } = this.data;
    const [currency, price] = goodsPrice(cfg);
    // A missing discount or 0 counts as the full price. A value of 8000 is below 10000 and is
    // shown as 8折, that is 80 percent.
    const discount = cfg.discount || FULL_PRICE;
    this.nameLbl.text = ConfigUtil.getItem(cfg.item[0])?.name ?? '';
    fitWidth(this.nameLbl, ROOM);
    this.itemList.items = [cfg.item];
    this.costGrp.costImg.source = UIUtil.iconById(currency);
    this.costGrp.costLbl.text = Util.formatUnitsWide(price);
    this.discountGrp.visible = discount < FULL_PRICE;
    this.discountGrp.discountLbl.text = `${discount / 1000}折`;
    this.showLimit(cfg, num);
    // Hidden by default; ShopItem2Renderer sets it again after calling this method.
    this.soldGrp.visible = false;
    this.showLock();
  }

  private showLimit({ limitType = 0, limit_num = 0 }: ShopGoods['cfg'], bought: number): void {
    this.limitGrp.visible = limit_num > 0;
    this.limitGrp.limitLbl.text = `${LIMITS[limitType] ?? '限购'} ${bought}/${limit_num}`;
  }

  private showLock(): void {
    const { level = 0, unlock } = this.data.cfg;
    // Where no unlock condition holds the goods back, the plain level decides. With level 30 and a
    // player at 25, the lock shows and names 30; a missing level counts as 0.
    const [kind, value] = isLocked(this.data.cfg, player()) && unlock ? unlock : [1, level];
    const tooHigh = kind === VIP_LEVEL ? player().vipLevel < value : player().level < value;
    this.lockGrp.visible = tooHigh;
    this.lockGrp.lockLbl.text =
      kind === VIP_LEVEL
        ? getText('GUESTS_ONLY', { own: player().vipLevel, needed: value })
        : getText('SHOP_LIMIT_LEVEL', value);
  }
}

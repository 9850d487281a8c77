/** Goods of the shop window, which also says when they are sold out. */
import { UIUtil } from '#core/utils/UIUtil';
import { isSoldOut } from '#rules/prices/goods';
import { ShopItemRender } from './ShopItemRender.ts';

export class ShopItem2Renderer extends ShopItemRender {
  protected override onData(): void {
    super.onData();
    const soldOut = isSoldOut(this.data.cfg, this.data.num);
    this.soldGrp.visible = soldOut;
    UIUtil.setGray(this.itemList, soldOut);
  }
}

/** A row of up to three goods, as long shops list them. */
import { ItemRenderer } from '#engine';
import type { ShopGoods } from '#game/model/ShopModel';
import { ShopItem2Renderer } from './ShopItem2Renderer.ts';

/** In a row. */
const GOODS = 3;

export const rowsOfGoods = (goods: readonly ShopGoods[]): ShopGoods[][] =>
  Array.from({ length: Math.ceil(goods.length / GOODS) }, (_, row) =>
    goods.slice(row * GOODS, (row + 1) * GOODS),
  );

export interface ShopItemListRenderer extends Skin<'ShopRowSkin'> {}
export class ShopItemListRenderer extends ItemRenderer<readonly ShopGoods[]> {
  constructor() {
    super();
    this.skinName = 'ShopRowSkin';
    this.goodsList.itemRenderer = ShopItem2Renderer;
  }

  protected override onData(): void {
    this.goodsList.items = this.data;
  }
}

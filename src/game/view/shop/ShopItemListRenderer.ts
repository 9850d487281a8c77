/** A row of up to three goods, as long shops list them. */
import { ItemRenderer } from '#engine';
import type { ShopGoods } from '#game/model/ShopModel';
import { ShopItem2Renderer } from './ShopItem2Renderer.ts';

/**
 * Cuts a list of goods into rows of three and shows each row as one cell, which holds an inner
 * list of goods cards.
 */
export const GOODS_IN_ROW = 3;

/**
 * Seven goods give rows of 3, 3 and 1; no goods give no rows.
 */
export const rowsOfGoods = (goods: readonly ShopGoods[]): ShopGoods[][] =>
  Array.from({ length: Math.ceil(goods.length / GOODS_IN_ROW) }, (_, row) =>
    goods.slice(row * GOODS_IN_ROW, (row + 1) * GOODS_IN_ROW),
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

/** Goods that an activity sells for a currency of its own. A tap opens what tells about them, mostly to buy them there. */
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { TextUtil } from '#core/utils/TextUtil';
import { UIUtil } from '#core/utils/UIUtil';
import type { ItemCount } from '#data/tables/Tables';
import { ItemRenderer } from '#engine';
import { SmallItemRenderer } from '../common/cells/SmallItemRenderer.ts';

export interface CoinGoods {
  readonly reward: ItemCount;
  readonly price: ItemCount;
  readonly bought: number;
  /** Any number without it. */
  readonly limit?: number | undefined;
}

/**
 * A limit of 0 counts like a missing one, so such goods never sell out. With a limit of 3, goods
 * bought twice are still on sale, and from the third purchase on they are sold out.
 */
export const isSoldOut = ({ bought, limit }: CoinGoods): boolean => Boolean(limit && bought >= limit);

export interface CoinGoodsRender<Data> extends Skin<'ShopGoodsSkin'>, ItemRenderer<Data> {}
export abstract class CoinGoodsRender<Data> extends ItemRenderer<Data> {
  /** Letters. */
  protected readonly longestName: number = 8;

  constructor() {
    super();
    this.skinName = 'ShopGoodsSkin';
    this.itemList.itemRenderer = SmallItemRenderer;
    this.discountGrp.visible = this.lockGrp.visible = false;
    // The record is read at the moment of the tap, as there is none yet while the constructor
    // runs. Sold out goods reach `choose` as well.
    UIUtil.onTap(this, () => this.choose(this.data));
  }

  protected abstract describe(record: Data): CoinGoods;
  protected abstract choose(record: Data): void;

  protected override onData(): void {
    const goods = this.describe(this.data);
    const [coin, cost] = goods.price;
    // An item without an entry in the table gets an empty name and does not stop the row.
    this.nameLbl.text = TextUtil.beginning(ConfigUtil.getItem(goods.reward[0])?.name ?? '', this.longestName);
    this.itemList.items = [goods.reward];
    this.costGrp.costImg.source = UIUtil.iconById(coin);
    this.costGrp.costLbl.text = `${cost}`;
    this.limitGrp.visible = Boolean(goods.limit);
    // This is written even without a limit, since the group around it is hidden then.
    this.limitGrp.limitLbl.text = `限购 ${goods.bought}/${goods.limit}`;
    this.soldGrp.visible = isSoldOut(goods);
  }
}

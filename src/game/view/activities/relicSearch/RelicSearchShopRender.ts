/** A tier of the shop of the search for relics. */
import { activities } from '#core/features';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { ItemRenderer } from '#engine';
import { RelicSearchCommodityRender } from './RelicSearchCommodityRender.ts';
import { coinsSpent, type RelicGoods } from './relicGoods.ts';

/**
 * Draws one tier as a card: a heading with its number, and its list of goods. The first of the
 * goods speaks for the tier, its `cfg` giving both number and threshold. A locked tier keeps its
 * goods in sight, but grey.
 */
export interface RelicSearchShopRender extends Skin<'GoodsTierSkin'> {}
export class RelicSearchShopRender extends ItemRenderer<readonly RelicGoods[]> {
  constructor() {
    super();
    this.skinName = 'GoodsTierSkin';
    this.goodsList.itemRenderer = RelicSearchCommodityRender;
  }

  protected override onData(): void {
    const { opensAt = 0, tier = 1 } = this.data[0]?.cfg ?? {};
    // Until the shop's data has come its level counts as 0, which locks tier 1 as well.
    const isLocked = (activities().relicSearchShop?.shopLevel ?? 0) < tier;
    const missing = opensAt - coinsSpent();
    this.headGrp.nameLbl.text = `${Util.numeralText(tier)}阶${isLocked ? `　再花费${missing}枚古币开启` : ''}`;
    this.goodsList.items = this.data;
    UIUtil.setGrayCard(this.goodsList, isLocked);
  }
}

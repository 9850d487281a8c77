/** What the crystals of the universe buy. */
import { BaseView } from '#core/base/BaseView';
import { player, shop } from '#core/features';
import { keepFresh } from '#core/fresh';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { Util } from '#core/utils/Util';
import { setShown } from '#core/utils/ui/setShown';
import { CRYSTAL } from '#data/const/items';
import { SHOP } from '#data/const/shops';
import { ShopItemRender } from '#game/view/shop/ShopItemRender';

/**
 * Shows how many crystals the player owns and the goods they pay for. Both are read from the
 * models on each refresh, and both refreshers are handed to keepFresh, so purse and goods can
 * follow a purchase while the window is open.
 */
export interface UniverseShopView extends Skin<'UniverseShopSkin'> {}
export class UniverseShopView extends BaseView {
  constructor() {
    super();
    this.skinName = 'UniverseShopSkin';
    this.goodsList.itemRenderer = ShopItemRender;
    keepFresh(this, this.refreshGoods, this.refreshPurse);
  }

  override onOpen(): void {
    this.refreshPurse();
    this.refreshGoods();
  }

  private refreshPurse(): void {
    const name = ConfigUtil.getItem(CRYSTAL)?.name ?? '';
    this.ownLbl.text = `${name}：${Util.formatTenThousands(player().getResourceAmount(CRYSTAL))}`;
  }

  private refreshGoods(): void {
    // This comes before the goods are read, so that the list reflects the day windows. The tabs
    // count from 0 and the shops from 1, hence the index one lower; a missing tab gives an empty
    // list and the note.
    shop().applyDayWindows();
    // They stand among those of a shop that also takes other things.
    const goods = (shop().goodsByTab[SHOP.SOUL - 1] ?? []).filter(({ cfg }) => cfg.cost[0] === CRYSTAL);
    this.goodsList.items = goods;
    setShown(this.emptyGrp, goods.length === 0);
  }
}

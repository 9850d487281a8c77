/** What the crystals of the universe buy. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { player, shop } from '#core/features';
import { listen } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { Util } from '#core/utils/Util';
import { setShown } from '#core/utils/ui/setShown';
import { ShopItemRender } from '#game/view/shop/ShopItemRender';

const CRYSTAL = 210_238;
/** Its goods stand among those of this shop, which also takes other things. */
const SHOP = 21;

export interface UniverseShopView extends Skin<'UniverseShopSkin'> {}
export class UniverseShopView extends BaseView {
  constructor() {
    super();
    this.skinName = 'UniverseShopSkin';
    this.goodsList.itemRenderer = ShopItemRender;
    listen(this, {
      [MessageConst.SHOP_BUY_LIST_CHANG]: this.refreshGoods,
      [MessageConst.MYSTERY_SHOP_BUY_LIST_CHANG]: this.refreshGoods,
      [MessageConst.PLAYER_DATA_CHANGE]: this.refreshPurse,
      [MessageConst.PACKAGE_DATA_CHANGE]: this.refreshPurse,
    });
  }

  override onOpen(): void {
    this.refreshPurse();
    this.refreshGoods();
  }

  private refreshPurse(): void {
    const name = ConfigUtil.getItem(CRYSTAL)?.name ?? '';
    this.ownLbl.text = `${name}：${Util.formatUnitsB(player().getResourceAmount(CRYSTAL))}`;
  }

  private refreshGoods(): void {
    shop().applyDayWindows();
    const goods = (shop().goodsByTab[SHOP - 1] ?? []).filter(({ cfg }) => cfg.cost[0] === CRYSTAL);
    this.goodsList.items = goods;
    setShown(this.emptyGrp, goods.length === 0);
  }
}

/** A stall in the garden, or the shop by the water: the goods of one shop, or those of them that the stall has. */
import { BaseView } from '#core/base/BaseView';
import { shop } from '#core/features';
import { keepFresh } from '#core/fresh';
import { getText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { setShown } from '#core/utils/ui/setShown';
import { SHOP } from '#data/const/shops';
import { ItemNumRenderer } from '../common/cells/ItemNumRenderer.ts';
import { rowsOfGoods, ShopItemListRenderer } from '../shop/ShopItemListRenderer.ts';

/** By shop. */
const looks = () =>
  ({
    [SHOP.STALLS]: { name: '园中小铺', picture: 'garden_stall_png', words: '好酒换好物，客官随意挑' },
    [SHOP.WATERSIDE]: {
      name: getText('WATERSIDE_SHOP'),
      picture: 'garden_pier_png',
      words: '鳞片闪闪，可换珍宝',
    },
  }) as Readonly<Record<number, { name: string; picture: string; words: string } | undefined>>;

export interface GardenShopView extends Skin<'GardenShopSkin'> {}
/**
 * Opening stores the shop and the stall, sets the name, banner and words, and leaves the goods to
 * refresh(). Since refresh() works from the two fields and takes no arguments, keepFresh can run
 * it for whichever shop was opened last.
 */
export class GardenShopView extends BaseView {
  private shop = 0;
  private event = 0;

  constructor() {
    super();
    this.skinName = 'GardenShopSkin';
    this.goodsList.itemRenderer = ShopItemListRenderer;
    this.purseList.itemRenderer = ItemNumRenderer;
    keepFresh(this, this.refresh);
  }

  /** `event` is the stall, if there is one. */
  override onOpen(shopId: number, event = 0): void {
    this.shop = shopId;
    this.event = event;
    // A shop without an entry in looks() gets empty texts and no picture name, but its goods are
    // still listed.
    const { name = '', picture = '', words = '' } = looks()[shopId] ?? {};
    this.titleLbl.text = name;
    this.bannerImg.source = picture;
    this.wordsLbl.text = words;
    this.refresh();
  }

  private refresh(): void {
    // This comes before the goods are read, so that the list below is taken after the day windows
    // have been applied.
    shop().applyDayWindows();
    // A stall without a row offers nothing, so the filter below lets no goods through and the
    // empty notice appears. With event 0 this list is ignored and the whole shop is shown.
    const ofStall = ConfigUtil.getRow('GARDEN_EVENT_FIG', this.event)?.goods ?? [];
    // Shops count from 1 and tabs from 0: shop 1 is found at index 0.
    const goods = (shop().goodsByTab[this.shop - 1] ?? []).filter(
      ({ id }) => !this.event || ofStall.includes(id),
    );
    this.goodsList.items = rowsOfGoods(goods);
    // Each kind of payment appears once: goods costing items 5, 5 and 8 put 5 and 8 in the purse.
    this.purseList.items = [...new Set(goods.map(({ cfg }) => cfg.cost[0]))];
    setShown(this.emptyGrp, goods.length === 0);
  }
}

/** The shop of the search for relics: old coins buy its goods, and whoever spends many opens the better ones. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { activities, activityCtrl } from '#core/features';
import { keepFresh } from '#core/fresh';
import { listen } from '#core/news';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { ActivityConst } from '#data/const/ActivityConst';
import { clock } from '#engine';
import { sway } from '../../common/parts/sway.ts';
import { RelicSearchShopRender } from './RelicSearchShopRender.ts';
import { listGoods, type RelicGoods } from './relicGoods.ts';
import { leaveWithSearch } from './searchTimeLeft.ts';

const COIN = ActivityConst.SEARCH_COST_ITEM.SHOP_COST;
/** The arrow says that there is more below, but for so many points of it. */
const NEARLY = 40;
/** Points and milliseconds by which it sways. */
const SWAY = [7, 300] as const;

export interface RelicSearchShopView extends Skin<'RelicShopSkin'> {}
export class RelicSearchShopView extends BaseView {
  private tiers: (readonly RelicGoods[])[] = [];

  constructor() {
    super();
    this.skinName = 'RelicShopSkin';
    this.tierScroller.tierList.itemRenderer = RelicSearchShopRender;
    this.purseGrp.iconImg.source = UIUtil.iconById(COIN);
    UIUtil.onTap(this.purseGrp, () => Util.showItemInfo(COIN, true));
    this.tierScroller.on('scroll', this.showArrow, this);
    keepFresh(this, this.refresh);
    leaveWithSearch(this);
    listen(this, { [MessageConst.RELIC_SEARCH_UPDATE]: this.askForShop });
  }

  override onEnter(): void {
    sway(this.arrowGrp.arrowImg, ...SWAY);
  }

  override onOpen(): void {
    if (!activities().relicSearch?.actId) return;
    const goods = listGoods();
    this.tiers = [...new Set(goods.map(({ cfg }) => cfg.tier))].map(tier =>
      goods.filter(({ cfg }) => cfg.tier === tier),
    );
    this.refresh();
    this.askForShop();
  }

  /** Each search has a shop of its own. */
  private askForShop(): void {
    if (activities().relicSearch && !activities().relicSearchShop) activityCtrl().requestRelicShop();
  }

  private refresh(): void {
    this.purseGrp.countLbl.text = `${activities().relicSearch?.coins ?? 0}`;
    if (activities().relicSearchShop) this.tierScroller.tierList.items = this.tiers;
    // Once the list has its height.
    clock.later(() => this.showArrow());
  }

  private showArrow(): void {
    const { height, scrollY, tierList } = this.tierScroller;
    this.arrowGrp.visible = scrollY + height < tierList.contentHeight - NEARLY;
  }
}

/** What the coins of the pray altar buy. */
import { BaseView } from '#core/base/BaseView';
import { activities, activityCtrl, player } from '#core/features';
import { keepFresh } from '#core/fresh';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { ActivityConst } from '#data/const/ActivityConst';
import { leaveWithAltar } from './altarTexts.ts';
import { PrayAltarShopItemRenderer } from './PrayAltarShopItemRenderer.ts';

/**
 * Shows the purse and the goods of the altar's shop. Both are read anew in refresh, so after a
 * purchase the coins and the numbers bought change together. The icon of the coin is set once and
 * opens its description when tapped.
 */
const COIN = ActivityConst.PRAY_ALTAR_ITEM.SHOP;

export interface PrayAltarShopView extends Skin<'PrayAltarShopSkin'> {}
export class PrayAltarShopView extends BaseView {
  constructor() {
    super();
    this.skinName = 'PrayAltarShopSkin';
    this.goodsList.itemRenderer = PrayAltarShopItemRenderer;
    this.purseGrp.iconImg.source = UIUtil.iconById(COIN);
    UIUtil.onTap(this.purseGrp, () => Util.showItemInfo(COIN));
    keepFresh(this, this.refresh);
    leaveWithAltar(this);
  }

  override onEnter(): void {
    // The mark for unseen goods is cleared here at once, without waiting for the server, which is
    // then told that the shop was looked at.
    activities().prayAltarShopUnseen = false;
    activityCtrl().prayAltarShopOp(ActivityConst.ALTAR_SHOP.LOOK);
  }

  override onOpen(): void {
    this.refresh();
  }

  private refresh(): void {
    this.purseGrp.countLbl.text = Util.formatDecimalUnits(player().getResourceAmount(COIN));
    this.goodsList.items = activities().getPrayAltarShopRows();
  }
}

/** Asks how many of a thing the player wants to sell or to use. */
import { BaseView } from '#core/base/BaseView';
import { itemCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { setShown } from '#core/utils/ui/setShown';
import type { ValueOf } from '#data/const/ValueOf';
import type { ItemCount } from '#data/tables/Tables';
import type { BagPropItemData } from '#game/model/package/BagPropItemData';
import { ItemIconRenderer4 } from '#game/view/common/cells/ItemIconRenderer4';

type Thing = Pick<BagPropItemData, 'bagKind' | 'count' | 'itemId' | 'uid'>;

export const MODE = { SELL: 1, USE: 2 } as const;
export type Mode = ValueOf<typeof MODE>;

const MOST = 999;

export interface ItemInfoPop extends Skin<'ItemInfoSkin'> {}
export class ItemInfoPop extends BaseView {
  /**
   * Kept from onOpen until confirm, which does nothing but close the window when this is null.
   */
  private item: Thing | null = null;
  private mode: Mode = MODE.USE;
  /** What a merchant gives for one. */
  private price: ItemCount | undefined;
  /**
   * Written by choose alone, which keeps it from 0 to maxCount.
   */
  private count = 1;
  private maxCount = 1;

  constructor() {
    super();
    this.skinName = 'ItemInfoSkin';
    this.priceGrp.priceList.itemRenderer = ItemIconRenderer4;
    const { countGrp } = this;
    countGrp.zeroBtn.on('tap', () => this.choose(0));
    countGrp.minusBtn.on('tap', () => this.choose(this.count - 1));
    countGrp.plusBtn.on('tap', () => this.choose(this.count + 1));
    countGrp.maxBtn.on('tap', () => this.choose(this.maxCount));
    UIUtil.onTap(this.yesBtn, this.confirm, this);
    UIUtil.onTap(this.noBtn, this.close, this);
  }

  override onOpen(item: Thing | null, mode: Mode): void {
    const row = item ? ConfigUtil.getItem(item.itemId) : undefined;
    this.item = item;
    this.mode = mode;
    this.price = mode === MODE.SELL ? row?.price : undefined;
    if (!item || !row) return;
    this.titleLbl.text = getText(mode === MODE.SELL ? 'CHU_SHOU_STR' : 'SHI_YONG_STR');
    this.frameImg.source = UIUtil.qualityFrame(row.quality);
    this.iconImg.source = UIUtil.itemIconPath(row.icon);
    this.nameLbl.text = row.name;
    UIUtil.showQuality(this.nameLbl, row.quality);
    this.ownedLbl.text = getText('OWNED', Util.formatDecimalUnits(item.count));
    // Selling always lets the player choose a number. Using does so only for things whose row has
    // batch 1; of others exactly one is used.
    const several = mode === MODE.SELL || row.batch === 1;
    setShown(this.countGrp, several);
    // Has to be set before choose, which cuts the count down to it. Of 1500 owned, 999 can be
    // chosen at once; of 20, all 20. The window starts with that highest number.
    this.maxCount = several ? Math.min(MOST, item.count) : 1;
    this.choose(this.maxCount);
  }

  private choose(count: number): void {
    // The buttons pass numbers beyond the ends: minus at 0 asks for -1 and stays at 0, plus at the
    // maximum stays there.
    this.count = Math.max(0, Math.min(count, this.maxCount));
    this.countGrp.countLbl.text = String(this.count);
    this.refreshPrice();
  }

  private refreshPrice(): void {
    const { count, price } = this;
    setShown(this.priceGrp, price);
    // The price holds an item id and an amount for one: at 20 apiece, a count of 3 shows 60. A
    // count of 0 empties the list, while the group stays for as long as there is a price.
    this.priceGrp.priceList.items = price && count > 0 ? [[price[0], price[1] * count]] : [];
  }

  private confirm(): void {
    const { count, item, mode } = this;
    // If nothing can be sent, the window stays open and keeps the chosen number. With a count of 0
    // nothing would be sent anyway, so the window just closes.
    if (item && count > 0 && !GameGlobal.socket.canSend()) return;
    this.close();
    if (!item || count <= 0) return;

    // A sale names the very stack by its bag and uid; use goes by the item's id.
    if (mode === MODE.SELL) itemCtrl().sellItem(item.bagKind, item.uid, count);
    else itemCtrl().useItem(item.itemId, count);
  }
}

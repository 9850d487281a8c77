/** All shops that are open to the player: groups at the side, their shops along the top, goods in rows below. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { items, jumpCtrl, player, shop } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { setShown } from '#core/utils/ui/setShown';
import { SHOP, type ShopId } from '#data/const/shops';
import type { ItemCount } from '#data/tables/Tables';
import { clock, type DisplayNode, stopTweens, tween } from '#engine';
import { bestPurchase } from '#game/model/hero/bestStep';
import type { ShopGoods, ShopTab } from '#game/model/ShopModel';
import { ItemNumRenderer } from '../common/cells/ItemNumRenderer.ts';
import { standBetweenBars } from '../main/barInsets.ts';
import { offersRecharge } from '../recharge/offersRecharge.ts';
import { GOODS_IN_ROW, rowsOfGoods, ShopItemListRenderer } from './ShopItemListRenderer.ts';

const GROUP_NAMES = ['', '珍宝', '修行', '争锋', '历练'];

const MARKS = {
  [SHOP.CHANGING]: 'newMarkTab2',
  [SHOP.FATE_STAR]: 'newMarkTab10',
  [SHOP.TALISMAN]: 'newMarkTab15',
} as const;
const markOf = (type?: ShopId) => MARKS[type as keyof typeof MARKS];

interface Group {
  readonly type: number;
  readonly name: string;
  readonly data: readonly ShopTab[];
  readonly up: string;
  readonly down: string;
}

interface Tab {
  readonly type: ShopId | undefined;
  readonly name: string;
  readonly source: readonly number[];
  readonly source_way: string;
  readonly words: number;
  readonly update_time: boolean;
}

const tabOf = ({ cfg }: ShopTab): Tab => ({
  type: cfg.id,
  name: cfg.name,
  source: typeof cfg.currency === 'number' ? [cfg.currency] : cfg.currency,
  source_way: cfg.source,
  words: cfg.words ?? 0,
  update_time: cfg.updates === 1,
});

/** The merchant praises goods above this quality. */
const COMMON_QUALITY = 4;
/** How much of a row has to be gone before the list snaps to the next one. */
const SNAP = 0.6;
const ROW_GAP = 10;
const SNAP_TIME = 100;
/** Milliseconds until the cells of the tabs stand. */
const SETTLED = 50;

export interface ShopWin extends Skin<'ShopSkin'> {}
export class ShopWin extends BaseView {
  override hasMask = false;

  /** What the player has come for, and how many of it he needs. */
  private wanted: ItemCount | undefined;
  private currentTabType?: ShopId | undefined;
  private markTimer = 0;

  constructor() {
    super();
    this.skinName = 'ShopSkin';
    this.currencyList.itemRenderer = ItemNumRenderer;
    this.goodsScroller.goodsList.itemRenderer = ShopItemListRenderer;
    UIUtil.onChange(this.groupBar, this.selectGroup, this);
    UIUtil.onChange(this.tabBar, this.selectTab, this);
    UIUtil.onTap(this.chargeBtn, () => GameGlobal.viewer.show('CHARGE_WIN'));
    for (const end of ['touchEnd', 'releaseOutside'] as const)
      this.goodsScroller.on(end, this.snapGoodsList, this);
    keepFresh(this, this.refreshGoods, this.refreshCurrencies, this.updateRechargeButton, this.showTabMarks);
  }

  override applySafeArea(): void {
    this.percentHeight = null;
    standBetweenBars(this);
  }

  override onEnter(): void {
    shop().applyDayWindows();
    this.groupBar.items = shop()
      .listTabs()
      .flatMap((data, type): Group[] => {
        const icon = `shop_group_${type}`;
        const name = GROUP_NAMES[type] ?? '';
        return data.length > 0 ? [{ type, name, data, up: `${icon}_png`, down: `${icon}_on_png` }] : [];
      });
    this.groupBar.selectedIndex = 0;
  }

  /** Without a shop it begins with the first one; an item opens with its panel to buy it. */
  override onOpen(type?: ShopId, item = 0): void {
    this.wanted = undefined;
    const groups = this.groupBar.items as readonly Group[];
    const group = groups.findIndex(({ data }) => data.some(({ cfg }) => cfg.id === type));
    if (group >= 0) this.groupBar.selectedIndex = group;
    this.selectGroup();
    if (group >= 0) {
      this.tabBar.selectedIndex = (this.tabBar.items as readonly Tab[]).findIndex(tab => tab.type === type);
      this.selectTab();
    }
    const goods = shop().goodsWith(item, type);
    if (goods) Util.showForSale(item, goods);
    this.updateRechargeButton();
  }

  override seek(item: number, needed: number): void {
    // Whoever only asks for it wants one more.
    this.wanted = [item, needed || player().getResourceAmount(item) + 1];
    this.refreshGoods();
    this.bringIntoSight(this.placeOf(item));
  }

  override onExit(): void {
    clock.cancel(this.markTimer);
  }

  override tick(): void {
    this.updateCountdown();
  }

  /** For the hand: what the player has come for, and once that is bought, or cannot be, the way back. */
  override findHandPart(): DisplayNode | undefined {
    // What else makes stronger takes a while to find out.
    const [item = 0, needed = 0] = this.sought ?? [];
    const place = this.placeOf(item);
    // On other shelves it shows the way back: there the player looks around by himself, maybe with jade.
    if (place < 0) return item ? this.closeBtn : undefined;
    if (items().hasEnough(item, needed) || !shop().sells(item, 1, this.tab?.type)) return this.closeBtn;
    this.bringIntoSight(place);
    const row = Math.floor(place / GOODS_IN_ROW);
    const { goodsList } = this.goodsScroller;
    return (goodsList.cellAt(row) as ShopItemListRenderer | undefined)?.goodsList.cellAt(
      place % GOODS_IN_ROW,
    );
  }

  /** Who has bought what makes him stronger finds here what else does. */
  private get sought(): ItemCount | undefined {
    const { tab, wanted } = this;
    if (!wanted || !jumpCtrl().seeksStrength || !items().hasEnough(...wanted)) return wanted;
    const more = bestPurchase();
    return more && shop().sells(more[0], 1, tab?.type) ? more : wanted;
  }

  /** Below 0 where it isn't sold. */
  private placeOf(item: number): number {
    return this.shelf.findIndex(({ cfg }) => cfg.item[0] === item);
  }

  private bringIntoSight(place: number): void {
    if (place >= 0)
      UIUtil.scrollDownTo(this.goodsScroller.goodsList, Math.floor(place / GOODS_IN_ROW), ROW_GAP);
  }

  private get tab(): Tab | undefined {
    return this.tabBar.selectedItem as Tab | undefined;
  }

  private get shelf(): readonly ShopGoods[] {
    return shop().goodsByTab[(this.tab?.type ?? 0) - 1] ?? [];
  }

  /** With the mark of what the player has come for. */
  private get goods(): readonly ShopGoods[] {
    const [item, needed = 0] = this.sought ?? [];
    return this.shelf.map(one => (one.cfg.item[0] === item ? { ...one, needed } : one));
  }

  // ---- tabs

  private selectGroup(): void {
    const group = this.groupBar.selectedItem as Group | undefined;
    this.tabBar.items = (group?.data ?? []).map(tabOf);
    this.tabBar.selectedIndex = 0;
    this.selectTab();
    clock.cancel(this.markTimer);
    this.markTimer = clock.after(SETTLED, () => {
      this.showTabMarks();
      UIUtil.scrollToIndex(this.tabBar, this.tabBar.selectedIndex, 0);
    });
  }

  private selectTab(): void {
    const { tab } = this;
    if (!tab) return;
    this.refreshCurrencies();
    this.refreshGoods();
    if (tab.type !== this.currentTabType) {
      stopTweens(this.goodsScroller.goodsList);
      this.goodsScroller.stop();
      this.goodsScroller.goodsList.scrollY = 0;
    }
    this.currentTabType = tab.type;
    if (tab.words) this.playNarration(tab.words);
    const mark = markOf(tab.type);
    if (!mark) return;
    UIUtil.hideRedDot(this.tabBar.cellAt(this.tabBar.selectedIndex));
    shop()[mark] = false;
    tell(MessageConst.SHOP_CHECK_SHINE);
  }

  private showTabMarks(): void {
    (this.tabBar.items as readonly Tab[]).forEach(({ type }, i) => {
      const mark = markOf(type);
      // What is new in the open shop is seen at once.
      UIUtil.setRedDot(this.tabBar.cellAt(i), mark && shop()[mark] && i !== this.tabBar.selectedIndex);
    });
  }

  // ---- what is shown of a shop

  private refreshGoods(): void {
    shop().applyDayWindows();
    const { goods } = this;
    this.goodsScroller.goodsList.items = rowsOfGoods(goods);
    this.emptyGrp.visible = goods.length === 0;
    this.updateCountdown();
  }

  private refreshCurrencies(): void {
    const { source = [], source_way = '' } = this.tab ?? {};
    this.currencyList.items = source;
    this.sourceLbl.text = source_way && `产自：${source_way}`;
    const { coinLbl, jadeLbl, expLbl } = this.purseGrp;
    const { resource1001, resource1002, resource1004 } = player();
    coinLbl.text = Util.formatDecimalUnits(resource1002);
    jadeLbl.text = Util.formatDecimalUnits(resource1001);
    expLbl.text = Util.formatDecimalUnits(resource1004);
  }

  private updateCountdown(): void {
    const left = Util.remainingMs(shop().refreshTime);
    setShown(this.refreshLbl, Boolean(this.tab?.update_time) && left > 0);
    this.refreshLbl.text = `距上新 ${Util.formatCountdown(left)}`;
  }

  private updateRechargeButton(): void {
    this.chargeBtn.visible = offersRecharge();
  }

  /** Once for each change of goods, if there is anything rare. */
  private playNarration(words: number): void {
    if (shop().narrationPlayed) return;
    const rare = this.goods.flatMap(({ cfg }) => {
      const item = ConfigUtil.getItem(cfg.item[0]);
      return item && item.quality > COMMON_QUALITY ? [item.name] : [];
    });
    if (rare.length === 0) return;
    const text = ConfigUtil.getField('DIALOG', words, 'text', '') + rare.join('、');
    GameGlobal.viewer.open('BATTLE_DIALOG_UI')?.playText(text);
    shop().narrationPlayed = true;
  }

  // ---- the list comes to rest with whole rows

  private snapGoodsList(): void {
    const { goodsScroller } = this;
    const { goodsList } = goodsScroller;
    const row = goodsList.childAt(0)?.height ?? 0;
    const limit = goodsList.contentHeight - goodsScroller.height;
    const at = goodsList.scrollY;
    if (row === 0 || limit <= 0 || at < 0 || at > limit) return;
    const step = row + ROW_GAP;
    const rows = Math.floor(at / step) + (at % step > SNAP * row ? 1 : 0);
    goodsScroller.stop();
    stopTweens(goodsList);
    tween(goodsList).to({ scrollY: Math.min(limit, Math.max(0, rows * step - ROW_GAP)) }, SNAP_TIME);
  }
}

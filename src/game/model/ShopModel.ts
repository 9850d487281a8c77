/** What every shop offers, and how much of it the player has bought. */
import { BaseModel } from '#core/base/BaseModel';
import { activities, carbon, common, game, items, player } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { Util } from '#core/utils/Util';
import type { FeatureId } from '#data/const/SystemConst';
import { SHOP, type ShopId } from '#data/const/shops';
import type { Seconds } from '#data/const/time';
import { DAY } from '#data/const/time';
import type { ItemCount, RowOf, ShopGoodsRow } from '#data/tables/Tables';
import { isBoughtUp, isInSeason, isLocked, leftOf, offeredAt } from '#rules/prices/goods';
import { goodsPrice } from '#rules/prices/prices';
import { type Barrier, unless } from './common/Barrier.ts';
import { hiddenHero } from './hero/shyHero.ts';
import type { Reply } from './Reply.ts';

type Bought = Reply<'SC_SHOP_BUYDATAUPDATE'>;

export interface ShopGoods {
  readonly id: number;
  readonly cfg: ShopGoodsRow;
  /** How many the player has bought. */
  num: number;
  /** So many of the thing the player has come for. */
  readonly needed?: number;
}

/** So many things at a time, and how often. */
export interface Offer {
  readonly price: ItemCount;
  readonly each: number;
  readonly left: number;
}

/** A shop that is open, with what it sells today. */
export interface ShopTab {
  readonly cfg: RowOf<'SHOP_WIN_FIG'>;
  readonly data: readonly ShopGoods[];
}

const rowsOfShops = (): (readonly [id: number, cfg: ShopGoodsRow])[] =>
  Object.entries(ConfigUtil.getTable('SHOP_FIG') ?? {}).map(([key, row]) => [Number(key), row]);

export class ShopModel extends BaseModel {
  /** Shops 2, 10 and 15 have goods that the player has not seen. */
  newMarkTab2 = true;
  newMarkTab10 = true;
  newMarkTab15 = true;

  boughtList: Bought[] = [];
  /** On the server's clock. */
  refreshTime: Seconds = 0;
  lastBought: Bought | null = null;
  /** The goods of the changing shop as they were told with the others, and at the last change. */
  refreshTabList: readonly Bought[] = [];
  refreshedTabList: readonly Bought[] = [];
  /** By number of the shop, from 1: that of shop 1 comes first. */
  allGoodsByTab: ShopGoods[][] = [];
  /** Without what is out of season. Readers call `applyDayWindows` before. */
  goodsByTab: ShopGoods[][] = [];
  /** The rare goods of the changing shop have been announced. */
  narrationPlayed = false;

  // ---- what the server tells

  setShopInfo({ bought, changing, refreshTime }: Reply<'SC_SHOP_DATA'>): void {
    this.boughtList = [...bought];
    this.refreshTabList = changing;
    this.refreshTime = refreshTime;
    this.buildGoods();
    this.fillRefreshTab(changing);
    this.applyDayWindows();
  }

  setBuyResult(bought: Bought): void {
    this.lastBought = bought;
    this.updateBoughtCount(bought);
  }

  private updateBoughtCount(bought: Bought): void {
    const shop = ConfigUtil.getRow('SHOP_FIG', bought.id)?.shop ?? 0;
    for (const shops of [this.allGoodsByTab, this.goodsByTab])
      updateGoodsEntry(shops[shop - 1] ?? [], bought);
    this.boughtList = [...this.boughtList.filter(({ id }) => id !== bought.id), bought];
  }

  setRefresh({ changing, refreshTime }: Reply<'SC_SHOP_MYSTERYDATAUPDATE'>): void {
    this.refreshedTabList = changing;
    this.newMarkTab2 = true;
    this.refreshTime = refreshTime;
    this.fillRefreshTab(changing);
    this.narrationPlayed = false;
  }

  /** The player has seen what is new. */
  clearNotices(): void {
    this.newMarkTab2 = false;
    this.newMarkTab10 = false;
    this.newMarkTab15 = false;
  }

  forwardToPlatform(notice: Reply<'SC_PAY_RESULT'>): void {
    GameGlobal.platform.forwardToSdk(notice);
  }

  // ---- the goods

  private buildGoods(): void {
    const hidden = hiddenHero();
    this.allGoodsByTab = [];
    for (const [id, cfg] of rowsOfShops()) {
      const { shop } = cfg;
      if (cfg.item[0] === hidden) continue;
      while (this.allGoodsByTab.length < shop) this.allGoodsByTab.push([]);
      const num = this.boughtCount(id);
      if (shop !== SHOP.CHANGING && !isBoughtUp(cfg, num))
        this.allGoodsByTab[shop - 1]?.push({ id, cfg, num });
    }
    for (const goods of this.allGoodsByTab) goods.sort(this.compareGoods);
  }

  private fillRefreshTab(changing: readonly Bought[]): void {
    const goods = changing.flatMap(({ id, num }) => {
      const cfg = ConfigUtil.getRow('SHOP_FIG', id);
      return cfg ? [{ id, cfg, num }] : [];
    });
    while (this.allGoodsByTab.length < SHOP.CHANGING) this.allGoodsByTab.push([]);
    this.allGoodsByTab[SHOP.CHANGING - 1] = goods.sort(this.compareGoods);
  }

  /** Locked goods come last. */
  compareGoods = (a: ShopGoods, b: ShopGoods): number =>
    Number(isLocked(a.cfg, player())) - Number(isLocked(b.cfg, player())) ||
    (a.cfg.sort ?? 0) - (b.cfg.sort ?? 0);

  /** Goods come and go with the days of the server, and of some there are more the further the player is. */
  applyDayWindows(): void {
    const day = Math.floor((Util.serverNow() - game().openTime) / DAY);
    const stage = carbon().getCurrentStageId();
    this.goodsByTab = this.allGoodsByTab.map(goods =>
      goods
        .filter(({ cfg }) => isInSeason(cfg, day))
        .map(one => (one.cfg.limitStages ? { ...one, cfg: offeredAt(one.cfg, stage) } : one)),
    );
  }

  boughtCount(goods: number): number {
    return this.boughtList.find(({ id }) => id === goods)?.num ?? 0;
  }

  /** The first goods of any shop, or of that one, that hold the item: for windows that sell what they need. */
  goodsWith(item: number, shop?: ShopId): ShopGoods | undefined {
    const found = rowsOfShops().find(
      ([, cfg]) => cfg.item[0] === item && (shop === undefined || cfg.shop === shop),
    );
    return found && { id: found[0], cfg: found[1], num: this.boughtCount(found[0]) };
  }

  /** What a closed shop waits for. */
  barrierTo(shop: ShopId): Barrier | undefined {
    const cfg = ConfigUtil.getRow('SHOP_WIN_FIG', shop);
    return cfg && barrierOf(cfg);
  }

  /** Whether the shop has it today, be it sold out or locked. */
  offers(item: number, shop = 0): boolean {
    this.applyDayWindows();
    return this.goodsByTab[shop - 1]?.some(({ cfg }) => cfg.item[0] === item) ?? false;
  }

  /** What open shops, or that one, still sell of it to the player. */
  offersOf(item: number, shop?: ShopId): Offer[] {
    const open = this.listTabs().flat();
    const goods = open.flatMap(({ cfg, data }) => (shop === undefined || cfg.id === shop ? data : []));
    return goods.flatMap(({ cfg, num }) => {
      const [offered, each = 1] = cfg.item;
      if (offered !== item || isLocked(cfg, player())) return [];
      return [{ price: goodsPrice(cfg), each, left: leftOf(cfg, num) }];
    });
  }

  /** Whether an open shop, or that one, still sells the player so many of it for what he has. */
  sells(item: number, count: number, shop?: ShopId): boolean {
    return this.offersOf(item, shop).some(({ each, left, price }) => {
      const times = Math.ceil(count / each);
      return times <= left && items().paysFor([price], times);
    });
  }

  /** The open shops by their group. */
  listTabs(): ShopTab[][] {
    const groups: ShopTab[][] = [];
    this.goodsByTab.forEach((data, i) => {
      const id = (i + 1) as ShopId;
      const cfg = ConfigUtil.getRow('SHOP_WIN_FIG', id);
      if (!cfg || barrierOf(cfg)) return;
      const group = cfg.group ?? 1;
      while (groups.length <= group) groups.push([]);
      groups[group]?.push({ cfg: { ...cfg, id }, data });
    });
    for (const group of groups) group.sort((a, b) => (a.cfg.sort ?? 0) - (b.cfg.sort ?? 0));
    return groups;
  }
}

function updateGoodsEntry(goods: ShopGoods[], { id, num }: Bought): void {
  const place = goods.findIndex(its => its.id === id);
  const found = goods[place];
  if (!found) return;
  if (isBoughtUp(found.cfg, num)) goods.splice(place, 1);
  else found.num = num;
}

function barrierOf({ condition }: RowOf<'SHOP_WIN_FIG'>): Barrier | undefined {
  if (condition?.[0] === 1) return common().barrierTo(condition[1] as FeatureId);
  if (condition?.[0] === 2)
    return unless(
      condition[1].some(id => activities().openActivities[id]),
      '活动期间开放',
    );
  return undefined;
}

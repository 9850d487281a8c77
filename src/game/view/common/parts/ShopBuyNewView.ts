/**
 * Sells something below what tells about it: drives the shared piece `BuyPanel` of a window that was opened from a
 * shop. The window closes with the purchase.
 */

import { BaseView } from '#core/base/BaseView';
import { activityCtrl, player, shopCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { UIUtil } from '#core/utils/UIUtil';
import type { ItemCount } from '#data/tables/Tables';
import type { Button, Group, List } from '#engine';
import { type Barrier, offering, onlyTold, tellBarrier, unless } from '#game/model/common/Barrier';
import { barrierToSpend, tipShortage } from '#game/model/common/barrierToSpend';
import { keepBarrier } from '#game/view/common/parts/showBarrier';
import { leftOf } from '#rules/prices/goods';
import { goodsPrice, type Priced } from '#rules/prices/prices';
import { ownedOf } from '../cells/amounts.ts';
import { CostItem3Renderer } from '../cells/CostItem3Renderer.ts';
import { ancestorOf } from './ancestorOf.ts';
import { TypedCount, type TypedCountPart } from './TypedCount.ts';

/** What a shop sells, and how many of it the player has bought. */
export interface Goods {
  readonly id: number;
  readonly num: number;
  readonly cfg: Priced & {
    /** So many for each player; any number without it. */
    readonly limit_num?: number;
    readonly item?: ItemCount;
  };
  /** So many of the thing somebody lacks who was led here for it. */
  readonly needed?: number;
  /** Sends the request of the feature that sells it, under either name; without one it is a shop's. */
  readonly callback?: (count: number) => void;
  readonly callBack?: (count: number) => void;
  /** The search for relics sells it, under this number. */
  readonly isRelicSearch?: boolean;
  readonly shopId?: number;
  /** Leads to more of what it costs, in place of a tip. */
  readonly lacks?: () => void;
}

export type BuyPanelPart = Group &
  TypedCountPart &
  Readonly<Record<'cancelBtn' | 'confirmBtn', Button>> & { readonly costList: List };

const NOTHING: Goods = { id: 0, num: 0, cfg: { cost: [0, 0] } };

const MOST = 999;
const TOO_MANY = `每次最多购买${MOST}份`;
const NO_COUNT = '请输入购买数量';

/** Whoever can't buy is told why, and the window closes. */
export const thenLeaving = (barrier: Barrier | undefined, close: () => void): Barrier | undefined =>
  barrier &&
  offering(barrier, () => {
    tellBarrier(barrier);
    close();
  });

export class ShopBuyNewView {
  private readonly part: BuyPanelPart;
  private goods: Goods = NOTHING;

  private readonly picker: TypedCount;

  constructor(part: BuyPanelPart) {
    this.part = part;
    part.costList.itemRenderer = CostItem3Renderer;
    this.picker = new TypedCount(part, {
      most: () => Math.min(MOST, this.affordable, this.remaining),
      refuse: count => this.refuse(count),
      changed: (count, runs) => {
        const [item, price] = this.price;
        // While the count runs, the total rests.
        if (!runs) part.costList.items = [[item, price * count]];
      },
      blank: '',
    });
    UIUtil.onTap(part.cancelBtn, this.close, this);
    UIUtil.onTap(part.confirmBtn, this.confirm, this);
    keepBarrier(part.confirmBtn, () => this.barrier);
  }

  /** The window may open again with other goods. One piece is chosen, or as many as are missing where the goods say what is needed. */
  init(goods: Goods): void {
    this.goods = goods;
    const [item = 0, count = 1] = goods.cfg.item ?? [];
    const missing = Math.ceil(((goods.needed ?? 0) - player().getResourceAmount(item)) / count);
    this.picker.choose(Math.min(this.remaining, Math.max(1, Math.min(missing, this.affordable))));
  }

  /** How many more the player may buy. */
  get remaining(): number {
    return leftOf(this.goods.cfg, this.goods.num);
  }

  /** At least one. */
  get canPay(): boolean {
    return Math.min(this.remaining, this.affordable) > 0;
  }

  /** As it stands in the field. */
  private get count(): number {
    return this.part.countInput.text === '' ? 0 : this.picker.count;
  }

  private get price(): ItemCount {
    return goodsPrice(this.goods.cfg);
  }

  private get affordable(): number {
    const [item, price] = this.price;
    return price > 0 ? Math.floor(ownedOf(item) / price) : Number.POSITIVE_INFINITY;
  }

  private refuse(count: number): void {
    const { tips } = GameGlobal;
    if (count > this.remaining) tips.refuse(getText('SHOP_TIP2'));
    else if (count > this.affordable) tipShortage(this.price[0]);
    else tips.refuse(TOO_MANY);
  }

  /** Whoever can't have any more leaves; who lacks money stays, unless more of it is found elsewhere. */
  private get barrier(): Barrier | undefined {
    const { count } = this;
    const { lacks } = this.goods;
    const [item, price] = this.price;
    const leaving = (barrier: Barrier | undefined) => thenLeaving(barrier, () => this.close());
    const shortage = onlyTold(barrierToSpend([item, price * count]));
    const isLeft = Math.min(count, MOST) <= this.remaining;
    return (
      (lacks ? leaving(offering(shortage, lacks)) : shortage) ?? leaving(unless(isLeft, getText('SHOP_TIP2')))
    );
  }

  private confirm(): void {
    const { goods, part } = this;
    const quantity = this.picker.count;
    const { socket, tips } = GameGlobal;
    if (part.countInput.text === '') {
      tips.refuseEntry(NO_COUNT);
      return;
    }
    // Without a connection the panel stays as it is.
    if (quantity > 0 && !socket.canSend()) return;
    this.close();
    if (quantity <= 0) return;
    const count = Math.min(quantity, MOST);
    const buy = goods.callback ?? goods.callBack;
    if (buy) buy(count);
    else if (goods.isRelicSearch) activityCtrl().buyActivityGoods(goods.shopId ?? goods.id, count);
    else shopCtrl().buy(goods.id, count);
    if (count < quantity) tips.refuse(TOO_MANY);
  }

  private close(): void {
    ancestorOf(this.part, BaseView)?.close();
  }
}

/**
 * Sells something below what tells about it: drives the shared piece `BuyPanel` of a window that was opened from a
 * shop. The window closes with the purchase.
 */
import { BaseView } from '#core/base/BaseView';
import { items, shopCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import type { ItemCount } from '#data/tables/Tables';
import type { Button, Group, List, TextInput } from '#engine';
import { goodsPrice, type Priced } from '#game/model/battle/prices';
import { ownedOf, tipShortage } from '../cells/amounts.ts';
import { CostItem3Renderer } from '../cells/CostItem3Renderer.ts';
import { ancestorOf } from './ancestorOf.ts';
import { repeatWhileHeld } from './repeatWhileHeld.ts';

/** What a shop sells, and how many of it the player has bought. */
export interface Goods {
  readonly id: number;
  readonly num: number;
  readonly cfg: Priced & {
    /** So many for each player; any number without it. */
    readonly limit_num?: number;
  };
  /** Buys it in the way of its feature, which looks at the price itself. */
  readonly callback?: (count: number) => void;
  /** The same for features that leave the price to this panel. */
  readonly callBack?: (count: number) => void;
}

export type BuyPanelPart = Group &
  Record<'cancelBtn' | 'confirmBtn' | 'maxBtn' | 'minusBtn' | 'plusBtn' | 'zeroBtn', Button> & {
    readonly costList: List;
    readonly countInput: TextInput;
  };

const NOTHING: Goods = { id: 0, num: 0, cfg: { cost: [0, 0] } };

const MOST = 999;
/** Milliseconds between two steps while a button is held. */
const STEP_TIME = 180;

const TOO_MANY = `每次最多购买${MOST}份`;
const NO_NUMBER = '请输入数字';
const NO_COUNT = '请输入购买数量';

export class ShopBuyNewView {
  private readonly part: BuyPanelPart;
  private goods: Goods = NOTHING;

  quantity = 0;

  constructor(part: BuyPanelPart) {
    this.part = part;
    part.costList.itemRenderer = CostItem3Renderer;
    this.attachListeners();
  }

  /** The window may open again with other goods. */
  init(goods: Goods): void {
    this.goods = goods;
    this.choose(Math.min(this.remaining, 1));
  }

  /** How many more the player may buy. */
  get remaining(): number {
    const { cfg, num } = this.goods;
    return cfg.limit_num ? Math.max(0, cfg.limit_num - num) : Number.POSITIVE_INFINITY;
  }

  private attachListeners(): void {
    const { cancelBtn, confirmBtn, countInput, maxBtn, minusBtn, plusBtn, zeroBtn } = this.part;
    for (const [button, change] of [
      [minusBtn, -1],
      [plusBtn, 1],
    ] as const) {
      repeatWhileHeld(button, STEP_TIME, () => this.step(change));
      // While the count runs, the total rests.
      for (const type of ['tap', 'touchCancel', 'releaseOutside'] as const) {
        button.on(type, this.updateCost, this);
      }
    }
    UIUtil.onTap(zeroBtn, () => this.choose(0));
    UIUtil.onTap(maxBtn, () => this.choose(Math.min(MOST, this.affordable, this.remaining)));
    countInput.on('change', this.onQuantityTyped, this);
    UIUtil.onTap(cancelBtn, this.close, this);
    UIUtil.onTap(confirmBtn, this.confirm, this);
  }

  private get price(): ItemCount {
    return goodsPrice(this.goods.cfg);
  }

  private get affordable(): number {
    const [item, price] = this.price;
    return price > 0 ? Math.floor(ownedOf(item) / price) : Number.POSITIVE_INFINITY;
  }

  // ---- how many

  private choose(count: number): void {
    this.write(count);
    this.updateCost();
  }

  private write(count: number): void {
    this.quantity = count;
    this.part.countInput.text = String(count);
  }

  private updateCost(): void {
    const [item, price] = this.price;
    this.part.costList.items = [[item, price * this.quantity]];
  }

  private step(change: 1 | -1): void {
    const next = this.quantity + change;
    const { tips } = GameGlobal;
    if (change < 0) this.write(Math.max(0, next));
    else if (next > this.remaining) tips.tipLang('SHOP_TIP2');
    else if (next > this.affordable) tipShortage(this.price[0]);
    else if (next > MOST) tips.tip(TOO_MANY);
    else this.write(next);
  }

  /** An empty field may be on its way to a number. */
  private onQuantityTyped(): void {
    const { text } = this.part.countInput;
    const typed = Number.parseInt(text, 10);
    if (text === '') {
      this.quantity = 0;
      this.updateCost();
    } else if (Number.isNaN(typed)) {
      GameGlobal.tips.tip(NO_NUMBER);
      this.choose(this.quantity);
    } else this.choose(typed);
  }

  // ---- the purchase

  private confirm(): void {
    const { goods, part, quantity, remaining } = this;
    const { socket, tips } = GameGlobal;
    if (part.countInput.text === '') {
      tips.tip(NO_COUNT);
      return;
    }
    const [item, price] = this.price;
    if (quantity > 0) {
      const isFree = goods.callback !== undefined;
      if (!isFree && !items().hasEnough(item, price * quantity)) {
        tipShortage(item);
        return;
      }
      const count = isFree ? quantity : Math.min(quantity, MOST);
      if (count > remaining) tips.tipLang('SHOP_TIP2');
      // Without a connection the panel stays as it is.
      else if (!socket.canSend()) return;
      else {
        this.buy(count);
        if (count < quantity) tips.tip(TOO_MANY);
      }
    }
    this.close();
  }

  private buy(count: number): void {
    const { callback, callBack, id } = this.goods;
    const ownWay = callback ?? callBack;
    if (ownWay) ownWay(count);
    else shopCtrl().buy(id, count);
  }

  private close(): void {
    ancestorOf(this.part, BaseView)?.close();
  }
}

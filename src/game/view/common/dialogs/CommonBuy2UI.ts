/** Sells things, or tries, whose prices are told one by one. The opener sends the purchase. */
import { BaseView } from '#core/base/BaseView';
import { items } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { TextUtil } from '#core/utils/TextUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import type { ItemCount } from '#data/tables/Tables';
import type { TextElement } from '#engine';
import { CostItem3Renderer } from '../cells/CostItem3Renderer.ts';
import { BuyNumUI } from '../parts/BuyNumUI.ts';

/**
 * Lets the player choose how many to buy when each further one has its own price. `onOpen` works
 * out from the price list how many can be paid for and gives the picker that limit. Changes in the
 * picker lead to `showTotal`, and `buy` checks the same total again before it closes the window
 * and passes the count on.
 */
type Callback = ((count: number) => void) | null;

export interface CommonBuy2UI extends Skin<'CommonBuySkin'> {}
export class CommonBuy2UI extends BaseView {
  private readonly picker: BuyNumUI;

  /** All in the same currency. */
  private prices: readonly ItemCount[] = [];
  private callback: Callback = null;

  constructor() {
    super();
    this.skinName = 'CommonBuySkin';
    // This window has no use for these two parts of the skin.
    for (const part of [this.limitLbl, this.allBtn]) setShown(part, false);
    this.costList.itemRenderer = CostItem3Renderer;
    this.picker = new BuyNumUI(this.buyNum);
    this.picker.setChangeHandler(this.showTotal, this);
    UIUtil.onTap(this.buyBtn, this.buy, this);
  }

  /** The text may be markup. `count` is chosen already, and `verb` is what the player does with them. */
  override onOpen(
    text: string | readonly TextElement[],
    prices: readonly ItemCount[],
    callback: Callback,
    { count = 1, verb = '购买' } = {},
  ): void {
    this.titleLbl.text = this.buyBtn.label = verb;
    // Must be set before the search below, since `currency` reads the first price.
    this.prices = prices;
    this.callback = callback;
    this.descLbl.elements = typeof text === 'string' ? TextUtil.parseRichText(text) : text;
    let total = 0;
    // Finds the first purchase that the running total makes too dear, and its index is the number
    // that can be paid for. With prices of 10, 20 and 30 and 35 owned, the totals are 10, 30 and
    // 60, so the third fails and the index is 2.
    const affordable = prices.findIndex(([, price]) => {
      total += price;
      return !items().hasEnough(this.currency, total);
    });
    // -1 means that no total was too high, so the whole list can be bought. An empty list gives a
    // limit of 0.
    this.picker.setLimits(affordable < 0 ? prices.length : affordable, this.currency, true);
    this.picker.count = count;
  }

  private get currency(): number {
    return this.prices[0]?.[0] ?? 0;
  }

  private totalOf(count: number): ItemCount {
    // Adds up the first `count` prices: for 2 out of 10, 20 and 30 that is 30. A count of 0 costs
    // 0.
    return [this.currency, this.prices.slice(0, count).reduce((sum, [, price]) => sum + price, 0)];
  }

  private showTotal(): void {
    this.costList.items = [this.totalOf(this.picker.count)];
  }

  private buy(): void {
    const { callback, picker } = this;
    // Checked again at the tap, because what the player owns may have changed since the limit was
    // set. The window stays open if either check fails.
    if (!items().hasAllCosts([this.totalOf(picker.count)], true) || !GameGlobal.socket.canSend()) return;
    this.closeThen(() => callback?.(picker.count));
  }
}

/** The base of dialogs that sell tries and the like, each of which may cost more than the one before: a `CommonBuySkin`. */

import { BaseView } from '#core/base/BaseView';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import { CLOUD_COIN, JADE, MINE_STONE, MINE_TOKEN, MINE_VIGOUR } from '#data/const/items';
import { onlyTold } from '#game/model/common/Barrier';
import { barrierToSpend } from '#game/model/common/barrierToSpend';
import { showBarrier } from '#game/view/common/parts/showBarrier';
import { attemptsPrice } from '#rules/prices/prices';
import { ownedOf } from '../cells/amounts.ts';
import { CostItem3Renderer } from '../cells/CostItem3Renderer.ts';
import { BuyNumUI } from '../parts/BuyNumUI.ts';

export type OnBuy = ((count: number, remaining: number) => void) | null;

interface Sale {
  /** Of the next one, and how much more the one after it costs. */
  readonly price: number;
  readonly priceStep: number;
  /** -1 where nothing limits the purchase. */
  readonly remaining: number;
  readonly callback: OnBuy;
  readonly receiver?: unknown;
  readonly currency?: number | undefined;
  /** The picker does not say what is lacking. */
  readonly noTip?: boolean | undefined;
}

/** There is always more to buy. */
const ENDLESS = -1;
const MOST_AT_ONCE = 9999;

/** They are not spent all at once. */
const DEAR = [JADE, MINE_VIGOUR, MINE_TOKEN, MINE_STONE];

const NUMBER_COLOR = 0x3aa148;

export interface BuyTimesView extends Skin<'CommonBuySkin'> {}
export abstract class BuyTimesView extends BaseView {
  private readonly picker: BuyNumUI;

  private price = 0;
  private priceStep = 0;
  private remaining = ENDLESS;
  private currency = JADE;
  private noTip = false;
  private callback: OnBuy = null;
  private receiver: unknown;

  constructor() {
    super();
    this.skinName = 'CommonBuySkin';
    setShown(this.descLbl, false);
    this.costList.itemRenderer = CostItem3Renderer;
    this.picker = new BuyNumUI(this.buyNum);
    this.picker.setChangeHandler(this.showTotal, this);
    UIUtil.onTap(this.buyBtn, this.buy, this);
    keepFresh(this, this.showBarriers);
    UIUtil.onTap(this.allBtn, () => this.answer(this.remaining), this);
  }

  /** Whoever pays for more does so of his own accord. */
  override findHandPart(): null {
    return null;
  }

  protected offer({
    price,
    priceStep,
    remaining,
    callback,
    receiver,
    currency = JADE,
    noTip = false,
  }: Sale): void {
    // Mine stones are bought themselves, with the points of the mine.
    const paidWith = currency === MINE_VIGOUR ? MINE_STONE : currency;
    this.price = price;
    this.priceStep = priceStep;
    this.remaining = remaining;
    this.callback = callback;
    this.currency = paidWith;
    this.receiver = receiver;
    this.noTip = noTip;
    setShown(this.allBtn, remaining > 0 && !DEAR.includes(currency));
    this.setLimits();
    this.picker.count = 1;
    this.showRemaining();
  }

  /** Of the first `count` of them. */
  private totalOf(count: number): number {
    const { currency, price, priceStep } = this;
    return attemptsPrice({ item: currency, price, step: priceStep }, 0, count)[1];
  }

  private setLimits(): void {
    const { remaining, currency, picker } = this;
    const left = remaining === ENDLESS ? MOST_AT_ONCE : Math.min(remaining, MOST_AT_ONCE);
    const owned = ownedOf(currency);
    let affordable = 0;
    while (affordable <= left && this.totalOf(affordable + 1) <= owned) affordable++;
    const limited = affordable > left || (affordable === 0 && remaining !== ENDLESS);
    if (limited) picker.setLimits(left, 0, this.noTip);
    else picker.setLimits(affordable, currency);
  }

  /** What so many of them bring, for dialogs that say it. */
  protected showGain(_count: number): void {}

  private showTotal(): void {
    this.showGain(this.picker.count);
    this.costList.items = [[this.currency, this.totalOf(this.picker.count)]];
    this.showBarriers();
  }

  private showBarriers(): void {
    const barrierTo = (count: number) => onlyTold(barrierToSpend([this.currency, this.totalOf(count)]));
    showBarrier(this.buyBtn, () => barrierTo(this.picker.count));
    showBarrier(this.allBtn, () => barrierTo(this.remaining));
  }

  private showRemaining(): void {
    const { remaining, currency, limitLbl } = this;
    setShown(limitLbl, remaining >= 0);
    if (currency === CLOUD_COIN) limitLbl.text = `本次最多可买 ${remaining} 份`;
    else {
      limitLbl.elements = [
        { text: '还可购买 ' },
        { text: `${remaining} 次`, style: { textColor: NUMBER_COLOR, bold: true } },
      ];
    }
  }

  /** The purchase that was on its way when the window opened has arrived. */
  protected onBought(): void {
    const { picker } = this;
    let { count } = picker;
    if (this.remaining !== ENDLESS) {
      this.remaining = Math.max(0, this.remaining - count);
      count = Math.min(count, this.remaining);
    }
    this.setLimits();
    picker.count = count;
    if (this.remaining === 0) this.close();
    else this.showRemaining();
  }

  private buy(): void {
    if (GameGlobal.socket.canSend()) this.answer(this.picker.count);
  }

  /** The callback may open the next window, so this one has to be gone; it cannot buy twice then either. */
  private answer(count: number): void {
    const { callback, receiver, remaining } = this;
    this.closeThen(() => callback?.call(receiver, count, remaining));
  }
}

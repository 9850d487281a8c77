/** Sells tries and the like. The opener sends the purchase. */
import { MessageConst } from '#core/const/MessageConst';
import { carbon } from '#core/features';
import { listen } from '#core/news';
import { BuyTimesView, type OnBuy } from '../bases/BuyTimesView.ts';

export class CommonBuyUI extends BuyTimesView {
  private cloudStaminaBought = 0;

  constructor() {
    super();
    listen(this, { [MessageConst.CARBON_CLOUD_TIME_CHANGE]: this.onCloudStamina });
  }

  /** `remaining` is -1 where nothing limits the purchase. With `noTip` the picker does not say what is lacking. */
  override onOpen(
    price: number,
    priceStep: number,
    remaining: number,
    callback: OnBuy,
    currency?: number,
    receiver?: unknown,
    noTip?: boolean,
  ): void {
    this.cloudStaminaBought = carbon().cloudStaminaBought;
    this.offer({ price, priceStep, remaining, callback, currency, receiver, noTip });
  }

  /** The server tells it after a lost line, too. */
  private onCloudStamina(): void {
    const { cloudStaminaBought } = carbon();
    if (cloudStaminaBought > this.cloudStaminaBought) this.onBought();
    this.cloudStaminaBought = cloudStaminaBought;
  }
}

/** Sells tries and the like. The opener sends the purchase. */
import { MessageConst } from '#core/const/MessageConst';
import { listen } from '#core/news';
import { BuyTimesView } from '../bases/BuyTimesView.ts';

export class CommonBuyUI extends BuyTimesView {
  constructor() {
    super();
    listen(this, { [MessageConst.CARBON_CLOUD_TIME_CHANGE]: this.onBought });
  }

  /** `remaining` is -1 where nothing limits the purchase. With `noTip` the picker does not say what is lacking. */
  override onOpen(...offer: Parameters<BuyTimesView['offer']>): void {
    this.offer(...offer);
  }
}

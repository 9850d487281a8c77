/** The wheel of the fair, which turns for what is recharged. */
import { MessageConst } from '#core/const/MessageConst';
import { listen } from '#core/news';
import { LimitRechargeTurnView } from '../../limitGift/LimitRechargeTurnView.ts';

export class HolidayTurnRecharge extends LimitRechargeTurnView {
  constructor(activity: number) {
    super(activity);
    listen(this, { [MessageConst.TURN_RECHARGE_RETURN]: this.refresh });
  }
}

/** A basket that a great activity sells in a window of its own. It is bought with money or jade, and then taken. */

import { activityCtrl, chargeCtrl } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { JADE } from '#data/const/items';
import type { EventRechargeRow } from '#game/model/activity/offers/EventRechargeState';
import { moneyPrice } from '#game/model/common/realMoney';
import { type OfferRecord, OfferRow } from '../common/rows/OfferRow.ts';

export class EventRechargeItemRender extends OfferRow<EventRechargeRow> {
  constructor() {
    super('PackRowSkin');
  }

  protected describe(row: EventRechargeRow): OfferRecord {
    // `canGet` is asked first: a basket that is paid for but not yet taken shows no price, only
    // the button to take it.
    const { buyLimit, buyTimes, canGet, consume, des, getted, need, rewards } = row;
    const offer = { title: des, goods: rewards, limit: [buyTimes, buyLimit], taken: getted } as const;
    if (canGet) return { ...offer, price: [], action: '领取', waits: true };
    // A `consume` above 0 is a price in jade; at 0 the basket costs money, and `need` is the
    // amount.
    return { ...offer, price: consume > 0 ? [[JADE, consume]] : moneyPrice({ price: need }) };
  }

  /**
   * The cases come in the same order as in `describe`, so that a tap does what the button says.
   */
  protected buy({ activity, canGet, childId, consume, id }: EventRechargeRow): void {
    if (canGet) activityCtrl().claimEventRechargeReward(activity, childId);
    else if (consume > 0) activityCtrl().buyCelebrationRechargeTier(activity, childId);
    else {
      // Payment finds its product by `id`, while the other two requests go by `childId`. Without a
      // product nothing happens.
      const product = ConfigUtil.getChargeTable()?.[id];
      if (product) chargeCtrl().pay(product);
    }
  }
}

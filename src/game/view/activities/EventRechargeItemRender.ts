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
    const { buyLimit, buyTimes, canGet, consume, des, need, rewards } = row;
    const offer = { title: des, goods: rewards };
    if (canGet) return { ...offer, price: [], action: '领取', waits: true };
    const price = consume > 0 ? ([[JADE, consume]] as const) : moneyPrice({ price: need });
    return { ...offer, price, limit: [buyTimes, buyLimit] };
  }

  protected buy({ activity, canGet, childId, consume, id }: EventRechargeRow): void {
    if (canGet) activityCtrl().claimEventRechargeReward(activity, childId);
    else if (consume > 0)
      this.spend([JADE, consume], () => activityCtrl().buyCelebrationRechargeTier(activity, childId));
    else {
      const product = ConfigUtil.getChargeTable()?.[id];
      if (product) chargeCtrl().pay(product);
    }
  }
}

/** A gift that is bought with money, and then taken. */
import { activityCtrl } from '#core/features';
import type { RechargeGiftRow } from '#game/model/activity/offers/RechargeGiftState';
import { moneyPrice } from '#game/model/common/realMoney';
import { type OfferRecord, OfferRow } from '../../common/rows/OfferRow.ts';

/**
 * Shows a gift in one of two forms: with a price, or, once it can be taken and has not been, with
 * a claim label and no price. Both forms send the same call, which gets the whole gift.
 */
const PER_DAY = '每日';
const WHOLE_ACTIVITY = 1;

export class LimitGiftItemRenderer2 extends OfferRow<RechargeGiftRow> {
  constructor() {
    super('PackRowSkin');
  }

  protected describe(gift: RechargeGiftRow): OfferRecord {
    const { buyLimit, buyTimes, canGet, des, getted, limitType, need, rewards } = gift;
    const note = limitType === WHOLE_ACTIVITY ? '' : PER_DAY;
    const cost = moneyPrice({ price: need });
    const title = `${cost} ${des}`;
    const offer = { title, goods: rewards, note, limit: [buyTimes, buyLimit], taken: getted } as const;
    // The title still names the cost here, though the price list is empty.
    if (canGet && !getted) return { ...offer, price: [], action: '领取', waits: true };
    return { ...offer, price: cost };
  }

  protected buy(gift: RechargeGiftRow): void {
    activityCtrl().takeOrBuyGift(gift);
  }
}

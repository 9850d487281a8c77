/** A gift that comes back: free, for money or for jade. */

import { activityCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { ActivityConst } from '#data/const/ActivityConst';
import { PAID_IN } from '#data/const/charges';
import { JADE } from '#data/const/items';
import type { LoopGiftRow } from '#game/model/activity/offers/LoopGiftState';
import { moneyPrice } from '#game/model/common/realMoney';
import { type OfferRecord, OfferRow } from '../../common/rows/OfferRow.ts';

/**
 * Offers a gift in one of three ways, tried in a fixed order: free, for money, for jade. The
 * methods describe and buy repeat the same order and must change together, or a row would show one
 * price and charge another. Only the jade purchase asks the player first.
 */
export class LimitLoopGiftRenderer extends OfferRow<LoopGiftRow> {
  constructor() {
    super('PackRowSkin');
  }

  protected describe({ bought, config, free, isRed }: LoopGiftRow): OfferRecord {
    const { buyLimit, name, payment, price = 0, rewards } = config;
    const limit = [bought, buyLimit] as const;
    const offer = { title: name, goods: rewards, limit, waits: isRed, keepsButton: true };
    // Free comes first, whatever payment and price the config holds.
    if (free > 0) return { ...offer, price: [], action: '领取' };
    return { ...offer, price: payment === PAID_IN.MONEY ? moneyPrice({ price }) : [[JADE, price]] };
  }

  protected buy({ activity, config, free, id }: LoopGiftRow): void {
    const { name, payment, price = 0, recharge = 0 } = config;
    // Taking and buying use the same request and differ in the operation; money goes another way,
    // by the config's recharge id and not its price.
    if (free > 0) activityCtrl().loopGiftOp(activity, id, ActivityConst.LOOP_GIFT_OP.TAKE);
    else if (payment === PAID_IN.MONEY) activityCtrl().payForGift(activity, recharge);
    else {
      // Looked up for the question alone; an unknown item leaves the name empty.
      const jade = ConfigUtil.getItem(JADE)?.name ?? '';
      GameGlobal.viewer.open('ALERT_UI', `是否花费${jade}×${price}购买「${name}」？`, () =>
        activityCtrl().loopGiftOp(activity, id, ActivityConst.LOOP_GIFT_OP.BUY),
      );
    }
  }
}

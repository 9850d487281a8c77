/** Gifts that are bought with money during an activity, and then taken. */
import { MessageFamily } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { chargeCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { ServerConst } from '#data/const/ServerConst';
import type { ActivityModel } from '#game/model/ActivityModel';
import type { RechargeGiftRow } from '#game/model/activity/offers/RechargeGiftState';

/**
 * Keeps the gifts in the model and leads a player from paying to taking. A row of the model
 * decides the way: one that can't be taken yet is paid for, and one that can is claimed by one of
 * two requests. Purchases go through `chargeCtrl`, not through a message of this class.
 */
const { CS_GET_DIRECT_RECHARGE_REWARD, CS_GET_MID_DIRECT_RECHARGE_REWARD, CS_MID_DIRECT_RECHARGE } =
  ServerConst.MESSAGE_ID;
const { SC_MID_DIRECT_RECHARGE_DATA, SC_MID_DIRECT_RECHARGE_UPDATE } = ServerConst.MESSAGE_ID;

export class RechargeGiftMessages extends MessageFamily<ActivityModel> {
  onRechargeGiftStates = this.keep(
    SC_MID_DIRECT_RECHARGE_DATA,
    this.model.setRechargeGiftStates,
    MessageConst.DIRETC_RECHARGE_DATA_CHANGE,
  );
  onRechargeGiftState = this.keep(
    SC_MID_DIRECT_RECHARGE_UPDATE,
    this.model.updateRechargeGiftState,
    MessageConst.DIRETC_RECHARGE_DATA_CHANGE,
  );

  notifyGiftPurchase(activity: number): void {
    GameGlobal.socket.send(CS_MID_DIRECT_RECHARGE, { actId: activity });
  }

  claimLimitedGift(reward: number): void {
    GameGlobal.socket.send(CS_GET_MID_DIRECT_RECHARGE_REWARD, { id: reward });
  }

  claimGift(reward: number): void {
    GameGlobal.socket.send(CS_GET_DIRECT_RECHARGE_REWARD, { id: reward });
  }

  /** The product is paid for; the activity hears of it first. */
  payForGift(activity: number, product: number): void {
    // The notice goes out before the row is looked up. If the table or the product is missing, no
    // payment is started, but the notice has been sent.
    this.notifyGiftPurchase(activity);
    const row = ConfigUtil.getChargeTable()?.[product];
    if (row) chargeCtrl().pay(row);
  }

  /** What was bought is taken, else it is bought. */
  takeOrBuyGift({ activity, canGet, id, isMid, rewardId }: RechargeGiftRow): void {
    // Buying uses `id`, the product, while claiming uses `rewardId`. With `canGet` false, `isMid`
    // makes no difference; with `canGet` true it picks between the two claims.
    if (!canGet) this.payForGift(activity, id);
    else if (isMid) this.claimLimitedGift(rewardId);
    else this.claimGift(rewardId);
  }
}

/** Gifts of which players choose a part themselves. */
import { MessageFamily } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import { ServerConst } from '#data/const/ServerConst';
import type { ActivityModel } from '#game/model/ActivityModel';
import type { GiftItem } from '#game/model/activity/offers/CustomGiftState';

/**
 * Keeps the gifts in the model through four messages: the whole list, a choice, a state after
 * recharging and a claim. All four lead to the same news, so listeners have to read the model to
 * learn what has changed. A gift is named by its activity together with its `childId`.
 */
const ID = ServerConst.MESSAGE_ID;
const M = MessageConst;

export class CustomGiftMessages extends MessageFamily<ActivityModel> {
  onCustomGiftList = this.keep(
    ID.SC_CUSTOM_GIFT_INFO,
    this.model.onCustomGiftList,
    M.CUSTOM_GIFT_DATA_CHANGE,
  );
  onCustomGiftChoice = this.keep(
    ID.SC_CHOOSE_CUSTOM_GIFT_RESPONSE,
    this.model.onCustomGiftChoice,
    M.CUSTOM_GIFT_DATA_CHANGE,
  );
  onCustomGiftState = this.keep(
    ID.SC_RECHARGE_CUSTOM_GIFT_RESPONSE,
    this.model.onCustomGiftState,
    M.CUSTOM_GIFT_DATA_CHANGE,
  );
  onCustomGiftClaimed = this.keep(
    ID.SC_CUSTOM_GIFT_GET_REWARD_RESPONSE,
    this.model.onCustomGiftClaimed,
    M.CUSTOM_GIFT_DATA_CHANGE,
  );

  /** One item for each slot, in their order. */
  chooseCustomGift(activity: number, gift: number, items: readonly GiftItem[]): void {
    // The position in the list is the slot: with items A and B, A goes to the first slot and B to
    // the second. The array is copied, but the items in it are still the caller's own objects.
    const request = { actId: activity, childId: gift, chooseItem: [...items] };
    GameGlobal.socket.send(ID.CS_CHOOSE_CUSTOM_GIFT, request);
  }

  claimCustomGift(activity: number, gift: number): void {
    GameGlobal.socket.send(ID.CS_CUSTOM_GIFT_GET_REWARD, { actId: activity, childId: gift });
  }
}

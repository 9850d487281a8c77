/** Gifts of which players choose a part themselves. */
import { MessageFamily } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { ServerConst } from '#core/const/ServerConst';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import type { ActivityModel } from '#game/model/ActivityModel';
import type { GiftItem } from '#game/model/activity/offers/CustomGiftState';
import type { Reply } from '#game/model/Reply';
import type { ActivityCtrl } from '../../ActivityCtrl.ts';

const ID = ServerConst.MESSAGE_ID;

export class CustomGiftMessages extends MessageFamily<ActivityModel> {
  constructor(ctrl: ActivityCtrl) {
    super(ctrl);
    const { socket } = GameGlobal;
    socket.addListener(ID.SC_CUSTOM_GIFT_INFO, this.onCustomGiftList, this);
    socket.addListener(ID.SC_CHOOSE_CUSTOM_GIFT_RESPONSE, this.onCustomGiftChoice, this);
    socket.addListener(ID.SC_RECHARGE_CUSTOM_GIFT_RESPONSE, this.onCustomGiftState, this);
    socket.addListener(ID.SC_CUSTOM_GIFT_GET_REWARD_RESPONSE, this.onCustomGiftClaimed, this);
  }

  /** One item for each slot, in their order. */
  chooseCustomGift(activity: number, gift: number, items: readonly GiftItem[]): void {
    const request = { actId: activity, childId: gift, chooseItem: [...items] };
    GameGlobal.socket.send(ID.CS_CHOOSE_CUSTOM_GIFT, request);
  }

  claimCustomGift(activity: number, gift: number): void {
    GameGlobal.socket.send(ID.CS_CUSTOM_GIFT_GET_REWARD, { actId: activity, childId: gift });
  }

  onCustomGiftList(reply: Reply<'SC_CUSTOM_GIFT_INFO'>): void {
    this.model.onCustomGiftList(reply);
    tell(MessageConst.CUSTOM_GIFT_DATA_CHANGE);
  }

  onCustomGiftChoice(reply: Reply<'SC_CHOOSE_CUSTOM_GIFT_RESPONSE'>): void {
    this.model.onCustomGiftChoice(reply);
    tell(MessageConst.CUSTOM_GIFT_DATA_CHANGE);
  }

  onCustomGiftState(reply: Reply<'SC_RECHARGE_CUSTOM_GIFT_RESPONSE'>): void {
    this.model.onCustomGiftState(reply);
    tell(MessageConst.CUSTOM_GIFT_DATA_CHANGE);
  }

  onCustomGiftClaimed(reply: Reply<'SC_CUSTOM_GIFT_GET_REWARD_RESPONSE'>): void {
    this.model.onCustomGiftClaimed(reply);
    tell(MessageConst.CUSTOM_GIFT_DATA_CHANGE);
  }
}

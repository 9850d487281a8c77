/** Hears which gifts are offered to the player, and takes those that were paid for. */
import { MessageFamily } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import { ServerConst } from '#data/const/ServerConst';
import type { ActivityModel } from '#game/model/ActivityModel';

const { CS_GET_UPWINDOWGIFT, SC_UPWINDOWGIFT_INFO } = ServerConst.MESSAGE_ID;

export class SpecialGiftMessages extends MessageFamily<ActivityModel> {
  onSpecialGifts = this.keep(
    SC_UPWINDOWGIFT_INFO,
    this.model.setSpecialGifts,
    MessageConst.SPECIAL_GIFT_INFO_CHANGE,
  );

  /** It was paid for already. */
  buySpecialGift(giftId: number): void {
    GameGlobal.socket.send(CS_GET_UPWINDOWGIFT, { giftId });
  }
}

/** Hears which gifts are offered to the player, and takes those that were paid for. */
import { MessageFamily } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { ServerConst } from '#core/const/ServerConst';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import type { ActivityModel } from '#game/model/ActivityModel';
import type { Reply } from '#game/model/Reply';
import type { ActivityCtrl } from '../../ActivityCtrl.ts';

const { CS_GET_UPWINDOWGIFT, SC_UPWINDOWGIFT_INFO } = ServerConst.MESSAGE_ID;

export class SpecialGiftMessages extends MessageFamily<ActivityModel> {
  constructor(ctrl: ActivityCtrl) {
    super(ctrl);
    GameGlobal.socket.addListener(SC_UPWINDOWGIFT_INFO, this.onSpecialGifts, this);
  }

  /** It was paid for already. */
  buySpecialGift(giftId: number): void {
    GameGlobal.socket.send(CS_GET_UPWINDOWGIFT, { giftId });
  }

  onSpecialGifts(reply: Reply<'SC_UPWINDOWGIFT_INFO'>): void {
    this.model.setSpecialGifts(reply);
    tell(MessageConst.SPECIAL_GIFT_INFO_CHANGE);
  }
}

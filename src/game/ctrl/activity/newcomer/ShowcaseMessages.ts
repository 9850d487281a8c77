/** Buys treasure boxes below their price. */
import { MessageFamily } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import { ServerConst } from '#data/const/ServerConst';
import type { ActivityModel } from '#game/model/ActivityModel';

/**
 * Keeps the offered boxes in the model with news of the change, and sends a purchase by the id of
 * the box alone, without an activity.
 */
const { CS_BUY_LURUXYGIFTBAG, SC_LURUXYGIFTBAG_INFO } = ServerConst.MESSAGE_ID;

export class ShowcaseMessages extends MessageFamily<ActivityModel> {
  onShowcase = this.keep(SC_LURUXYGIFTBAG_INFO, this.model.setShowcase, MessageConst.GIFT_DATA_CHNAGE);

  buyShowcase(id: number): void {
    GameGlobal.socket.send(CS_BUY_LURUXYGIFTBAG, { id });
  }
}

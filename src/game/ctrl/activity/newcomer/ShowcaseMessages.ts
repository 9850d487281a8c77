/** Buys treasure boxes below their price. */
import { MessageFamily } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { ServerConst } from '#core/const/ServerConst';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import type { ActivityModel } from '#game/model/ActivityModel';
import type { Reply } from '#game/model/Reply';
import type { ActivityCtrl } from '../../ActivityCtrl.ts';

const { CS_BUY_LURUXYGIFTBAG, SC_LURUXYGIFTBAG_INFO } = ServerConst.MESSAGE_ID;

export class ShowcaseMessages extends MessageFamily<ActivityModel> {
  constructor(ctrl: ActivityCtrl) {
    super(ctrl);
    GameGlobal.socket.addListener(SC_LURUXYGIFTBAG_INFO, this.onShowcase, this);
  }

  buyShowcase(id: number): void {
    GameGlobal.socket.send(CS_BUY_LURUXYGIFTBAG, { id });
  }

  onShowcase(reply: Reply<'SC_LURUXYGIFTBAG_INFO'>): void {
    this.model.setShowcase(reply);
    tell(MessageConst.GIFT_DATA_CHNAGE);
  }
}

/** Gifts that come back every day, week or month. */
import { MessageFamily } from '#core/base/Family';
import type { ActivityConst } from '#core/const/ActivityConst';
import { MessageConst } from '#core/const/MessageConst';
import { ServerConst } from '#core/const/ServerConst';
import type { ValueOf } from '#core/const/ValueOf';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import type { ActivityModel } from '#game/model/ActivityModel';
import type { Reply } from '#game/model/Reply';
import type { ActivityCtrl } from '../../ActivityCtrl.ts';

const { CS_LOOP_DIRECT_OP, SC_LOOP_DIRECT_ACT_INFO, SC_LOOP_DIRECT_CHILD_INFO } = ServerConst.MESSAGE_ID;

type LoopGiftOp = ValueOf<typeof ActivityConst.LOOP_GIFT_OP>;

export class LoopGiftMessages extends MessageFamily<ActivityModel> {
  constructor(ctrl: ActivityCtrl) {
    super(ctrl);
    const { socket } = GameGlobal;
    socket.addListener(SC_LOOP_DIRECT_ACT_INFO, this.onLoopGiftGroups, this);
    socket.addListener(SC_LOOP_DIRECT_CHILD_INFO, this.onLoopGiftRow, this);
  }

  loopGiftOp(activity: number, gift: number, operation: LoopGiftOp): void {
    GameGlobal.socket.send(CS_LOOP_DIRECT_OP, { act_id: activity, child_id: gift, op_type: operation });
  }

  onLoopGiftGroups(reply: Reply<'SC_LOOP_DIRECT_ACT_INFO'>): void {
    this.model.setLoopGiftGroups(reply);
    tell(MessageConst.LOOP_DIRECT_ACT_UPDATE);
    tell(MessageConst.ACT_SHOW_HIDE);
  }

  onLoopGiftRow(reply: Reply<'SC_LOOP_DIRECT_CHILD_INFO'>): void {
    this.model.updateLoopGiftRow(reply);
    tell(MessageConst.LOOP_DIRECT_ACT_UPDATE);
    tell(MessageConst.ACT_SHOW_HIDE);
  }
}

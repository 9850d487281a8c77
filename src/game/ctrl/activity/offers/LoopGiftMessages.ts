/** Gifts that come back every day, week or month. */
import { MessageFamily } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import type { ActivityConst } from '#data/const/ActivityConst';
import { ServerConst } from '#data/const/ServerConst';
import type { ValueOf } from '#data/const/ValueOf';
import type { ActivityModel } from '#game/model/ActivityModel';

/**
 * Keeps the groups of gifts in the model, and later changes to single rows. Both messages name the
 * same two pieces of news, one for the gifts and one for the entries of activities, so an update
 * of one row is announced as widely as a full list.
 */
const { CS_LOOP_DIRECT_OP, SC_LOOP_DIRECT_ACT_INFO, SC_LOOP_DIRECT_CHILD_INFO } = ServerConst.MESSAGE_ID;

type LoopGiftOp = ValueOf<typeof ActivityConst.LOOP_GIFT_OP>;

export class LoopGiftMessages extends MessageFamily<ActivityModel> {
  onLoopGiftGroups = this.keep(
    SC_LOOP_DIRECT_ACT_INFO,
    this.model.setLoopGiftGroups,
    MessageConst.LOOP_DIRECT_ACT_UPDATE,
    MessageConst.ACT_SHOW_HIDE,
  );
  onLoopGiftRow = this.keep(
    SC_LOOP_DIRECT_CHILD_INFO,
    this.model.updateLoopGiftRow,
    MessageConst.LOOP_DIRECT_ACT_UPDATE,
    MessageConst.ACT_SHOW_HIDE,
  );

  /**
   * One request serves for all operations on a gift, told apart by `op_type`. The type of the
   * parameter limits it to the values in the table of constants.
   */
  loopGiftOp(activity: number, gift: number, operation: LoopGiftOp): void {
    GameGlobal.socket.send(CS_LOOP_DIRECT_OP, { act_id: activity, child_id: gift, op_type: operation });
  }
}

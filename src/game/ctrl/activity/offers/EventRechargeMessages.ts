/** What great activities sell in a window of their own. */
import { MessageFamily } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import { ServerConst } from '#data/const/ServerConst';
import type { ActivityModel } from '#game/model/ActivityModel';

/**
 * Keeps in the model what is sold, first as a list and then by updates to single entries. Both
 * messages lead to the same news, so a listener need not care which came.
 */
const { CS_GET_NEW_DIRECT_REWARD, SC_NEW_DIRECT_ACT_INFO, SC_NEW_DIRECT_CHILD_INFO } = ServerConst.MESSAGE_ID;

export class EventRechargeMessages extends MessageFamily<ActivityModel> {
  onEventRechargeList = this.keep(
    SC_NEW_DIRECT_ACT_INFO,
    this.model.setEventRechargeStates,
    MessageConst.NEWDIRETC_RECHARGE_DATA_CHANGE,
  );
  onEventRechargeUpdate = this.keep(
    SC_NEW_DIRECT_CHILD_INFO,
    this.model.updateEventRechargeState,
    MessageConst.NEWDIRETC_RECHARGE_DATA_CHANGE,
  );

  /**
   * The child is sent together with its activity, so both must come from the same entry.
   */
  claimEventRechargeReward(activity: number, child: number): void {
    GameGlobal.socket.send(CS_GET_NEW_DIRECT_REWARD, { act_id: activity, child_id: child });
  }
}

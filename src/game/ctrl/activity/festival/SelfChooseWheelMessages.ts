/** The wheel that players fill with single prizes, each of which is won once. */
import { MessageFamily } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import type { ActivityConst } from '#data/const/ActivityConst';
import { ServerConst } from '#data/const/ServerConst';
import type { ValueOf } from '#data/const/ValueOf';
import type { ActivityModel } from '#game/model/ActivityModel';

/**
 * Keeps the state of the wheel in the model and sends the choice, the spin and the reset. These
 * messages end in 2 or are named apart from those of `SelfChooseTurnMessages`, and they call the
 * activity `id` rather than `act_id`, so requests of the two wheels can't be swapped.
 */
const ID = ServerConst.MESSAGE_ID;

export class SelfChooseWheelMessages extends MessageFamily<ActivityModel> {
  onSelfChooseWheel = this.keep(
    ID.SC_SELF_CHOOSE_TURN_INFO2,
    this.model.onSelfChooseWheel,
    MessageConst.SELF_CHOOSE_VIEW_CHANGEE,
  );

  selectWealPrizes(activity: number, prizes: readonly number[]): void {
    GameGlobal.socket.send(ID.CS_SELF_CHOOSE_TURN_SELECT2, { id: activity, itemIndexList: [...prizes] });
  }

  spinSelfChooseWheel(activity: number, type: ValueOf<typeof ActivityConst.WHEEL_SPIN>): void {
    GameGlobal.socket.send(ID.CS_SELF_CHOOSE_TURN_DRAW2, { id: activity, type });
  }

  /** Pays for a new round. */
  requestSelfChooseWheel(activity: number): void {
    // This is more than a query, whatever the method is called: it sends the reset, so it must not
    // be used just to refresh a window.
    GameGlobal.socket.send(ID.CS_SELF_CHOOSE_TURN_RESET, { id: activity });
  }
}

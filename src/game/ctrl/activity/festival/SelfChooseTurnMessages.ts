/** The wheel whose prizes players choose, group by group. */
import { MessageFamily } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import type { ActivityConst } from '#data/const/ActivityConst';
import { ServerConst } from '#data/const/ServerConst';
import type { ValueOf } from '#data/const/ValueOf';
import type { ActivityModel } from '#game/model/ActivityModel';

/**
 * Keeps the state of the wheel in the model and sends the choice of prizes and the spin as
 * separate requests. The spin does not carry the chosen options, so it names only the activity and
 * the type.
 */
const { CS_SELF_CHOOSE_TURN_DRAW, CS_SELF_CHOOSE_TURN_SELECT, SC_SELF_CHOOSE_TURN_INFO } =
  ServerConst.MESSAGE_ID;

export class SelfChooseTurnMessages extends MessageFamily<ActivityModel> {
  onSelfChooseTurnState = this.keep(
    SC_SELF_CHOOSE_TURN_INFO,
    this.model.onSelfChooseTurnState,
    MessageConst.TURN_SELF_CHOOSE_DATA_CHANGE,
  );

  /** The option of each tier. */
  selectTurnPrizes(activity: number, options: readonly number[]): void {
    // Position stands for the tier: `[2, 1]` asks for option 2 in the first tier and option 1 in
    // the second. The order must therefore be kept, and no tier may be left out in the middle.
    GameGlobal.socket.send(CS_SELF_CHOOSE_TURN_SELECT, { act_id: activity, select_data: [...options] });
  }

  spinSelfChooseTurn(activity: number, type: ValueOf<typeof ActivityConst.WHEEL_TURN>): void {
    GameGlobal.socket.send(CS_SELF_CHOOSE_TURN_DRAW, { act_id: activity, type });
  }
}

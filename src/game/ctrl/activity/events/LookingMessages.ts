/** Looking for treasures. */
import { MessageFamily } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import type { DrawType } from '#data/const/ActivityConst';
import { ServerConst } from '#data/const/ServerConst';
import type { ActivityModel } from '#game/model/ActivityModel';
import type { Reply } from '#game/model/Reply';
import type { ActivityCtrl } from '../../ActivityCtrl.ts';

/**
 * Sends draws and the choice of a treasure, and keeps the states that the server reports. Neither
 * request touches the model; what they change shows once SC_LOOKING_INFO arrives and
 * LOOKING_CHANGE is told.
 */
const { CS_LOOKING, CS_LOOKING_EXCHANGE, SC_LOOKING_INFO } = ServerConst.MESSAGE_ID;

export class LookingMessages extends MessageFamily<ActivityModel> {
  constructor(ctrl: ActivityCtrl) {
    super(ctrl);
    GameGlobal.socket.addListener(SC_LOOKING_INFO, this.onLookingStates, this);
  }

  lookingDraw(find: number, type: DrawType): void {
    // The same `find` goes out as `actId` here and as `id` when a treasure is taken.
    GameGlobal.socket.send(CS_LOOKING, { actId: find, type });
  }

  /** Takes the treasure of choice. */
  confirmLookingAlert(find: number): void {
    GameGlobal.socket.send(CS_LOOKING_EXCHANGE, { id: find });
  }

  onLookingStates({ states }: Reply<'SC_LOOKING_INFO'>): void {
    // An empty list leaves the former states in place, yet the news is told all the same.
    if (states.length > 0) this.model.lookingStates = states;
    tell(MessageConst.LOOKING_CHANGE);
  }
}

/** Asks for the horcruxes and wakes them. */
import { BaseCtrl } from '#core/base/BaseCtrl';
import { MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import { ServerConst } from '#data/const/ServerConst';
import type { SystemConst } from '#data/const/SystemConst';
import { HorcruxModel } from '../model/HorcruxModel.ts';
import type { Reply } from '../model/Reply.ts';

declare module '#core/GameSystem' {
  interface Controllers {
    [SystemConst.SYSTEM_ID.HORCRUX]: HorcruxCtrl;
  }
}

const { CS_ACTIVATE_HORCRUX, CS_GET_HORCRUX_INFO, SC_GET_HORCRUX_INFO } = ServerConst.MESSAGE_ID;

export class HorcruxCtrl extends BaseCtrl<HorcruxModel> {
  /** The horcrux that the player has asked to wake. */
  private called = 0;

  override init(): void {
    this.initModel(HorcruxModel);
    GameGlobal.socket.addListener(SC_GET_HORCRUX_INFO, this.onHorcruxState, this);
  }

  requestHorcruxInfo(): void {
    GameGlobal.socket.send(CS_GET_HORCRUX_INFO, {});
  }

  requestActivate(id: number): void {
    // Written as a negation so that NaN is turned away too, along with 0 and negative ids.
    if (!(id > 0)) return;
    // A second request before the first has taken effect overwrites the id, so only the latest one
    // is announced.
    this.called = id;
    GameGlobal.socket.send(CS_ACTIVATE_HORCRUX, { hunqiId: id });
  }

  private onHorcruxState(reply: Reply<'SC_GET_HORCRUX_INFO'>): void {
    // The model takes the reply first, because the check below reads the new state from it.
    this.model.applyState(reply);
    tell(MessageConst.HORCRUX_LIST_UPDATE);
    // A list that doesn't yet show it awake leaves `called` set, so a later one can still announce
    // it.
    if (!this.model.isActivated(this.called)) return;
    tell(MessageConst.SHOW_GET_REWARDS, [[this.called, 1]]);
    // Otherwise each further list would show the same reward again.
    this.called = 0;
  }
}

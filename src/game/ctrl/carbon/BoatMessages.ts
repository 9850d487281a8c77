/** The boats that players send on their way and rob. */
import { MessageFamily } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { ServerConst } from '#core/const/ServerConst';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import type { CarbonModel } from '../../model/CarbonModel.ts';
import type { Reply } from '../../model/Reply.ts';
import type { CarbonCtrl } from '../CarbonCtrl.ts';

const ID = ServerConst.MESSAGE_ID;

export class BoatMessages extends MessageFamily<CarbonModel> {
  constructor(ctrl: CarbonCtrl) {
    super(ctrl);
    GameGlobal.socket.addListener(ID.SC_BOAT_DATA, this.onBoatInfo, this);
    GameGlobal.socket.addListener(ID.SC_BOAT_LOG, this.onBoatLog, this);
  }

  /** From then on the server tells what happens to the boats in sight. */
  requestBoatInfo(): void {
    GameGlobal.socket.send(ID.CS_REQUEST_BOAT_INFO, {});
  }

  /** The window has closed. */
  requestBoatList(): void {
    GameGlobal.socket.send(ID.CS_EXIT_BOAT_VIEW, {});
  }

  /** Brings others into sight. */
  refreshBoats(): void {
    GameGlobal.socket.send(ID.CS_CHANGE_OTHER_BOAT, {});
  }

  charterBoat(boatId: number): void {
    GameGlobal.socket.send(ID.CS_REQUEST_CHARTING, { boatId });
  }

  buyBoatTimes(times: number): void {
    GameGlobal.socket.send(ID.CS_REQUEST_BUY_BOAT_TIMES, { times });
  }

  robBoat(playerId: number, boatId: number): void {
    GameGlobal.socket.send(ID.CS_REQUEST_FIRE_BOAT, { playerId, boatId });
  }

  /** The player's boat travels twice as fast. */
  finishBoatNow(): void {
    GameGlobal.socket.send(ID.CS_BOAT_SPEED_UP, {});
  }

  requestBoatLog(): void {
    GameGlobal.socket.send(ID.CS_REQUEST_BOAT_LOG, {});
  }

  claimBoatReward(): void {
    GameGlobal.socket.send(ID.CS_REQUEST_BOAT_REWARD, {});
  }

  /** Puts out the fire on the player's boat. */
  sendOwnBoatAction(): void {
    GameGlobal.socket.send(ID.CS_REQUEST_FIRE, {});
  }

  onBoatInfo(reply: Reply<'SC_BOAT_DATA'>): void {
    this.model.onBoatInfo(reply);
    tell(MessageConst.TARGET_INFO_CHANGE);
    tell(MessageConst.BOAT_INFO_CHANGE);
    tell(MessageConst.CARBON_CHECK_SHINE);
  }

  onBoatLog(reply: Reply<'SC_BOAT_LOG'>): void {
    this.model.boatLog = reply;
    tell(MessageConst.BOAT_LOG_CHANGE);
  }
}

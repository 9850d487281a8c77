/** The boats that players send on their way and rob. */
import { MessageFamily } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import { ServerConst } from '#data/const/ServerConst';
import type { CarbonModel } from '../../model/CarbonModel.ts';

const ID = ServerConst.MESSAGE_ID;
const M = MessageConst;

export class BoatMessages extends MessageFamily<CarbonModel> {
  onBoatInfo = this.keep(
    ID.SC_BOAT_DATA,
    this.model.onBoatInfo,
    M.TARGET_INFO_CHANGE,
    M.BOAT_INFO_CHANGE,
    M.CARBON_CHECK_SHINE,
  );
  onBoatLog = this.keep(ID.SC_BOAT_LOG, reply => (this.model.boatLog = reply), M.BOAT_LOG_CHANGE);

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
}

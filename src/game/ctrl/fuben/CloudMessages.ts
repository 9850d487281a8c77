/** The cloud dungeon: its layers, the way across them, stamina. */
import { MessageFamily } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { battleCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ServerConst } from '#data/const/ServerConst';
import type { CarbonModel } from '../../model/CarbonModel.ts';

/**
 * Sends the player's steps through the cloud dungeon and keeps what the server answers in the
 * carbon model. Requests change nothing locally: layer, grid, position and stamina change in the
 * model only when a reply comes, and then the matching news goes with it. Fights take the way
 * through battleCtrl, the other requests go directly to the socket.
 */
const ID = ServerConst.MESSAGE_ID;
const M = MessageConst;

export class CloudMessages extends MessageFamily<CarbonModel> {
  onCloudLayer = this.keep(
    ID.SC_CARBON_CLOUD_LEVEL,
    ({ layer }) => (this.model.cloudLayer = layer),
    M.CARBON_CLOUD_LEVEL_CHANGE,
  );
  /**
   * The top layer is never stored below 1: a reply with 0 gives 1, a reply with 5 stays 5. Readers
   * of cloudTopLayer can rely on that.
   */
  onCloudTopLayer = this.keep(
    ID.SC_CARBON_CLOUD_DATA,
    ({ topLayer }) => (this.model.cloudTopLayer = Math.max(1, topLayer)),
    M.CARBON_CLOUD_DATA_UPDATE,
  );
  onCloudStaminaBought = this.keep(
    ID.SC_CARBON_CLOUD_BUY_TIMES,
    ({ bought }) => (this.model.cloudStaminaBought = bought),
    M.CARBON_CLOUD_TIME_CHANGE,
  );
  onCloudGrid = this.keep(ID.SC_CARBON_CLOUD_GRID, this.model.onCloudGrid, M.CARBON_CLOUD_GRID_CHANGE);
  /**
   * Cells have their own message and model method beside those of the whole grid, so the two kinds
   * of news can be handled apart.
   */
  onCloudCells = this.keep(
    ID.SC_CARBON_CLOUD_GRID_UPDATE,
    this.model.onCloudCells,
    M.CARBON_CLOUD_GRID_UPDATE,
  );
  /**
   * The reply itself becomes the position, so cloudPosition has the fields of that message.
   */
  onCloudPosition = this.keep(
    ID.SC_CARBON_CLOUD_GRID_POS,
    position => (this.model.cloudPosition = position),
    M.CARBON_CLOUD_POS_CHANGE,
  );

  buyCloudStamina(times: number): void {
    GameGlobal.socket.send(ID.CS_CARBON_CLOUD_BUY_TIMES, { times });
  }

  /** Takes the reward of the layer's guard, who is beaten. */
  enterCloudCentre(): void {
    GameGlobal.socket.send(ID.CS_CARBON_CLOUD_BOSS_AWARD, {});
  }

  sweepCloudLayer(level: number): void {
    GameGlobal.socket.send(ID.CS_CARBON_CLOUD_SWEEP, { level });
  }

  enterCloudLayer(layer: number): void {
    // The message calls the layer type, so the name changes here.
    GameGlobal.socket.send(ID.CS_CARBON_CLOUD_ENTER, { type: layer });
  }

  moveOnCloudGrid(fromX: number, fromY: number, toX: number, toY: number): void {
    GameGlobal.socket.send(ID.CS_CARBON_CLOUD_MOVE, { fromX, fromY, toX, toY });
  }

  /** Tells whether the fight was asked for. */
  fightCloudCell(x: number, y: number): boolean {
    const back = ['CARBON_WIN', 'CARBON_CLOUD_LEVEL', 'FUBEN_WIN'] as const;
    // The answer of challengeBy is handed on as it is, for the caller to act on.
    return battleCtrl().challengeBy(ID.CS_CARBON_CLOUD_CHALLENGE, { x, y }, { back });
  }
}

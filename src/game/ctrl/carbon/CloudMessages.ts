/** The cloud dungeon: its layers, the way across them, stamina. */
import { MessageFamily } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { ServerConst } from '#core/const/ServerConst';
import { battleCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import type { CarbonModel } from '../../model/CarbonModel.ts';
import type { Reply } from '../../model/Reply.ts';
import type { Place } from '../../model/rules/cloudGrid.ts';
import type { CarbonCtrl } from '../CarbonCtrl.ts';

/**
 * Sends the player's steps through the dungeon and keeps the shared model in line with the
 * replies. The request methods change nothing locally: position, grid, layer and stamina move when
 * the server's message arrives. Each handler stores first and then sends news of its own, so a
 * window can redraw just the part that changed.
 */
const ID = ServerConst.MESSAGE_ID;

export class CloudMessages extends MessageFamily<CarbonModel> {
  constructor(ctrl: CarbonCtrl) {
    super(ctrl);
    const { socket } = GameGlobal;
    // One listener for each kind of reply; `this` is passed because the handlers are given as
    // unbound methods.
    socket.addListener(ID.SC_CARBON_CLOUD_LEVEL, this.onCloudLayer, this);
    socket.addListener(ID.SC_CARBON_CLOUD_DATA, this.onCloudTopLayer, this);
    socket.addListener(ID.SC_CARBON_CLOUD_BUY_TIMES, this.onCloudStaminaBought, this);
    socket.addListener(ID.SC_CARBON_CLOUD_GRID, this.onCloudGrid, this);
    socket.addListener(ID.SC_CARBON_CLOUD_GRID_UPDATE, this.onCloudCells, this);
    socket.addListener(ID.SC_CARBON_CLOUD_GRID_POS, this.onCloudPosition, this);
  }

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
    // The message calls the layer `type`, whereas a sweep sends it as `level`.
    GameGlobal.socket.send(ID.CS_CARBON_CLOUD_ENTER, { type: layer });
  }

  moveOnCloudGrid(fromX: number, fromY: number, toX: number, toY: number): void {
    GameGlobal.socket.send(ID.CS_CARBON_CLOUD_MOVE, { fromX, fromY, toX, toY });
  }

  /** Tells whether the fight was asked for. */
  fightCloudCell({ x, y }: Place): boolean {
    // The windows named for the way back from the battle; `as const` keeps them as literal names
    // instead of widening them to `string`.
    const back = ['CARBON_WIN', 'CARBON_CLOUD_LEVEL', 'FUBEN_WIN'] as const;
    // The fight goes through the battle controller and not straight to the socket, and its answer
    // is handed on to the caller.
    return battleCtrl().challengeBy(ID.CS_CARBON_CLOUD_CHALLENGE, { x, y }, { back });
  }

  onCloudLayer({ layer }: Reply<'SC_CARBON_CLOUD_LEVEL'>): void {
    this.model.cloudLayer = layer;
    tell(MessageConst.CARBON_CLOUD_LEVEL_CHANGE);
  }

  onCloudTopLayer({ topLayer }: Reply<'SC_CARBON_CLOUD_DATA'>): void {
    // The top layer is at least 1: a reply of 0 is stored as 1, while 7 stays 7.
    this.model.cloudTopLayer = Math.max(1, topLayer);
    tell(MessageConst.CARBON_CLOUD_DATA_UPDATE);
  }

  onCloudStaminaBought({ bought }: Reply<'SC_CARBON_CLOUD_BUY_TIMES'>): void {
    this.model.cloudStaminaBought = bought;
    tell(MessageConst.CARBON_CLOUD_TIME_CHANGE);
  }

  /**
   * A grid and an update of its cells come as separate messages with separate news; the model
   * works each of them in by its own method.
   */
  onCloudGrid(reply: Reply<'SC_CARBON_CLOUD_GRID'>): void {
    this.model.onCloudGrid(reply);
    tell(MessageConst.CARBON_CLOUD_GRID_CHANGE);
  }

  onCloudCells(reply: Reply<'SC_CARBON_CLOUD_GRID_UPDATE'>): void {
    this.model.onCloudCells(reply);
    tell(MessageConst.CARBON_CLOUD_GRID_UPDATE);
  }

  /**
   * The reply object itself becomes the position, so its fields must stay those that readers of
   * `cloudPosition` expect.
   */
  onCloudPosition(position: Reply<'SC_CARBON_CLOUD_GRID_POS'>): void {
    this.model.cloudPosition = position;
    tell(MessageConst.CARBON_CLOUD_POS_CHANGE);
  }
}

/** The world maps on which players of many servers meet. */
import { MessageFamily } from '#core/base/Family';
import type { TextKey } from '#core/const/LanguageConst';
import { MessageConst } from '#core/const/MessageConst';
import { battleCtrl, battles } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { tell } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { Util } from '#core/utils/Util';
import { ArenaConst } from '#data/const/ArenaConst';
import { GameConst } from '#data/const/GameConst';
import { ServerConst } from '#data/const/ServerConst';
import type { ValueOf } from '#data/const/ValueOf';
import type { ArenaModel } from '../../model/ArenaModel.ts';
import type { Reply } from '../../model/Reply.ts';
import type { ArenaCtrl } from '../ArenaCtrl.ts';
import type { Challenge } from '../BattleCtrl.ts';

/**
 * Follows the player across the world maps: it stores what the server tells, opens the right
 * window when the map changes, and turns results of operations into tips. Operations go out in two
 * ways, straight to the socket or as a challenge through the battle controller, and both note the
 * server of an opposing player. Entering, leaving and failing are settled by the replies, not by
 * the requests.
 */
const ID = ServerConst.MESSAGE_ID;
const M = MessageConst;
const { PLANES } = GameConst.REALM;

const { EXPEL, FIGHTER, INVADER, LEARN, POST, ROB, TALK } = ArenaConst.MAP_ACT;
/**
 * For these acts `value` is the other player's server. `TALK` is not among them, so its value is
 * never noted as one.
 */
const AGAINST_PLAYERS: readonly number[] = [LEARN, ROB, EXPEL, POST, INVADER, FIGHTER];

type MapAct = ValueOf<typeof ArenaConst.MAP_ACT>;
export type MapSwitch = ValueOf<typeof ArenaConst.MAP_SWITCH>;

/** By the code of the result. */
const REFUSALS: Partial<Record<number, TextKey>> = {
  1: 'ARENA_UNIVERSE_ERROR1',
  2: 'ARENA_UNIVERSE_ERROR2',
  3: 'ARENA_UNIVERSE_ERROR3',
  4: 'ARENA_UNIVERSE_ERROR4',
  5: 'ARENA_UNIVERSE_ERROR5',
  6: 'ARENA_UNIVERSE_ERROR6',
  7: 'ARENA_UNIVERSE_ERROR7',
  9: 'ARENA_UNIVERSE_ERROR9',
};
/**
 * Kept apart from the refusals because their text takes the time left. No code stands in both
 * tables.
 */
const PAUSES: Partial<Record<number, TextKey>> = {
  8: 'ARENA_UNIVERSE_PLUNDER_CD',
  13: 'ARENA_UNIVERSE_PLANES_CD',
};

export class WorldMapMessages extends MessageFamily<ArenaModel> {
  onJobList = this.keep(ID.SC_UNIVERSE_JOB_INFO, this.model.setJobList, M.UNIVERSE_JOB_UPDATE);
  onMapLog = this.keep(ID.SC_UNIVERSE_LOG, this.model.setMapLog, M.UNIVERSE_LOG_CHANGE);
  onMapUnits = this.keep(ID.SC_UNIVERSE_PLAYER_UPDATE, this.model.setMapUnits);
  onMapUnitStates = this.keep(ID.SC_INVASION_PLAYER_UPDATE, this.model.updateMapUnitStates);
  onTurnInfo = this.keep(ID.SC_UNIVERSE_TURN, this.model.setTurnInfo, M.UNIVERSE_TURN_CHANGE);

  constructor(ctrl: ArenaCtrl) {
    super(ctrl);
    const { socket } = GameGlobal;
    socket.addListener(ID.SC_UNIVERSE_DATA, this.onMapInfo, this);
    // Results of operations come here whether they were sent by `requestMapOperation` or as a
    // fight, as both use the same request.
    socket.addListener(ID.SC_UNIVERSE_TIP, this.onMapOperationResult, this);
  }

  requestMapSwitch(mapId: number, type: MapSwitch): void {
    GameGlobal.socket.send(ID.CS_UNIVERSE_ENTER_QUIT, { mapId, type });
  }

  requestLeaveCurrentMap(): void {
    const { mapInfo } = this.model;
    // Before the first news of a map there is nothing to leave, and no request is sent.
    if (mapInfo) this.requestMapSwitch(mapInfo.mapId, ArenaConst.MAP_SWITCH.LEAVE);
  }

  /** Those that lead to a battle with a player need that player's server as `value`. */
  requestMapOperation(type: MapAct, id: number, value: number): void {
    // The battle model must know the server by the time a battle comes of this, and here the
    // request is always sent.
    if (AGAINST_PLAYERS.includes(type)) battles().rememberOpponentServer(id, value);
    GameGlobal.socket.send(ID.CS_UNIVERSE_OPERATE, { type, id, value });
    // The waiting target is dropped with any operation sent this way; `requestMapFight` leaves it
    // in place.
    this.model.pendingMapTarget = null;
  }

  /** An operation that leads to a fight. Tells whether it was asked for. */
  requestMapFight(type: MapAct, id: number, value: number, how: Challenge): boolean {
    const isAsked = battleCtrl().challengeBy(ID.CS_UNIVERSE_OPERATE, { type, id, value }, how);
    // Noted only once the challenge was asked for, so one that was held back leaves the battle
    // model as it was.
    if (isAsked && AGAINST_PLAYERS.includes(type)) battles().rememberOpponentServer(id, value);
    return isAsked;
  }

  requestMapRefresh(type: ValueOf<typeof ArenaConst.MAP_UNITS>): void {
    GameGlobal.socket.send(ID.CS_UNIVERSE_PLAYER_CHANGE, { type });
  }

  requestMapLog(): void {
    GameGlobal.socket.send(ID.CS_UNIVERSE_LOG, {});
  }

  requestUniverseTaskReward(taskId: number, type: ValueOf<typeof ArenaConst.MAP_TASK_ACT>): void {
    GameGlobal.socket.send(ID.CS_UNIVERSE_TASK_OPERATE, { taskId, type });
  }

  requestDanReward(type: ValueOf<typeof ArenaConst.PILL_ACT>): void {
    GameGlobal.socket.send(ID.CS_UNIVERSE_JIE_DAN, { type });
  }

  requestJobOperation(type: ValueOf<typeof ArenaConst.POST_ACT>, id: number): void {
    GameGlobal.socket.send(ID.CS_UNIVERSE_JOB, { type, id });
  }

  requestTurnDraw(id: number, type: ValueOf<typeof ArenaConst.MAP_DRAW>): void {
    GameGlobal.socket.send(ID.CS_UNIVERSE_TURN_REWARD, { id, type });
  }

  requestSelectAttribute(vType: number[]): void {
    GameGlobal.socket.send(ID.CS_UNIVERSE_ATTR_RESET, { vType });
  }

  /** The first news after the game has begun opens only the map of an invasion, and those after a lost line none. */
  onMapInfo(info: Reply<'SC_UNIVERSE_DATA'>): void {
    const { model } = this;
    const { mapId } = info;
    // This and `before` have to be read ahead of the assignment to `mapInfo`, which would hide
    // both the first news and the former map.
    const isFirst = model.mapInfo === null;
    // Without a held map the last known one stands in, so the first news can still show that the
    // player has left it.
    const before = model.mapInfo?.mapId ?? model.lastMapId;
    model.mapInfo = info;
    // From map 3 to 5 opens a window; 5 to 5 does not, nor does a first news with map 5. Coming
    // from map 0 counts as a change too.
    if (!isFirst && mapId > 0 && mapId !== before) {
      // The units belong to the former map and must be gone before the new window opens.
      model.forgetMapUnits();
      tell(M.CHANGE_MODULE, mapId === PLANES ? 'PLANES_INVASION_MAP_VIEW' : 'UNIVERSE_WIN');
    } else if (before > 0 && mapId === 0) {
      // From map 5 to 0 the player is told once. The flag is not reset in this method, so later
      // departures stay silent for as long as it is set.
      if (!model.mapLeftToastShown) GameGlobal.tips.say(getText('ARENA_UNIVERSE_GET_QUIT'));
      model.mapLeftToastShown = true;
    } else if (isFirst && before === 0 && mapId === PLANES) tell(M.CHANGE_MODULE, 'PLANES_INVASION_MAP_VIEW');
    // Told for every news, even with the map unchanged; `before` lets listeners compare it with
    // the new map in the model.
    tell(M.UNIVERSE_DATA_UPDATE, before);
  }

  onMapOperationResult({ type, result, seconds }: Reply<'SC_UNIVERSE_TIP'>): void {
    const { tips } = GameGlobal;
    if (type === TALK && result === 0 && this.model.mapInfo) {
      // Only the second number of the pair is used; with no such field the default makes it 0.
      const [, gain] = ConfigUtil.getField('UNIVERSE_OPERATE_FIG', 1, 'type3Cost', [0, 0]);
      // The tip names the whole amount as paid and half of it as gained: 1000 and 500, each put
      // through the formatter.
      const [paid, gained] = [Util.formatUnitsB(gain), Util.formatUnitsB(gain / 2)];
      tips.say(getText('ARENA_UNIVERSE_GET', { paid, gained }));
    }
    // A fight from `requestMapFight` is still awaited by the battle controller, so a failed
    // operation has to make it forget.
    if (result !== 0) battleCtrl().forgetAsked();
    // Result 8 with 30 seconds gives the pause text with the time; with 0 seconds nothing is said.
    // A code in neither table is also passed over in silence.
    const refusal = REFUSALS[result];
    const pause = PAUSES[result];
    if (refusal) tips.refuse(getText(refusal));
    else if (pause && seconds > 0) tips.refuse(getText(pause, Util.formatSeconds(seconds)));
  }
}

/** The devils' palace. */
import { MessageFamily } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import { ServerConst } from '#data/const/ServerConst';
import type { ArenaModel } from '../../model/ArenaModel.ts';
import type { Reply } from '../../model/Reply.ts';
import type { ArenaCtrl } from '../ArenaCtrl.ts';

/**
 * Keeps the arena model's picture of the palace in step with the server and sends the player's
 * moves and requests. Some replies simply replace a field of the model. The list of units on a map
 * replaces the whole record, and later messages add, remove, replace or move single units within
 * it. Once that record is null, unit moves are dropped until a new list comes.
 */
const ID = ServerConst.MESSAGE_ID;
const M = MessageConst;
/**
 * The order is fixed by `requestPalaceRank`, which takes the kind less one as the index; moving an
 * entry would send the wrong request.
 */
const RANKS = [
  ID.CS_PALACE_RANK_REQUEST,
  ID.CS_PALACE_LAST_RANK_REQUEST,
  ID.CS_PALACE_GROUP_RANK_REQUEST,
] as const;

export class DevilPalaceMessages extends MessageFamily<ArenaModel> {
  /**
   * The reply itself becomes the model's value, so nothing of the former one is merged or kept.
   * The other `keep` fields here work the same way.
   */
  onPalaceBoss = this.keep(
    ID.SC_PALACE_BOSS_INFO,
    reply => (this.model.palaceBoss = reply),
    M.DEVIL_PALACE_BOSS_DATA,
  );
  onPalaceFloor = this.keep(
    ID.SC_PALACE_BARRIER_INFO,
    reply => (this.model.palaceFloor = reply),
    M.DEVIL_PALACE_BARRIER_DATA,
  );
  onPalaceBoxes = this.keep(
    ID.SC_PALACE_BARRIER_BOX_INFO,
    reply => (this.model.palaceBoxes = reply),
    M.DEVIL_PALACE_BARRIER_BOX_DATA,
  );
  onPalaceSelf = this.keep(
    ID.SC_PALACE_SELF_INFO,
    reply => (this.model.palaceSelf = reply),
    M.DEVIL_PALACE_SELF_DATA,
  );
  onPalaceRank2 = this.keep(
    ID.SC_PALACE_LAST_RANK_INFO,
    reply => (this.model.palaceRank2 = reply),
    M.DEVIL_PALACE_LAST_RANK_DATA,
  );
  onPalaceRank3 = this.keep(
    ID.SC_PALACE_GROUP_RANK_INFO,
    reply => (this.model.palaceRank3 = reply),
    M.DEVIL_PALACE_GROUP_RANK_DATA,
  );

  /**
   * These replies go to methods of their own: the map messages need checks or change the units in
   * place, and the last two hand their reply on with the news.
   */
  constructor(ctrl: ArenaCtrl) {
    super(ctrl);
    const { socket } = GameGlobal;
    socket.addListener(ID.SC_MAP_OTHER_MOVE, this.onPalaceUnitStates, this);
    socket.addListener(ID.SC_MAP_OTHERS_INFO, this.onPalaceUnits, this);
    socket.addListener(ID.SC_MAP_OTHER_ENTER, this.onPalaceUnitAdded, this);
    socket.addListener(ID.SC_MAP_OTHER_LEAVE_REQUES, this.onPalaceUnitRemoved, this);
    socket.addListener(ID.SC_MAP_OTHER_UPDATE, this.onPalaceUnitReplaced, this);
    socket.addListener(ID.SC_PALACE_RANK_INFO, this.onPalaceRank1, this);
    socket.addListener(ID.SC_PALACE_BOX_RANK_INFO, this.onPalaceAttackList, this);
  }

  requestPalacePosition(mapId: number, x: number, y: number): void {
    GameGlobal.socket.send(ID.CS_MAP_MOVE_REQUEST, { mapId, x, y });
  }

  requestPalaceEnter(): void {
    GameGlobal.socket.send(ID.CS_DEVIL_PALACE_ENTER_QUIT, {});
  }

  requestPalaceNextFloor(): void {
    GameGlobal.socket.send(ID.CS_DEVIL_PALACE_NEXT, {});
  }

  requestPalaceLeave(): void {
    GameGlobal.socket.send(ID.CS_PALACE_EXIT_REQUEST, {});
  }

  requestPalaceReborn(): void {
    GameGlobal.socket.send(ID.CS_PALACE_CLEAR_REBORNCD_REQUEST, {});
  }

  requestPalaceScoreReward(rewardId: number): void {
    GameGlobal.socket.send(ID.CS_PALACE_GET_SCORE_REWARD_REQUEST, { rewardId });
  }

  requestPalaceOpenBox(boxId: number): void {
    GameGlobal.socket.send(ID.CS_PALACE_COLLECT_BOX_REQUEST, { boxId });
  }

  /** `kind` is 1 for now, 2 for the last time, 3 for the player's group. */
  requestPalaceRank(kind: number): void {
    // Kind 2 gives index 1, the last rank. Kind 0 or 4 finds no entry, and nothing is sent.
    const id = RANKS[kind - 1];
    if (id) GameGlobal.socket.send(id, {});
  }

  /** The map is 0 when the player has left the palace. */
  onPalaceUnits({ units, ...told }: Reply<'SC_MAP_OTHERS_INFO'>): void {
    // The list becomes a record by role id so that the later messages reach a unit directly. If a
    // role came twice, the later entry would win.
    const byRole = Object.fromEntries(units.map(unit => [unit.roleId, unit]));
    // The rest of the reply is kept beside the units, among it `self`, by which
    // `onPalaceUnitRemoved` recognises the player.
    this.model.palaceUnits = told.mapId ? { ...told, units: byRole } : null;
    tell(M.DEVIL_PALACE_OTHERS_DATA);
  }

  onPalaceUnitAdded({ mapId, unit }: Reply<'SC_MAP_OTHER_ENTER'>): void {
    const units = this.model.palaceUnitsOn(mapId);
    if (!units) return;
    // Must be read before the unit is written, or every unit would look known. A known one is
    // replaced without news.
    const isNew = !units[unit.roleId];
    units[unit.roleId] = unit;
    if (isNew) tell(M.DEVIL_PALACE_OTHERS_ENTER_DATA, unit);
  }

  onPalaceUnitRemoved({ mapId, roleId }: Reply<'SC_MAP_OTHER_LEAVE_REQUES'>): void {
    const units = this.model.palaceUnitsOn(mapId);
    if (!units) return;
    // Deleting a role that is not there does nothing, yet the news of leaving is still told.
    delete units[roleId];
    // The player himself has left.
    if (roleId === this.model.palaceUnits?.self.roleId) this.model.palaceUnits = null;
    // Told after the model has changed: when the player himself has left, listeners already find
    // `palaceUnits` null.
    tell(M.DEVIL_PALACE_OTHERS_LEAVE_DATA, roleId);
  }

  onPalaceUnitReplaced(change: Reply<'SC_MAP_OTHER_UPDATE'>): void {
    const units = this.model.palaceUnitsOn(change.mapId);
    // Only a unit already held is replaced; unlike `onPalaceUnitAdded`, this never brings in a new
    // one.
    if (!units?.[change.roleId]) return;
    units[change.roleId] = change.unit;
    tell(M.DEVIL_PALACE_OTHERS_UPDATE_DATA, change);
  }

  onPalaceUnitStates({ moves }: Reply<'SC_MAP_OTHER_MOVE'>): void {
    const { palaceFloor, palaceUnits } = this.model;
    // Both are needed: the floor to compare with and the units to move. If either is missing, no
    // news is told.
    if (!palaceFloor || !palaceUnits) return;
    for (const { floor, roleId, x, y } of moves) {
      const unit = palaceUnits.units[roleId];
      // A move on another floor or of an unknown role is passed over: with the player on floor 3,
      // a move on floor 4 changes nothing.
      if (unit && floor === palaceFloor.floor) {
        // The place is written into the held unit itself, so whoever keeps a reference to that
        // object sees it move.
        unit.x = x;
        unit.y = y;
      }
    }
    // Carries the whole list, with the moves skipped above, so listeners have to check floor and
    // role themselves.
    tell(M.DEVIL_PALACE_OTHERS_MOVE, moves);
  }

  onPalaceRank1(reply: Reply<'SC_PALACE_RANK_INFO'>): void {
    // Stored before the news, so that a listener who reads the model finds the same rank as in the
    // reply.
    this.model.palaceRank1 = reply;
    tell(M.DEVIL_PALACE_RANK_DATA, reply);
  }

  onPalaceAttackList(reply: Reply<'SC_PALACE_BOX_RANK_INFO'>): void {
    this.model.palaceAttackList = reply;
    tell(M.DEVIL_PALACE_BOX_RANK_DATA, reply);
  }
}

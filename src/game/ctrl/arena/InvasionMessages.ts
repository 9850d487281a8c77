/** The alien invasion, and the planes that fight in it. */
import { MessageFamily } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { battles, game } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import type { ArenaConst } from '#data/const/ArenaConst';
import { AudioConst } from '#data/const/AudioConst';
import { ServerConst } from '#data/const/ServerConst';
import type { ValueOf } from '#data/const/ValueOf';
import type { ArenaModel } from '../../model/ArenaModel.ts';
import type { Reply } from '../../model/Reply.ts';
import type { ArenaCtrl } from '../ArenaCtrl.ts';
import type { MapSwitch } from './WorldMapMessages.ts';

/**
 * Brings the replies about the invasion and its planes to the arena model or straight to
 * listeners, and sends the player's requests. Positions, centres, tasks and wounds are stored
 * through `keep`. The invasion's general information is stored too, with a horn when the invasion
 * begins. Ranks, logs, reports and the planes' information are only told as news, so they must be
 * taken up at that moment.
 */
const ID = ServerConst.MESSAGE_ID;
const M = MessageConst;

export class InvasionMessages extends MessageFamily<ArenaModel> {
  onCentreUpdates = this.keep(ID.SC_CORE_UPDATE, this.model.updateCentres);
  onAlienTasks = this.keep(ID.SC_ALIEN_TASK_INFO, this.model.setAlienTasks);
  onInvasionPosition = this.keep(ID.SC_ALIEN_INVASION_INFO, this.model.setInvasionPosition);
  /**
   * The arrow calls the method on the model and hands it the reply alone.
   */
  onInvasionPositionUpdate = this.keep(ID.SC_ALIEN_INVASION_MAP, reply =>
    this.model.updateInvasionPosition(reply),
  );
  /**
   * The latest reply replaces the former one whole; nothing is added up here.
   */
  onPlanesWound = this.keep(
    ID.SC_DEFANSE_UPDATE,
    reply => (this.model.planesWound = reply),
    M.DEFANSE_WOUND_UPDATE,
  );

  /**
   * The fields above are set up as soon as `super` returns and read `this.model`, so the base
   * constructor has to provide it. The listeners are added after that.
   */
  constructor(ctrl: ArenaCtrl) {
    super(ctrl);
    const { socket } = GameGlobal;
    socket.addListener(ID.SC_ALIEN_CROSS_INFO, this.onInvasionInfo, this);
    socket.addListener(ID.SC_PLANES_INFO, this.onPlanesInfo, this);
    socket.addListener(ID.SC_ALIEN_CROSS_RANK, this.onAlienRank, this);
    socket.addListener(ID.SC_ALIEN_SINGLE_RESULT, this.onInvadeReport, this);
    socket.addListener(ID.SC_ALIEN_LOGS, this.onAlienLog, this);
    socket.addListener(ID.SC_YJRQ_OFFICIAL_POWER, this.onCentreInfo, this);
    socket.addListener(ID.SC_INVASION_BATTLE_END, this.onMapBattleStop, this);
    socket.addListener(ID.SC_INVASION_PLANES_DIE, this.onWatchedBattleEnd, this);
  }

  requestInvasionInfo(): void {
    GameGlobal.socket.send(ID.CS_ALIEN_CROSS_INFO, {});
  }

  requestJoinCentre(centre: number): void {
    // The key is spelled `center_id` in the message, unlike the `mapId` style of its neighbours;
    // it has to match what is sent in `requestCentreInfo` too.
    GameGlobal.socket.send(ID.CS_ALIEN_CROSS_PLENAS, { center_id: centre });
  }

  requestCentreInfo(centre: number): void {
    GameGlobal.socket.send(ID.CS_OFFICIAL_INFO, { center_id: centre });
  }

  /** Map 0 leads to no map. */
  requestInvasionMapSwitch(mapId: number, type: MapSwitch): void {
    GameGlobal.socket.send(ID.CS_ALIEN_CROSS_MAP, { mapId, type });
  }

  requestAlienRank(type: number): void {
    GameGlobal.socket.send(ID.CS_ALIEN_CROSS_RANK, { type });
  }

  requestAlienTaskReward(id: number): void {
    GameGlobal.socket.send(ID.CS_ALIEN_GETREWARD_TASK, { id });
  }

  requestAlienLog(): void {
    GameGlobal.socket.send(ID.CS_GETAILEN_LOGS, {});
  }

  requestPlanesInfo(): void {
    GameGlobal.socket.send(ID.CS_PLANES_INFO, {});
  }

  requestPlanesUpgrade(type: ValueOf<typeof ArenaConst.PLANES_ACT>): void {
    GameGlobal.socket.send(ID.CS_PLANES_UPGRADE, { type });
  }

  onInvasionInfo(reply: Reply<'SC_ALIEN_CROSS_INFO'>): void {
    // Both are read before the new reply is stored, since the start of an invasion shows only in
    // comparing the state before with the state after.
    const { invasionInfo, isInvasionOn: wasOn } = this.model;
    this.model.setInvasionInfo(reply);
    // The first information received never counts as a beginning, as the player may have come in
    // the middle. Null and then on gives no horn; known and off, then on, gives one; on and still
    // on gives none.
    const hasBegun = invasionInfo !== null && !wasOn && this.model.isInvasionOn;
    // Outside the game the beginning passes in silence, and it is not made up for later, because
    // the next reply finds the invasion already on.
    if (hasBegun && game().inGame) GameGlobal.sound.playByName(AudioConst.MOMENT.BOSS_HORN);
  }

  onPlanesInfo(reply: Reply<'SC_PLANES_INFO'>): void {
    // Not stored. The four methods after this one pass their replies on in the same way.
    tell(M.PLANES_INFO_UPDATE, reply);
  }

  onAlienRank(reply: Reply<'SC_ALIEN_CROSS_RANK'>): void {
    tell(M.ALIEN_RANK_UPDATE, reply);
  }

  onInvadeReport(reply: Reply<'SC_ALIEN_SINGLE_RESULT'>): void {
    tell(M.ALIEN_INVASION_RESULT, reply);
  }

  onAlienLog(reply: Reply<'SC_ALIEN_LOGS'>): void {
    tell(M.ALIEN_INVASION_LOGS_UPDATE, reply);
  }

  onCentreInfo(reply: Reply<'SC_YJRQ_OFFICIAL_POWER'>): void {
    tell(M.INVASION_OFFCIAL_INFO, reply);
  }

  onMapBattleStop(): void {
    // Carries no data, so listeners learn only that a battle has ended.
    tell(M.INVASION_BATTLE_END);
  }

  onWatchedBattleEnd({ battleId }: Reply<'SC_INVASION_PLANES_DIE'>): void {
    // The ends of battles other than the watched one are dropped without news.
    if (battleId === battles().watchedBattleId) tell(M.ALIEN_PLANES_OVER);
  }
}

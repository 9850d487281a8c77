/** The world maps, on which players of many servers meet. Times are seconds of the server. */
import { Family } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { arena, player } from '#core/features';
import { tell } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { Util } from '#core/utils/Util';
import type { ItemCount } from '#data/tables/Tables';
import { battleTypeRow } from '#rules/battle/battleTypes';
import type { Reply } from '../Reply.ts';

export type UniverseMapInfo = Reply<'SC_UNIVERSE_DATA'>;
type MapUnits = Reply<'SC_UNIVERSE_PLAYER_UPDATE'>;
export type MapUnit = MapUnits['units'][number];
type Posts = Reply<'SC_UNIVERSE_JOB_INFO'>;

/** Kinds of news of units. */
const DEVIL_COMES_ALL = 4;
const DEVIL_COMES_MORE = 5;
const MORE = 6;

/** States of a task, and of the dan. */
const IS_RUNNING = 2;
const IS_CLAIMED = 1;

export class WorldMapState extends Family {
  inMapBattle = false;
  inInvasionBattle = false;
  /** Map 0 while the player is on none. */
  mapInfo: UniverseMapInfo | null = null;
  /** Where the player stood before the connection was lost. */
  lastMapId = 0;
  ownMapUnit: MapUnit | null = null;
  /** By their ids. */
  mapOthers: Partial<Record<number, MapUnit>> = {};
  jobList: Posts['posts'] = [];
  officialNumber = 0;
  /** The latest first. */
  mapLog: Reply<'SC_UNIVERSE_LOG'>['lines'] = [];
  turnInfo: Reply<'SC_UNIVERSE_TURN'> | null = null;
  /** Whom the last operation was for, so far as its window wants to know it after the battle. */
  pendingMapTarget: object | null = null;
  /** The universe's main window takes it away before the player leaves a map, who is then told so. */
  mapLeftToastShown = true;

  setMapUnits({ type, units }: MapUnits): void {
    if (type === DEVIL_COMES_ALL || type === DEVIL_COMES_MORE) {
      arena().setDevilComesPlayers(units, type === DEVIL_COMES_ALL);
      tell(MessageConst.DEVIL_PLAYER_UPDATE, type);
      return;
    }
    if (type !== MORE) this.mapOthers = {};
    for (const unit of units) {
      if (unit.roleId === player().roleId) this.ownMapUnit = unit;
      else this.mapOthers[unit.roleId] = unit;
    }
    tell(MessageConst.UNIVERSE_PLAYER_UPDATE, type);
  }

  updateMapUnitStates({ units }: Reply<'SC_INVASION_PLAYER_UPDATE'>): void {
    if (!this.ownMapUnit) return;
    for (const { id, state, hp } of units) {
      const unit = id === this.ownMapUnit.roleId ? this.ownMapUnit : this.mapOthers[id];
      if (unit) {
        unit.state = state;
        unit.hp = hp;
      }
    }
    tell(MessageConst.ALIEN_PLAYER_STATE_UPDATE, units);
  }

  /** The player is on another map. */
  forgetMapUnits(): void {
    this.ownMapUnit = null;
    this.mapOthers = {};
  }

  setJobList({ posts, officialNumber, postChallengesLeft, postCount }: Posts): void {
    this.jobList = posts;
    this.officialNumber = officialNumber;
    if (this.mapInfo) {
      this.mapInfo.postChallengesLeft = postChallengesLeft;
      this.mapInfo.postCount = postCount;
    }
  }

  setMapLog({ lines }: Reply<'SC_UNIVERSE_LOG'>): void {
    this.mapLog = lines.sort((a, b) => b.time - a.time);
  }

  setTurnInfo(info: Reply<'SC_UNIVERSE_TURN'>): void {
    this.turnInfo = info;
  }

  /** Without a battle type, for both kinds. */
  setBattleFlags(on: boolean, battleType = 0): void {
    const { locks } = battleTypeRow(battleType);
    if (!battleType || locks === 'map') this.inMapBattle = on;
    if (!battleType || locks === 'invasion') this.inInvasionBattle = on;
  }

  /** The server tells anew where the player stands. */
  clearMapState(): void {
    this.lastMapId = this.mapInfo?.mapId ?? this.lastMapId;
    this.mapInfo = null;
    arena().lastPosition = arena().invasionPosition ?? arena().lastPosition;
    arena().invasionPosition = null;
  }

  // ---- questions

  /** The server of another player on the map; 0 for who is not there. */
  mapUnitValue(unitId: number): number {
    return this.mapOthers[unitId]?.serverId ?? 0;
  }

  hasTaskReady(): boolean {
    const tasks = this.mapInfo?.tasks ?? [];
    return tasks.some(({ state, openTime }) => state === IS_RUNNING && Util.isPast(openTime));
  }

  hasDanReward(): boolean {
    const { mapInfo } = this;
    return mapInfo !== null && Util.isPast(mapInfo.danTime) && mapInfo.danState !== IS_CLAIMED;
  }

  mapFlagOn(): boolean {
    return this.mapInfo?.resetFlag === 1;
  }

  mapFlagOff(): boolean {
    return this.mapInfo?.resetFlag === 0;
  }

  jobById(id: number): Posts['posts'][number] | undefined {
    return this.jobList.find(({ postId }) => postId === id);
  }

  /** What a draw can bring, to be shown without counts. */
  turnRewards(drawId: number): ItemCount[] {
    const rows = Object.values(ConfigUtil.getTable('TREASURE_FIG') ?? {});
    return rows.flatMap(({ drawId: of, rewards: [first] }) =>
      of === drawId && first ? [[first[0], 0] as const] : [],
    );
  }
}

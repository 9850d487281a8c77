/** The alien invasion: its centres and planes, and where the player stands in it. */
import { Family } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import type { ViewId } from '#core/const/ViewConst';
import { arena } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import { filled } from '#core/utils/filled';
import { Util } from '#core/utils/Util';
import { GameConst } from '#data/const/GameConst';
import type { Reply } from '../Reply.ts';

export type AlienInvasionInfo = Reply<'SC_ALIEN_CROSS_INFO'>;
export type InvasionPosition = Reply<'SC_ALIEN_INVASION_INFO'>;

const { PLANES } = GameConst.REALM;

export const windowOfMap = (mapId: number) =>
  mapId === PLANES ? 'PLANES_INVASION_MAP_VIEW' : 'UNIVERSE_WIN';

export class InvasionState extends Family {
  invasionInfo: AlienInvasionInfo | null = null;
  /** Centre 0 while the player invades none. */
  invasionPosition: InvasionPosition | null = null;
  /** Before the line was lost: whoever has looked at something else there goes on with that. */
  lastPosition: InvasionPosition | null = null;
  /** In the order of the tasks; nothing until the server has told them. */
  alienTasks: readonly number[] | undefined = undefined;
  /** The player's last severe wound. */
  planesWound: Reply<'SC_DEFANSE_UPDATE'> | null = null;

  /** From its first to its last second. */
  get isInvasionOn(): boolean {
    const { endTime = 0, startTime = 0 } = this.invasionInfo ?? {};
    const now = Util.serverNow() / 1000;
    return startTime <= now && now <= endTime;
  }

  /** The player invades a centre. */
  get isInInvasion(): boolean {
    return Boolean(this.invasionPosition?.centreId);
  }

  /** Where the player stands, at home or abroad; 0 on no map. */
  get currentMapId(): number {
    const place = this.isInInvasion ? this.invasionPosition : arena().mapInfo;
    return place?.mapId ?? 0;
  }

  /** Of the map, or of the hub of another centre; nothing for those who are on none. */
  get mapWindow(): ViewId | undefined {
    const { currentMapId, isInInvasion } = this;
    if (currentMapId) return windowOfMap(currentMapId);
    return isInInvasion ? 'ALIEN_INVASION_MAIN_VIEW' : undefined;
  }

  setInvasionInfo(info: AlienInvasionInfo): void {
    this.invasionInfo = info;
    tell(MessageConst.ALIEN_CROSS_INFO);
  }

  /** Each centre has one plane. */
  updateCentres({ planes }: Reply<'SC_CORE_UPDATE'>): void {
    if (!this.invasionInfo) return;
    this.invasionInfo.planes = this.invasionInfo.planes.map(
      known => planes.find(({ planeKey }) => planeKey === known.planeKey) ?? known,
    );
    tell(MessageConst.ALIEN_PLANES_UPDATE);
  }

  setAlienTasks({ flags }: Reply<'SC_ALIEN_TASK_INFO'>): void {
    this.alienTasks = flags;
    tell(MessageConst.ALIEN_TASK_UPDATE);
  }

  setInvasionPosition(position: InvasionPosition): void {
    const { invasionPosition, lastPosition } = this;
    this.invasionPosition = position;
    const { mapId, centreId, woundEnd } = position;
    if (mapId !== 0) {
      if (mapId !== (invasionPosition ?? lastPosition)?.mapId)
        tell(MessageConst.CHANGE_MODULE, windowOfMap(mapId));
    } else if (centreId !== 0 && lastPosition?.mapId !== 0)
      tell(MessageConst.CHANGE_MODULE, 'ALIEN_INVASION_MAIN_VIEW');
    if (woundEnd > Math.floor(Util.serverNow() / 1000)) tell(MessageConst.ATTACK_WOUND_UPDATE);
    if (!arena().mapInfo?.mapId) tell(MessageConst.ALIEN_INVASION_MAPINFO);
  }

  updateInvasionPosition(change: Reply<'SC_ALIEN_INVASION_MAP'>): void {
    if (!this.invasionPosition) return;
    const { mapId } = change;
    const hasMoved = mapId !== 0 && mapId !== this.invasionPosition.mapId;
    filled(this.invasionPosition, change);
    if (hasMoved && !arena().inInvasionBattle) {
      arena().forgetMapUnits();
      if (mapId !== PLANES) GameGlobal.viewer.close('PLANES_INVASION_MAP_VIEW');
      tell(MessageConst.CHANGE_MODULE, windowOfMap(mapId));
    }
    tell(MessageConst.ALIEN_INVASION_MAPINFO);
  }
}

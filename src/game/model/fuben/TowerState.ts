/** The tower of trials. */
import { Family } from '#core/base/Family';
import { carbon, common } from '#core/features';
import { highestLevel } from '#core/utils/config/maxima';
import { BattleConst } from '#data/const/BattleConst';
import { SystemConst } from '#data/const/SystemConst';
import type { Reply } from '../Reply.ts';

/** Every tenth floor has one. */
export type TowerRecord = Reply<'SC_CARBON_TOWER_DATA'>['records'][number];

/** Every fifth floor has a boss. */
const FLOORS_OF_BOSS = 5;

export class TowerState extends Family {
  /** Somebody has taken the player's record. */
  towerNoticeFlag = false;
  /** The highest floor first. */
  towerRankList: readonly TowerRecord[] = [];
  /** The floor whose record the player holds; 0 for none. */
  ownTowerRecord = 0;

  /** The player has seen what is new. */
  clearNotices(): void {
    this.towerNoticeFlag = false;
  }

  /** Floors that the player has passed. */
  getTowerFloor(): number {
    return carbon().getDupRecord(BattleConst.BATTLE_TYPE.Tower)?.entries[0]?.entryId ?? 0;
  }

  /** What the player fights for next; nothing above the last floor. */
  nextTowerFloor(): { floor: number; isBoss: boolean } | null {
    const floor = this.getTowerFloor() + 1;
    return floor > highestLevel('TOWER_FIG') ? null : { floor, isBoss: floor % FLOORS_OF_BOSS === 0 };
  }

  /** A record higher than the player's own waits to be taken. */
  hasTowerRedDot(): boolean {
    const [own, passed] = [this.ownTowerRecord, this.getTowerFloor()];
    return (
      common().isSystemOpen(SystemConst.FEATURE_ID.TOWER) &&
      this.towerRankList.some(({ floor, roleId }) => roleId === 0 && floor > own && floor <= passed)
    );
  }
}

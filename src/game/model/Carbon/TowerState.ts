/** The tower of trials. */
import { Family } from '#core/base/Family';
import { BattleConst } from '#core/const/BattleConst';
import { carbon } from '#core/features';

export class TowerState extends Family {
  /** A new floor waits. */
  towerNoticeFlag = false;
  /** The highest floor that the player has won. */
  ownTowerRecord = 0;

  hasTowerRedDot(): boolean {
    return false;
  }

  /** The floor that the player fights for. */
  getTowerFloor(): number {
    return carbon().getDupRecord(BattleConst.BATTLE_TYPE.Tower)?.entries[0]?.entryId ?? 1;
  }
}

/** The home base. Its buildings are still to come, so nothing there waits for the player. */
import { BaseModel } from '../../core/base/BaseModel.ts';

const no = (): boolean => false;

export class HouseModel extends BaseModel {
  /** The technique hall was not visited since it opened. */
  techHallNoticePending = true;

  canUpgradeMainBuilding = no;
  hasDailyBuildNotice = no;
  canUpgradeBuilding3 = no;
  canUpgradeFormation = no;
  hasEmptyGarrisonSlot = no;
  canUpgradeGarrison = no;
  hasMineNotice = no;

  isBuildingUnlocked(_building: number): boolean {
    return false;
  }

  /** There are two workshops, 1 and 2. */
  canBuyWorkshopTerm(_workshop: number): boolean {
    return false;
  }

  canMakeInWorkshop(_workshop: number): boolean {
    return false;
  }
}

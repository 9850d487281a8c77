/** Whether something waits for the player behind a tab of the bottom bar. */
import { SystemConst } from '#core/const/SystemConst';
import { arena, carbon, common, heroes, house, player, recruit } from '#core/features';

const { RECRUIT: RECRUITING, MODEL_SHENLING: GODS } = SystemConst.FEATURE_ID;

/** Before, players have enough to do. */
const DUNGEON_LEVEL = 21;
const TECHNIQUE_HALL = 2;
const WORKSHOPS = [1, 2];

export function dungeonsWait(): boolean {
  return (
    player().level >= DUNGEON_LEVEL &&
    (player().hasCloudNotice() ||
      arena().hasAnyArenaRedDot() ||
      carbon().dungeonNoticeA() ||
      carbon().dungeonNoticeB() ||
      carbon().dungeonNoticeC() ||
      carbon().dungeonNoticeD())
  );
}

export function homeWaits(): boolean {
  return (
    freeDrawWaits() ||
    house().canUpgradeMainBuilding() ||
    house().hasDailyBuildNotice() ||
    house().canUpgradeBuilding3() ||
    WORKSHOPS.some(number => house().canBuyWorkshopTerm(number) || house().canMakeInWorkshop(number)) ||
    house().canUpgradeFormation() ||
    house().hasEmptyGarrisonSlot() ||
    house().canUpgradeGarrison() ||
    house().hasMineNotice() ||
    (house().isBuildingUnlocked(TECHNIQUE_HALL) && house().techHallNoticePending) ||
    (common().isSystemOpen(GODS) && heroes().hasGodNotice())
  );
}

/** Heroes are recruited in a building of the home base. */
export function freeDrawWaits(): boolean {
  return recruit().isDrawFree && common().isSystemOpen(RECRUITING);
}

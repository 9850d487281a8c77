/** Whether something waits for the player behind a tab of the bottom bar. */
import { SystemConst } from '#core/const/SystemConst';
import { GameGlobal } from '#core/GameGlobal';

const { ARENA, CARBON, COMMON, HERO, HOUSE, PLAYER, RECRUIT } = SystemConst.SYSTEM_ID;
const { RECRUIT: RECRUITING, MODEL_SHENLING: GODS } = SystemConst.FEATURE_ID;

/** Before, players have enough to do. */
const DUNGEON_LEVEL = 21;
/** A day. */
const FREE_DRAWS = 5;
const TECHNIQUE_HALL = 2;
const WORKSHOPS = [1, 2];

export function dungeonsWait(): boolean {
  const { system } = GameGlobal;
  const player = system.getModel(PLAYER);
  const dungeons = system.getModel(CARBON);
  return (
    player.level >= DUNGEON_LEVEL &&
    (player.hasCloudNotice() ||
      system.getModel(ARENA).hasAnyArenaRedDot() ||
      dungeons.dungeonNoticeA() ||
      dungeons.dungeonNoticeB() ||
      dungeons.dungeonNoticeC() ||
      dungeons.dungeonNoticeD())
  );
}

export function homeWaits(): boolean {
  const { system } = GameGlobal;
  const house = system.getModel(HOUSE);
  return (
    freeDrawWaits() ||
    house.canUpgradeMainBuilding() ||
    house.hasDailyBuildNotice() ||
    house.canUpgradeBuilding3() ||
    WORKSHOPS.some(number => house.canBuyWorkshopTerm(number) || house.canMakeInWorkshop(number)) ||
    house.canUpgradeFormation() ||
    house.hasEmptyGarrisonSlot() ||
    house.canUpgradeGarrison() ||
    house.hasMineNotice() ||
    (house.isBuildingUnlocked(TECHNIQUE_HALL) && house.techHallNoticePending) ||
    (system.getModel(COMMON).isSystemOpen(GODS) && system.getModel(HERO).hasGodNotice())
  );
}

/** Heroes are recruited in a building of the home base. */
export function freeDrawWaits(): boolean {
  const { system } = GameGlobal;
  const { freeSecondsLeft, freeDrawsUsed } = system.getModel(RECRUIT);
  return (
    freeSecondsLeft <= 0 && freeDrawsUsed < FREE_DRAWS && system.getModel(COMMON).isSystemOpen(RECRUITING)
  );
}

/** What can be done in the home base. The dots on the map, in the buildings' windows and on the base's tab all come from here. */
import { BuildConst } from '#core/const/BuildConst';
import { SystemConst } from '#core/const/SystemConst';
import { common, heroes, house, maid, player, recruit } from '#core/features';

const { ACADEMY, ARCHAEOLOGY, HIRE, MAIN, PET, RECRUIT, TECHNOLOGY, WORKSHOP, WORLD_WAR } =
  BuildConst.BUILD_KIND;
const { MODEL_SHENLING, RECRUIT: RECRUITING } = SystemConst.FEATURE_ID;

type Notices = Readonly<Partial<Record<number, () => boolean>>>;

/** Above this level the technique hall asks to be visited. */
const HALL_LEVEL = 45;
const WORKSHOPS = [1, 2];

const UPGRADES: Notices = {
  [MAIN]: () => house().canUpgradeMainBuilding(),
  [TECHNOLOGY]: () => house().canUpgradeBuilding3(),
  [HIRE]: () => house().canUpgradeGarrison(),
};

/** Whether the building can be raised now. */
export const upgradeWaits = (kind: number): boolean => UPGRADES[kind]?.() ?? false;

const gatheringWaits = () => upgradeWaits(TECHNOLOGY) || house().hasDailyBuildNotice();

const NOTICES: Notices = {
  // Its window leads to the spirit gathering, which has no place on the map.
  [MAIN]: () => upgradeWaits(MAIN) || gatheringWaits(),
  [TECHNOLOGY]: gatheringWaits,
  [ACADEMY]: () => player().level > HALL_LEVEL && house().techHallNoticePending,
  [ARCHAEOLOGY]: () => house().canUpgradeFormation(),
  [HIRE]: () => house().hasEmptyGarrisonSlot() || upgradeWaits(HIRE),
  [WORKSHOP]: () =>
    WORKSHOPS.some(number => house().canBuyWorkshopTerm(number) || house().canMakeInWorkshop(number)),
  [RECRUIT]: () => recruit().isDrawFree && common().isSystemOpen(RECRUITING),
  [PET]: () => maid().hasRedDot(),
  [WORLD_WAR]: () => house().hasMineNotice(),
};

export const buildingWaits = (kind: number): boolean =>
  house().isBuildingUnlocked(kind) && (NOTICES[kind]?.() ?? false);

export const godsWait = (): boolean => common().isSystemOpen(MODEL_SHENLING) && heroes().hasGodNotice();

export const homeWaits = (): boolean => Object.keys(NOTICES).map(Number).some(buildingWaits) || godsWait();

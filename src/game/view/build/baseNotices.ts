/** What can be done in the home base. The dots on the map, in the buildings' windows and on the base's tab all come from here. */

import { common, heroes, house, maid, player, recruit } from '#core/features';
import { BuildConst } from '#data/const/BuildConst';
import { SystemConst } from '#data/const/SystemConst';
import { MINES } from '#rules/baseBuildings';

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

/** Whether the hand leads there: what no formation lacks is made when the player likes. */
export const buildingCalls = (kind: number): boolean =>
  buildingWaits(kind) &&
  (kind !== WORKSHOP ||
    WORKSHOPS.some(number => house().canBuyWorkshopTerm(number) || house().canMakeMissing(number)));

/** After a harvest the mines are left alone until one reports that it is worth coming again. */
export function harvestWaits(): boolean {
  const { lastCollectAt, outputReadyAt } = house();
  const hasOutput = MINES.some(kind => house().findBuildingByType(kind)?.hasOutput);
  return hasOutput && (lastCollectAt === 0 || outputReadyAt > 0);
}

export const godsWait = (): boolean => common().isSystemOpen(MODEL_SHENLING) && heroes().hasGodNotice();

/** The pet calls on the map only: its garden is for those who have the time. */
const KINDS = Object.keys(NOTICES)
  .map(Number)
  .filter(kind => kind !== PET);

export const anyBuildingCalls = (): boolean => KINDS.some(buildingCalls);

export const homeWaits = (): boolean => KINDS.some(buildingWaits) || godsWait();

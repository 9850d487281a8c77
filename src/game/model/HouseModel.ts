/** The home base. Its buildings are still to come, so nothing there waits for the player. */
import { BaseModel } from '#core/base/BaseModel';
import { BuildConst } from '#core/const/BuildConst';
import { MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import type { ItemCount } from '#data/tables/Tables';

const no = (): boolean => false;

/** `type` is one of `BuildConst`. */
interface Building {
  type: number;
  level: number;
}

/** Kind of building to the parameter with the level that unlocks it. */
const UNLOCK_LEVELS = [
  ...[0, 0, 10000, 1180, 1181, 1182, 1183, 1184],
  ...[1185, 1186, 1187, 1188, 1189, 1190, 1300, 1194],
];

export class HouseModel extends BaseModel {
  buildings: Building[] = [];
  /** The steps of the spirit gathering, once the server has told them. */
  dailyHouseList: { type: number; level: number }[] | null = null;
  formation: { activeId: number } | null = null;
  readonly unlockLevelRows: readonly number[] = UNLOCK_LEVELS;
  /** Nobody has looked at the mines since the last login. */
  mineNoticePending = true;
  /** The technique hall was not visited since it opened. */
  techHallNoticePending = true;

  canUpgradeMainBuilding = no;
  hasDailyBuildNotice = no;
  canUpgradeBuilding3 = no;
  canUpgradeFormation = no;
  hasEmptyGarrisonSlot = no;
  canUpgradeGarrison = no;
  hasMineNotice = no;

  findBuildingByType(type: number, buildings: readonly Building[] = this.buildings): Building | undefined {
    return buildings.find(building => building.type === type);
  }

  /** The quality that the main building gives; nothing without one. */
  mainBuildingFigure(): number | undefined {
    const main = this.findBuildingByType(BuildConst.BUILD_KIND.MAIN);
    return main && ConfigUtil.getRow('DONGFU_RENMAI_FIG', main.level)?.quality;
  }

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

  /** Whether the hero, by its instance id, guards a building. */
  garrisonHeroById(_hero: number): boolean {
    return false;
  }

  /** What a hero gives back when its awakening is undone; the same item may come several times. */
  setReturns(items: readonly { id: number; count: number }[]): void {
    const sums = new Map<number, number>();
    for (const { id, count } of items) sums.set(id, (sums.get(id) ?? 0) + count);
    const returns: ItemCount[] = [...sums];
    GameGlobal.messager.dispatch(MessageConst.HERO_WAKE_RETURN_PREVIEW, returns);
  }
}

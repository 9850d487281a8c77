/** What the server has told of the home base, and ways to find one thing in it. */
import { BaseModel } from '#core/base/BaseModel';
import { MessageConst } from '#core/const/MessageConst';
import { player } from '#core/features';
import { tell } from '#core/news';
import { BuildConst } from '#data/const/BuildConst';
import type { ItemCount } from '#data/tables/Tables';
import { isMine } from '#rules/baseBuildings';
import { fillAll } from '../hero/fromServer.ts';
import type { Reply } from '../Reply.ts';
import { BuildInfoData } from './BuildInfoData.ts';
import { FormationData } from './FormationData.ts';
import type { FormationItemData } from './FormationItemData.ts';
import { GongfaInfoListData } from './GongfaInfoListData.ts';
import { PaperResultData } from './PaperResultData.ts';
import { ShugeInfoData } from './ShugeInfoData.ts';
import { ZhanZhenHeroData } from './ZhanZhenHeroData.ts';

type Entries = Reply<'SC_QIDING_LIST'>['entries'];

const { TECHNOLOGY } = BuildConst.BUILD_KIND;

/** State of a mine with something to fetch. */
const HAS_OUTPUT = 2;

const sorted = (entries: Entries): Entries => [...entries].sort((a, b) => a.entryId - b.entryId);

export class HouseRecords extends BaseModel {
  buildings: BuildInfoData[] = [];
  /** By type, from 1; nothing until the hall was visited. */
  techniqueGroups: GongfaInfoListData[] | null = null;
  /** The steps of the spirit gathering. */
  dailyHouseList: { type: number; level: number }[] | null = null;
  /** The garrison. */
  heroes: ZhanZhenHeroData[] = [];
  workshops: ShugeInfoData[] = [];
  formation: FormationData | null = null;

  workshopEntries: Entries = [];
  workshopEntries2: Entries = [];
  blueprintEntries: Entries = [];
  blueprintEntries2: Entries = [];
  houseResult: Reply<'SC_REFINEDAN_RESULT'> | null = null;
  paperResult: PaperResultData | null = null;

  /** Of the device's clock: when all mines were emptied, and when one had something again; 0 for never. */
  lastCollectAt = 0;
  outputReadyAt = 0;

  // ---- what has come

  setBuildings({ buildings }: Reply<'SC_BUILD_LIST_DATA'>): void {
    for (const record of buildings) this.fillBuilding(record);
  }

  updateBuildings({ buildings }: Reply<'SC_BUILD_UPDATE_LISTDATA'>): void {
    for (const record of buildings) this.fillBuilding(record);
    tell(
      MessageConst.DONGFU_UPDATE_BUILD_INFO,
      buildings.map(({ type }) => type),
    );
  }

  /**
   * Windows keep the record of a building. Mines that have filled while the player was away report with the whole list
   * only.
   */
  private fillBuilding(record: Reply<'SC_BUILD_LIST_DATA'>['buildings'][number]): void {
    const known = this.findBuildingByType(record.type);
    if (known) known.parseRecord(record);
    else this.buildings.push(...fillAll(BuildInfoData, [record]));
    if (isMine(record.type) && record.state === HAS_OUTPUT) this.markOutputReady();
  }

  setTechniqueGroups({ groups }: Reply<'SC_DONGFU_DATA'>): void {
    this.techniqueGroups = fillAll(GongfaInfoListData, groups).sort((a, b) => a.type - b.type);
  }

  updateTechnique({ type, itemId, level }: Reply<'SC_GONGFA_UPSTEP'>): void {
    const group = this.techniqueGroups?.find(one => one.type === type);
    for (const technique of group?.list ?? []) if (technique.itemId === itemId) technique.level = level;
  }

  setGarrisonHeroes({ heroes }: Reply<'SC_ZHANZHEN_HEROLIST_DATA'>): void {
    this.heroes = fillAll(ZhanZhenHeroData, heroes);
  }

  setDailyHouseList({ steps }: Reply<'SC_JULINGCHI_STEP_LISTDATA'>): void {
    this.dailyHouseList = steps;
    player().checkDailyBuildNotice();
  }

  setSpiritStepLevel({ type, level }: Reply<'SC_JULINGCHI_UPSTEP'>): void {
    const step = this.findDailyHouse(type);
    if (step) step.level = level;
  }

  setWorkshops({ workshops }: Reply<'SC_SHUGELIST'>): void {
    this.workshops = fillAll(ShugeInfoData, workshops);
  }

  setWorkshopEntries({ entries, entries2 }: Reply<'SC_REFINE_DANFANG_LIST'>): void {
    this.workshopEntries = sorted(entries);
    this.workshopEntries2 = sorted(entries2);
  }

  setBlueprintEntries({ entries, entries2 }: Reply<'SC_QIDING_LIST'>): void {
    this.blueprintEntries = sorted(entries);
    this.blueprintEntries2 = sorted(entries2);
  }

  setHouseResult(result: Reply<'SC_REFINEDAN_RESULT'>): void {
    this.houseResult = result;
  }

  setPaperResult(result: Reply<'SC_PAPER_RESULT'>): void {
    this.paperResult = new PaperResultData();
    this.paperResult.parseRecord(result);
  }

  setFormation(record: Reply<'SC_FORMATION_DATA'>): void {
    this.formation = new FormationData();
    this.formation.parseRecord(record);
  }

  updateFormation(update: Reply<'SC_FORMATION_UPDATE'>): void {
    this.formation?.mergeItems(update);
  }

  /** What a hero gives back when its awakening is undone; the same item may come several times. */
  announceResetReturns(items: readonly { id: number; count: number }[]): void {
    const sums = new Map<number, number>();
    for (const { id, count } of items) sums.set(id, (sums.get(id) ?? 0) + count);
    const returns: ItemCount[] = [...sums];
    tell(MessageConst.HERO_WAKE_RETURN_PREVIEW, returns);
  }

  // ---- the mines

  markCollected(): void {
    this.outputReadyAt = 0;
    // biome-ignore lint/plugin: the device's
    this.lastCollectAt = Date.now();
  }

  markOutputReady(): void {
    // biome-ignore lint/plugin: the device's
    this.outputReadyAt = Date.now();
  }

  // ---- finding one

  findBuildingByType(
    type: number,
    buildings: readonly BuildInfoData[] = this.buildings,
  ): BuildInfoData | undefined {
    return buildings.find(building => building.type === type);
  }

  levelOf(type: number): number {
    return this.findBuildingByType(type)?.level ?? 0;
  }

  /** The spirit gathering that the steps belong to. */
  get gathering(): BuildInfoData | undefined {
    return this.findBuildingByType(TECHNOLOGY);
  }

  findDailyHouse(type: number): { type: number; level: number } | undefined {
    return this.dailyHouseList?.find(step => step.type === type);
  }

  workshopByType(type: number): ShugeInfoData | undefined {
    return this.workshops.find(workshop => workshop.type === type);
  }

  /** By the instance id of the hero. */
  garrisonHeroById(hero: number): ZhanZhenHeroData | undefined {
    return this.heroes.find(({ id }) => id === hero);
  }

  findFormationSlot(id: number): FormationItemData | undefined {
    return this.formation?.items.find(formation => formation.id === id);
  }
}

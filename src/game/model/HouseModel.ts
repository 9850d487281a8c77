/** The home base: which buildings are open to the player, and where something can be done. */

import { activities, carbon, common, heroes, items, player } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { highestLevel } from '#core/utils/config/maxima';
import { BuildConst } from '#data/const/BuildConst';
import { HeroConst } from '#data/const/HeroConst';
import { type FeatureId, SystemConst } from '#data/const/SystemConst';
import type { AttrPair, RowOf } from '#data/tables/Tables';
import { isUnlocked, MINES, neededFor, UNLOCK_PARAMETERS } from '#rules/baseBuildings';
import { type AttrValues, addAttrs, pairsOf } from '#rules/growth/attrValues';
import { toldAttrs } from '#rules/growth/wornAttrs';
import type { BuildInfoData } from './build/BuildInfoData.ts';
import { FormationItemData } from './build/FormationItemData.ts';
import { HouseRecords } from './build/HouseRecords.ts';
import { type Barrier, isFree, unless } from './common/Barrier.ts';
import type { HeroData } from './hero/HeroData.ts';

const { ARCHAEOLOGY, HIRE, MAIN, PET, RANK, RECRUIT, SHOP, TECHNOLOGY, WORLD_WAR } = BuildConst.BUILD_KIND;
const { FEATURE_ID } = SystemConst;

/** Buildings that open with a feature. */
const BUILDING_FEATURES: Readonly<Partial<Record<number, FeatureId>>> = {
  [SHOP]: FEATURE_ID.SHOP,
  [WORLD_WAR]: FEATURE_ID.BATTLE_FIELD,
  [RANK]: FEATURE_ID.RANK,
  [PET]: FEATURE_ID.PET,
};

/** Only above these levels, and beyond this stage, the player is told what could be done. */
const NOTICE_LEVEL = { workshop: 20, garrison: 40, gathering: 55 } as const;
const FORMATION_STAGE = 200;

const SECOND_QUEUE = '已有建筑正在升级。开通月卡后，可同时升级两座建筑，是否前往查看？';
const SECOND_QUEUE_TITLE = '第二队列';

export interface GarrisonCandidate {
  data: HeroData;
  /** What the garrison is for. */
  energy: number;
  icon: string;
}

const affords = (building: BuildInfoData): boolean => items().hasAllCosts(building.row?.cost);

export interface FormationSlot {
  id: number;
  cfg: RowOf<'HERO_TACTICAL_FIG'>;
  /** At its first level. */
  initData: FormationItemData;
}

export class HouseModel extends HouseRecords {
  readonly unlockLevelRows: readonly number[] = UNLOCK_PARAMETERS;
  /** By kind. */
  get buildingNames(): readonly string[] {
    return [
      '',
      '主殿',
      getText('TECHNIQUE_HALL'),
      getText('SPIRIT_ARRAY'),
      getText('FORMATION_HALL'),
      '战阵',
      ...MINES.map(() => '灵矿'),
      '工坊',
      '灵兽栏',
      '商铺',
      getText('RECRUIT_HALL'),
      '灵脉',
      '封神榜',
      getText('MAID_WENDAO'),
    ];
  }
  /** The kinds of steps of the spirit gathering, from 1. */
  readonly spiritStepNames: readonly string[] = [
    '',
    '锐金诀',
    '长青诀',
    '玄甲诀',
    '清灵诀',
    '惊鸿诀',
    '不灭诀',
    '坚心诀',
  ];
  /** Nobody has looked at the mines since the last login. */
  mineNoticePending = true;
  /** The technique hall was not visited since it opened. */
  techHallNoticePending = true;
  /** The formation that its building showed last; it opens with this one again. */
  selectedFormation = 0;

  /** The player has seen what is new. */
  clearNotices(): void {
    this.mineNoticePending = false;
    this.techHallNoticePending = false;
  }

  /** The quality that the main building gives; nothing without one. */
  mainBuildingFigure(): number | undefined {
    const main = this.findBuildingByType(MAIN);
    return main && ConfigUtil.getRow('DONGFU_RENMAI_FIG', main.level)?.quality;
  }

  isBuildingUnlocked(kind: number): boolean {
    return this.barrierTo(kind) === undefined;
  }

  barrierTo(kind: number): Barrier | undefined {
    const feature = BUILDING_FEATURES[kind];
    if (feature !== undefined) return common().barrierTo(feature);
    if (kind === RECRUIT) return undefined;
    const reached = { level: player().level, stage: carbon().getCurrentStageId() };
    const value = this.unlockValue(kind);
    const text =
      kind === ARCHAEOLOGY ? getText('OPEN_PASS', value) : getText('OPEN_STR', getText('ROLE_LEVEL', value));
    return unless(isUnlocked(ConfigUtil.getRow, kind, reached), text);
  }

  /** The level, or the stage of the campaign, that unlocks a building which no feature opens. */
  unlockValue(kind: number): number {
    return neededFor(ConfigUtil.getRow, kind);
  }

  // ---- upgrades

  get maxMainLevel(): number {
    return highestLevel('DONGFU_RENMAI_FIG');
  }
  get maxHallLevel(): number {
    return highestLevel('DONGFU_GONGFA_UP_FIG');
  }
  get maxSpiritLevel(): number {
    return highestLevel('DONGFU_JULINGCHI_UP_FIG');
  }
  get maxFormationBuildingLevel(): number {
    return highestLevel('DONGFU_LIANGONGFANG_FIG');
  }
  get maxGarrisonLevel(): number {
    return highestLevel('DONGFU_ZHANZHEN_FIG');
  }

  /** Of the work on the next level, in seconds. */
  upgradeDuration(kind: number): number {
    return this.findBuildingByType(kind)?.row?.duration ?? 0;
  }

  upgradingBuildings(): BuildInfoData[] {
    return this.buildings.filter(building => building.isUpgrading);
  }

  /** It comes with the first month card. */
  hasSecondQueue(): boolean {
    return activities().monthCard.hasMonthCard;
  }

  isQueueFull(): boolean {
    return this.upgradingBuildings().length > (this.hasSecondQueue() ? 1 : 0);
  }

  /** Whoever asks is told where a second queue is to be had. */
  barrierToBuild(): Barrier | undefined {
    const { settings, viewer } = GameGlobal;
    if (!this.isQueueFull()) return undefined;
    const text = getText('HOUSE_BUILD_UP_TIPS');
    if (settings.restricted || this.upgradingBuildings().length !== 1) return { text };
    const showCard = () => viewer.open('MONTH_CARD_WIN');
    const offer = () =>
      viewer.open('ALERT_UI', SECOND_QUEUE, showCard, null, null, false, null, SECOND_QUEUE_TITLE);
    return { text, offer };
  }

  refuseWhenQueueFull(): boolean {
    return !isFree(this.barrierToBuild());
  }

  canUpgradeMainBuilding(): boolean {
    const main = this.findBuildingByType(MAIN);
    if (!main || main.isMax || main.isUpgrading || this.isQueueFull()) return false;
    return affords(main) && heroes().getLeaderLevel() >= (main.row?.needLevel ?? 0);
  }

  /** The spirit gathering. It waits for the server to say that the last work is over. */
  canUpgradeBuilding3(): boolean {
    const isIdle = (this.gathering?.endTime ?? 0) <= 0;
    return player().level > NOTICE_LEVEL.gathering && isIdle && this.canUpgrade(TECHNOLOGY);
  }

  canUpgradeGarrison(): boolean {
    return player().level > NOTICE_LEVEL.garrison && this.canUpgrade(HIRE);
  }

  private canUpgrade(kind: number): boolean {
    const building = this.findBuildingByType(kind);
    if (!building || building.isMax || building.isUpgrading || this.isQueueFull()) return false;
    return affords(building) && (building.row?.needLevel ?? 0) <= this.levelOf(MAIN);
  }

  // ---- what else can be done

  /** Once a day: a step of the spirit gathering. */
  hasDailyBuildNotice(): boolean {
    return player().level > NOTICE_LEVEL.gathering && player().checkDailyBuildNotice();
  }

  canUpgradeFormation(): boolean {
    const isFar = carbon().getCurrentStageId() > FORMATION_STAGE;
    return isFar && (this.formation?.items ?? []).some(({ id }) => this.canUpgradeFormationSlot(id));
  }

  canUpgradeFormationSlot(id: number): boolean {
    const formation = this.findFormationSlot(id);
    return items().hasAllCosts(formation?.row?.cost);
  }

  /** All that there are, in their order. */
  get formationSlotList(): FormationSlot[] {
    const formations = Object.entries(ConfigUtil.getTable('HERO_TACTICAL_FIG') ?? {});
    return formations.map(([key, cfg]) => {
      const id = Number(key);
      return { id, cfg, initData: new FormationItemData().initAtLevelOne(id) };
    });
  }

  /** What all known formations give together. */
  get formationAttrTotals(): AttrPair[] {
    const totals: AttrValues = [];
    for (const { row } of this.formation?.items ?? []) addAttrs(totals, row?.attrs);
    return toldAttrs(pairsOf(totals));
  }

  hasEmptyGarrisonSlot(): boolean {
    const places = this.levelOf(HIRE);
    const taken = this.heroes.filter(({ pos }) => pos <= places).length;
    return player().level > NOTICE_LEVEL.garrison && taken < places && this.garrisonCandidates().length > 0;
  }

  /** Of the mines that players fight for. */
  hasMineNotice(): boolean {
    const { mineBusy, mineStoneA, mineStoneC, mineUpgradeList } = carbon();
    if (!common().isSystemOpen(FEATURE_ID.BATTLE_FIELD) || mineBusy) return false;
    const canPay = mineUpgradeList.some(
      ({ config }) => config && mineStoneC >= config.occupyPrice && mineStoneA >= config.requiredStoneA,
    );
    return canPay || this.mineNoticePending;
  }

  /** There are two workshops, 1 and 2. */
  canBuyWorkshopTerm(type: number): boolean {
    return player().level > NOTICE_LEVEL.workshop && Boolean(this.workshopByType(type)?.canBuyTerm(1));
  }

  canMakeInWorkshop(type: number): boolean {
    return this.makeableIn(type).length > 0;
  }

  /** For what the player has. */
  canMake(type: number, item: number): boolean {
    return this.affordableIn(type).includes(item);
  }

  canMakeMissing(type: number): boolean {
    return this.missingMakeable(type).length > 0;
  }

  /** What it could make and the next step of a formation lacks; whatever else could be made is no news. */
  missingMakeable(type: number): readonly number[] {
    const makeable = this.makeableIn(type);
    if (makeable.length === 0) return [];
    const formations = this.formation?.items.map(({ id }) => this.findFormationSlot(id)) ?? [];
    const costs = formations.flatMap(slot => (slot?.nextRow ? (slot.row?.cost ?? []) : []));
    const missing = costs.filter(([item, count]) => !items().hasEnough(item, count)).map(([item]) => item);
    return makeable.filter(productId => missing.includes(productId));
  }

  /** The items that a workshop could make now, once the player hears of that. */
  private makeableIn(type: number): number[] {
    return player().level > NOTICE_LEVEL.workshop ? this.affordableIn(type) : [];
  }

  private affordableIn(type: number): number[] {
    const { level: reached = 0, products = [] } = this.workshopByType(type) ?? {};
    return products
      .filter(([, { cost, level }]) => level <= reached && items().hasAllCosts(cost))
      .map(([, { productId }]) => productId);
  }

  /**
   * Heroes who may join the garrison: no second one of a kind that is there, and nobody with a divine rank. The best
   * first, by what the garrison is for or `byQuality`.
   */
  garrisonCandidates(byQuality = false): GarrisonCandidate[] {
    const kinds = this.heroes.map(({ hero }) => hero?.heroData.configId);
    return heroes()
      .spareHeroes.filter(({ configId, talentLevel }) => !kinds.includes(configId) && talentLevel <= 0)
      .map(data => ({ data, energy: energyOf(data), icon: '' }))
      .sort(byQuality ? byWorth : (a, b) => b.energy - a.energy || byWorth(a, b));
  }
}

const energyOf = ({ config }: HeroData): number =>
  config?.baseAttrs.find(([attr]) => attr === HeroConst.ATTR.ENERGY_RECOVER)?.[1] ?? 0;

const byWorth = ({ data: a }: GarrisonCandidate, { data: b }: GarrisonCandidate): number =>
  b.quality - a.quality || b.level - a.level || b.breakLevel - a.breakLevel || b.configId - a.configId;

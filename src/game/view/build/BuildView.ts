/** The home base: a map of buildings that the player drags along and enters, with red dots where something can be done. */
import { BaseView } from '#core/base/BaseView';
import { type EventName, MessageConst } from '#core/const/MessageConst';
import { carbon, common, game, heroes, house, houseCtrl, jumpCtrl, player } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { listen } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { ArtConst } from '#data/const/ArtConst';
import { BuildConst } from '#data/const/BuildConst';
import { PARAMETER } from '#data/const/parameters';
import { SystemConst } from '#data/const/SystemConst';
import { type DisplayNode, FrameClip, type Image, tween } from '#engine';
import type { BuildInfoData } from '#game/model/build/BuildInfoData';
import { mostWorthStudying } from '#game/model/build/worthOfStudies';
import { MINERS_TITLE, MINES } from '#rules/baseBuildings';
import { showNextFeature } from '../feature/showNextFeature.ts';
import { barInsets, standBetweenBars } from '../main/barInsets.ts';
import { MainActButtonClass } from '../main/MainActButtonClass.ts';
import { BuildItem } from './BuildItem.ts';
import { BuildQueue } from './BuildQueue.ts';
import { buildingCalls, buildingWaits, godsWait } from './baseNotices.ts';
import { enterFeature } from './entrances.ts';
import { MineHarvest } from './works/MineHarvest.ts';

const { ACADEMY, ARCHAEOLOGY, HIRE, MAIN, PET, RES_1, TECHNOLOGY, WORKSHOP, WORLD_WAR } =
  BuildConst.BUILD_KIND;
const { MODEL_SHENLING } = SystemConst.FEATURE_ID;

/** The base moves down by so much for what stands above it. */
const BELOW_SIGNS = 140;
/** Of the map, above and below, what lies under signs, queues and tabs. */
const BARS = 240;

/** The land is heavy: it follows the finger by so much, and goes on only after touches that were shorter, in milliseconds. */
const [PACE, FLICK] = [0.66, 300];

const CLOUDS = [50_000, 45_000];

const M = MessageConst;
/** Their dots leave when the player enters, and come back with such news; that of the pet does with the next visit. */
const ANSWERED: Readonly<Partial<Record<number, readonly EventName[]>>> = {
  [ARCHAEOLOGY]: [M.PACKAGE_DATA_CHANGE, M.FORMATION_DATA_CHANGE, M.DONGFU_UPDATE_BUILD_INFO],
  [HIRE]: [M.DONGFU_UPDATE_BUILD_INFO, M.ZHANZHEN_HERO_INFO],
  [WORLD_WAR]: [
    ...[M.CARBON_STONE_DATA, M.CARBON_STONE_DATA_UPDATE, M.CARBON_STONE_OWNER_UPDATE],
    ...[M.CARBON_STONE_SOLDIER_UPDATE, M.CARBON_STONE_FORAGE_UPDATE],
  ],
  [PET]: [],
};

/** New players do not overlook the workshop, while they can pay for a term. */
const HINT_STAGE = 40;

export interface BuildView extends Skin<'BuildSkin'> {}
export class BuildView extends BaseView {
  override hasMask = false;

  readonly buildItems: readonly BuildItem[];
  private activityButtons: MainActButtonClass | null = null;
  private readonly queue: BuildQueue;
  private readonly harvest: MineHarvest;
  private readonly godsClip = new FrameClip();
  private readonly answered = new Set<number>();

  constructor() {
    super();
    this.skinName = 'BuildSkin';
    Object.assign(this.mapScroller, { pace: PACE, flingsWithin: FLICK });
    const { siteGrp } = this.mapScroller.mapGrp;
    const kinds = [1, 2, 4, 5, 6, 14, 16, 17, 18, 19, 20] as const;
    this.buildItems = kinds.map(kind => new BuildItem(siteGrp[`building${kind}`], kind));
    this.queue = new BuildQueue(this.barsGrp);
    this.harvest = new MineHarvest(siteGrp.collectBtn);
    UIUtil.onTapScale(this.barsGrp.godsBtn, this.onGodsTap, this);
    UIUtil.onTap(this.barsGrp.featureBtn, () => GameGlobal.viewer.open('FEATURE_LIST'));
    keepFresh(this, this.refresh);
    listen(this, { [M.BUILD_ITEM_CLICK]: this.enterBuilding });
    for (const [kind, events = []] of Object.entries(ANSWERED)) {
      const forget = () => this.answered.delete(Number(kind));
      listen(this, Object.fromEntries(events.map(event => [event, forget])));
    }
  }

  override applySafeArea(): void {
    standBetweenBars(this.activityButtonLayer);
    standBetweenBars(this.barsGrp);
  }

  override onEnter(): void {
    houseCtrl().requestBaseMapInfo();
    this.activityButtons = new MainActButtonClass(this.activityButtonLayer, true);
    this.activityButtons.init();
    this.activityButtons.restoreFoldState();
    this.initScene();
    this.refresh();
  }

  override onExit(): void {
    this.activityButtons?.destroy();
    this.activityButtons = null;
    Util.removeMovieClip(this.godsClip);
    for (const item of this.buildItems) item.destroy();
  }

  override tick(): void {
    this.queue.refresh();
  }

  private refresh(): void {
    this.activityButtons?.refresh();
    const { featureBtn, godsBtn } = this.barsGrp;
    const { siteGrp } = this.mapScroller.mapGrp;
    showNextFeature(featureBtn);
    const signs = featureBtn.visible || godsBtn.visible ? BELOW_SIGNS : 0;
    siteGrp.y = barInsets().top + signs;
    siteGrp.titleMarkImg.visible = heroes().hasLook(MINERS_TITLE, 1);
    this.refreshGodsRedDot();
    this.refreshBuildings();
    this.refreshWorkshopHighlight();
  }

  private refreshGodsRedDot(): void {
    UIUtil.setRedDot(this.barsGrp.godsBtn, godsWait(), 4, 16);
  }

  private itemOf(kind: number): BuildItem | undefined {
    return this.buildItems.find(({ buildIndex }) => buildIndex === kind);
  }

  /**
   * Where a hand that has led here points: at the harvest of the mines, for those who look for strength at what they can study, or
   * at a building with something to do.
   */
  override findHandPart(): DisplayNode | null {
    const { collectBtn } = this.mapScroller.mapGrp.siteGrp;
    if (collectBtn.visible) return collectBtn;
    const studies = jumpCtrl().seeksStrength ? mostWorthStudying() : undefined;
    const item = studies
      ? this.itemOf(studies.building)
      : this.buildItems.find(({ buildIndex }) => buildingCalls(buildIndex));
    const site = item?.container;
    if (site) UIUtil.bringIntoSight(site, BARS);
    return site ?? null;
  }

  // ---- the country

  private initScene(): void {
    const { cloudImg1, cloudImg2, groundImg } = this.mapScroller.mapGrp;
    if (GameGlobal.isPlain) this.hideFromReview();
    const kind = player().figureKind || 1;
    groundImg.source = ArtConst.BASE_MAP + kind + ArtConst.IMAGE;
    for (const [i, cloud] of [cloudImg1, cloudImg2].entries()) {
      cloud.source = ArtConst.BASE_CLOUD + kind + ArtConst.IMAGE;
      drift(cloud, CLOUDS[i] ?? 0);
    }
    const hasGods =
      !GameGlobal.settings.restricted &&
      game().daysSinceOpen >= ConfigUtil.getParam(PARAMETER.COMPANION_DAY, 0);
    const { godsBtn } = this.barsGrp;
    godsBtn.visible = hasGods;
    if (!hasGods) return;
    godsBtn.lockImg.visible = !common().isSystemOpen(MODEL_SHENLING);
    godsBtn.clipGrp.addChild(this.godsClip);
    Util.loadMovieClip(this, this.godsClip, ArtConst.GODS_CLIP + kind, () =>
      this.godsClip.play(ArtConst.ACTION.PLAY, -1),
    );
  }

  /** Reviewers see the player's own house and the mines, and nothing to drag. */
  private hideFromReview(): void {
    for (const { buildIndex, container } of this.buildItems) {
      container.visible = buildIndex === MAIN || buildIndex === RES_1;
    }
    this.mapScroller.direction = 'horizontal';
  }

  private onGodsTap(): void {
    if (common().isSystemOpen(MODEL_SHENLING, true)) GameGlobal.viewer.show('HERO_GODS_MAIN_VIEW');
  }

  // ---- buildings

  refreshBuildings(): void {
    for (const item of this.buildItems) {
      item.setBuildData(house().findBuildingByType(item.buildIndex), extrasOf(item.buildIndex));
    }
    this.harvest.refresh();
    this.queue.refresh();
    this.refreshRedDots();
  }

  private refreshRedDots(): void {
    for (const item of this.buildItems) {
      const kind = item.buildIndex;
      item.setRedDot(buildingWaits(kind) && !this.answered.has(kind));
    }
  }

  private refreshWorkshopHighlight(): void {
    const item = this.itemOf(WORKSHOP);
    const image = item?.container.tapArea.buildingImage;
    const calls =
      item?.isUnlocked &&
      [1, 2].some(workshop => house().canBuyWorkshopTerm(workshop)) &&
      carbon().getCurrentStageId() < HINT_STAGE;
    if (calls) Util.glowEffect(image);
    else if (item?.isUnlocked) Util.stopEffect(image);
  }

  /** Jumps call it as well, also for buildings that do not stand on the map. */
  enterBuilding(kind: number): void {
    if (kind === ACADEMY) house().techHallNoticePending = false;
    if (ANSWERED[kind]) this.answered.add(kind);
    this.refreshRedDots();
    enterFeature(kind);
  }
}

/** Whose work a building shows while nobody works on itself. */
function extrasOf(kind: number): BuildInfoData[] {
  const others = kind === MAIN ? [TECHNOLOGY] : kind === RES_1 ? MINES.slice(1) : [];
  return others.flatMap(other => house().findBuildingByType(other) ?? []);
}

/** From one side to the other, again and again. */
function drift(cloud: Image, time: number): void {
  cloud.x = -500;
  tween(cloud, { loop: true })
    .to({ x: 1000 }, time)
    .wait(8000 * Math.random())
    .set({ x: -1000 });
}

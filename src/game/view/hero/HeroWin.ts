/**
 * The hero page of the main screen. It holds the line-up and knows which hero is chosen; what is shown of that hero, and
 * what can be done for it, is up to the panel, the places for gear and the growth pages.
 */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import type { ViewId } from '#core/const/ViewConst';
import { heroCtrl, heroes, jumpCtrl } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { codeText } from '#core/getText';
import { ask } from '#core/network/ask';
import { listen } from '#core/news';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { keepMoving } from '#core/utils/ui/keepMoving';
import { CommonConst } from '#data/const/CommonConst';
import { ServerConst } from '#data/const/ServerConst';
import type { Button, DisplayNode, List } from '#engine';
import { markedIn } from '#game/ctrl/jump/findAction';
import { isFree } from '#game/model/common/Barrier';
import { type BestStep, bestStep, type Shown } from '#game/model/hero/bestStep';
import type { FightHeroData } from '#game/model/hero/FightHeroData';
import type { GrowthField } from '#game/model/hero/HeroData';
import { LINEUP_PLACES } from '#game/model/hero/RosterState';
import { type PageType, tabs } from '#game/model/hero/tabs';
import { centreChosen, markCells, ON_PORTRAIT } from '#game/view/common/parts/choices';
import { standBetweenBars } from '../main/barInsets.ts';
import { HeroEquipExItem } from './gear/HeroEquipExItem.ts';
import type { GearTab } from './gear/HeroEquipExWin.ts';
import type { GrowthHost } from './heroWin/GrowthHost.ts';
import { GrowthPages } from './heroWin/GrowthPages.ts';
import { HeroPanel } from './heroWin/HeroPanel.ts';
import { HeroSlots } from './heroWin/HeroSlots.ts';
import { HeroItemRenderer } from './picks/HeroItemRenderer.ts';
import type { PickEntry } from './picks/HeroPickCell.ts';

const { SC_HERO_UPDATE_ATTR } = ServerConst.MESSAGE_ID;
const { ARTIFACT, MOUNT } = HeroEquipExItem.slotKinds;

/** Code for an empty list of heroes. */
const NOBODY_THERE = 71;
const LINEUP_FULL = '阵容已满';

const EFFECT_SCALE = 2.5;
/** Of the figure, from its feet. */
const WAIST = -200;

/** They are about the chosen hero, or lie over its page. */
const OWN_WINDOWS: readonly ViewId[] = [
  'HERO_EQUIP',
  'HERO_EQUIP_EX',
  'HERO_FATE',
  'HERO_WEN',
  'HERO_AWAKING',
  'HERO_TOTEM',
  'HERO_RELICS',
  'HERO_BEAST_VIEW',
];

const STEPS: Record<GrowthField, (hero: number, used: number) => void> = {
  awakeningStage: hero => heroCtrl().sendHeroAwaken(hero),
  breakLevel: (hero, used) => heroCtrl().sendHeroAdvance(hero, used),
  level: hero => heroCtrl().sendHeroLevelUp(hero),
  star: (hero, used) => heroCtrl().sendHeroStarUp(hero, used),
};

/** Empty for the place behind the last hero. */
type Place = FightHeroData | null;

export interface HeroWin extends Skin<'HeroWinSkin'> {}
export class HeroWin extends BaseView implements GrowthHost {
  static readonly tabs = tabs;

  override hasMask = false;

  selectedHeroId: number | null = null;
  /** Has just been sent into the line-up, and is chosen as soon as it is there. */
  private pendingHeroId: number | null = null;
  private glowingPlace: DisplayNode | undefined;

  private readonly panel: HeroPanel;
  private readonly pages: GrowthPages;
  private readonly slots: HeroSlots;

  constructor() {
    super();
    this.skinName = 'HeroWinSkin';
    this.heroList.itemRenderer = HeroItemRenderer;
    this.heroList.on('itemTap', this.onRosterTap, this);
    this.panel = new HeroPanel(this);
    this.pages = new GrowthPages(this);
    this.slots = new HeroSlots(this);
    UIUtil.onChange(this.pageBar, () => {
      jumpCtrl().onPageTurned('HREO_WIN', this.pages.currentPage);
      this.goOn();
    });
    keepFresh(this, this.refresh);
    listen(this, {
      [MessageConst.HERO_CHANGE]: () => this.panel.replaceHero(),
      [MessageConst.AUTO_BUY_JIN_SHENG_LING]: () => this.pages.levelPage.onMaterialBought(),
      // The same button now takes off what it has put on.
      [MessageConst.HERO_EQUIP_DATA_CHANGE]: () => {
        if (GameGlobal.viewer.topViewId() === 'HREO_WIN') this.goOn();
      },
    });
  }

  override applySafeArea(): void {
    standBetweenBars(this);
  }

  override onExit(): void {
    for (const id of OWN_WINDOWS) GameGlobal.viewer.close(id, true);
    this.panel.leave();
    this.slots.leave();
  }

  override onOpen(heroId?: number | null, reselected?: unknown): void {
    if (heroId != null) this.selectedHeroId = heroId;
    this.refresh();
    GameGlobal.sound.playEffect();
    if (reselected) this.onTabReselected();
  }

  /** The tab of the page was tapped again. */
  onTabReselected(): void {}

  /** Nothing while nobody stands in the line-up. */
  get selectedHero(): FightHeroData | undefined {
    const { selectedHeroId } = this;
    return selectedHeroId === null ? undefined : heroes().getLineupHeroById(selectedHeroId);
  }

  refresh(): void {
    this.reloadRoster();
    this.panel.refresh();
    this.slots.refresh();
    this.pages.refreshPageBar();
  }

  grow({ id }: FightHeroData, field: GrowthField, button: Button, used = 0): void {
    ask(this, {
      send: () => STEPS[field](id, used),
      answer: SC_HERO_UPDATE_ATTR,
      grows: () => heroes().getLineupHeroById(id)?.heroData[field],
      button,
      done: () => {
        if (id === this.selectedHeroId) UIUtil.celebrateIn(this.figureGrp, { scale: EFFECT_SCALE, y: WAIST });
        GameGlobal.messager.dispatch(MessageConst.JUMP_GUIDE, 'HREO_WIN');
      },
    });
  }

  resetAwakening(hero: FightHeroData): void {
    GameGlobal.viewer.open('HERO_SPECIAL_RESET', hero);
  }

  // ---- the line-up

  private get roster(): List<Place> {
    return this.heroList as List<Place>;
  }

  /** Whoever is chosen stays so while he stands there; else it is the first one. */
  private reloadRoster(): void {
    const lineup = heroes().getLineupHeroes();
    if (lineup.some(({ id }) => id === this.pendingHeroId)) {
      this.selectedHeroId = this.pendingHeroId;
      this.pendingHeroId = null;
    }
    const chosen = this.selectedHero ?? lineup[0];
    this.selectedHeroId = chosen?.id ?? null;
    if (!chosen) return;
    this.roster.items = lineup.length < LINEUP_PLACES ? [...lineup, null] : lineup;
    this.roster.selectedIndex = lineup.indexOf(chosen);
    this.refreshRosterRedDots();
    this.glowNextFreeCell();
  }

  private refreshRosterRedDots(): void {
    markCells(this.roster, hero => hero?.rosterRedDot(), ON_PORTRAIT);
  }

  private onRosterTap(): void {
    GameGlobal.sound.playEffect();
    const { selectedIndex: index, selectedItem: hero } = this.roster;
    if (hero) {
      if (hero.id === this.selectedHeroId) return;
      this.selectedHeroId = hero.id;
      this.refresh();
      GameGlobal.messager.dispatch(MessageConst.JUMP_GUIDE, 'HREO_WIN');
    } else {
      this.roster.selectedIndex = this.roster.items.indexOf(this.selectedHero ?? null);
      if (hero === null) this.fillPlace(index);
    }
    centreChosen(this.heroList);
  }

  private fillPlace(index: number): void {
    if (!isFree(heroes().barrierToPlace(index))) return;
    if (heroes().lineupHeroMap.length >= LINEUP_PLACES) GameGlobal.tips.refuse(LINEUP_FULL);
    else this.offerHeroes(heroes().getLineupCandidates(), heroes().nextFreeLineupPosition());
  }

  /** For a place of the line-up, from 1. */
  offerHeroes(candidates: readonly PickEntry[], position: number): void {
    const { tips, viewer } = GameGlobal;
    if (candidates.length === 0) tips.warn(codeText(NOBODY_THERE));
    else viewer.open('HERO_SELECT_SCROLLER', candidates, this.placeHero, this, position);
  }

  private placeHero({ data }: PickEntry, [position]: readonly unknown[]): void {
    this.pendingHeroId = data.instanceId;
    heroCtrl().sendLineupPlace(data.instanceId, Number(position));
  }

  /** It calls for a hero while somebody could take it. */
  private glowNextFreeCell(): void {
    const place = heroes().canFillLineup() ? this.freePlace : undefined;
    if (place !== this.glowingPlace) Util.stopEffect(this.glowingPlace);
    this.glowingPlace = place;
    if (!place) return;
    keepMoving(place, true, () => {
      Util.stopEffect(place);
      Util.glowEffect(place, true);
    });
  }

  /** Where the hand shows new players how to place a hero. */
  get freePlace(): DisplayNode | undefined {
    return this.heroList.children.at(-1);
  }

  /** Likewise, how to grow on the page that shows: with the next hero who can. */
  get growth(): DisplayNode | undefined {
    const lineup = this.roster.items;
    const next = this.pages.nextToGrow(lineup);
    const isOther = next !== undefined && next !== this.selectedHero;
    return isOther ? this.heroList.cellAt(lineup.indexOf(next)) : this.pages.button;
  }

  /**
   * Likewise, what makes the line-up stronger right now: first a comrade, then what brings most for a tap, and whatever else has a
   * dot. So there is always something while the tab of the page has one.
   */
  get nextStep(): DisplayNode | undefined {
    if (heroes().canFillLineup()) return this.freePlace;
    const lineup = this.roster.items;
    return (
      this.bestPart ??
      markedIn(this, this.heroList, this.replaceBtn) ??
      this.heroList.cellAt(lineup.findIndex(hero => hero?.canGrow()))
    );
  }

  get shown(): Shown {
    return { hero: this.selectedHero, page: this.pages.field };
  }

  private get bestPart(): DisplayNode | undefined {
    const { hero, way } = bestStep(this.shown) ?? {};
    if (!hero || !way) return undefined;
    if (hero !== this.selectedHero) return this.heroList.cellAt(this.roster.items.indexOf(hero));
    const parts: Record<Exclude<BestStep['way'], GrowthField>, DisplayNode> = {
      dress: this.oneKeyBtn,
      equipment: this.strengthenBtn,
      firstArtifact: this.artifactSlot,
      artifact: this.artifactSlot,
      firstMount: this.mountSlot,
      mount: this.mountSlot,
      talisman: this.talismanBtn,
      soul: this.soulBtn,
    };
    return way in parts ? parts[way as keyof typeof parts] : this.pages.partFor(way as GrowthField);
  }

  /** Whoever was led to a tab, or to better equipment, sees what to do next. */
  private goOn(): void {
    if (jumpCtrl().lastStepEntry()?.item === 'nextStep')
      GameGlobal.messager.dispatch(MessageConst.JUMP_GUIDE, 'HREO_WIN');
  }

  // ---- where jumps lead; `index` is a place in the line-up, from 0

  selectHeroAt(index: number): void {
    this.roster.selectedIndex = index;
    this.onRosterTap();
  }

  selectPage(type: PageType): void {
    this.pages.selectPage(type);
  }

  openStarPageAt(index: number): void {
    this.selectHeroAt(index);
    this.selectPage(tabs.ADVANCE);
  }

  /** Not all heroes can: then for the first who does. */
  openAwakeningWindowAt(index: number): void {
    const line = heroes().lineupHeroMap;
    this.selectHeroAt(line[index]?.hasTrueForm ? index : line.findIndex(({ hasTrueForm }) => hasTrueForm));
    this.panel.go('awakening');
  }

  openTalismanPageAt(index: number): void {
    this.selectHeroAt(index);
    this.panel.go('talisman');
  }

  openFateStarPageAt(index: number): void {
    this.selectHeroAt(index);
    this.panel.go('fateStar');
  }

  openSoulWindowAt(index: number): void {
    this.selectHeroAt(index);
    this.panel.go('soul');
  }

  openArtifactWindowAt(index: number, tab?: GearTab): void {
    this.selectHeroAt(index);
    GameGlobal.viewer.open('HERO_EQUIP_EX', this.roster.selectedItem, ARTIFACT, CommonConst.MODE.NORMAL, tab);
  }

  openMountWindowAt(index: number): void {
    this.selectHeroAt(index);
    GameGlobal.viewer.open('HERO_EQUIP_EX', this.roster.selectedItem, MOUNT);
  }

  /** Here, places in the line-up are counted from 1. Without a slot it is the first in which the hero wears something. */
  openEquipWindow(position = 1, slot: number | null = null, tab?: number): void {
    const hero = this.roster.items[Math.max(0, position - 1)];
    if (!hero) return;
    const firstWorn = hero.equipSlots.findIndex(piece => piece !== undefined);
    GameGlobal.viewer.open('HERO_EQUIP', hero, slot || (firstWorn > 0 ? firstWorn : null), tab);
  }
}

/** The tower game: the player's hero fights floor after floor, in any order, and takes over the power of whom it beats. */
import { BaseView } from '#core/base/BaseView';
import { miniGames } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import { type List, tween } from '#engine';
import { heroQuality } from '#game/model/miniGame/HeroState';
import type { TowerFloor } from '#game/model/miniGame/LevelState';
import { lowerHead, setUpHead } from '../gameHead.ts';
import { MiniTowerItem } from './MiniTowerItem.ts';

/**
 * Runs an attempt at one tower, from the choice of the hero to the ending. rebuildTower takes
 * level and floors from the model and puts the hero into the house; onFloorTap hands the fight to
 * the tapped cell, which calls back with the outcome and the hero's new power. That power goes
 * into the next fight. A defeat or the clearing of the top floor opens the result window, whose
 * callback builds the tower anew.
 */
const DEFAULT_HERO = 52_041;
const LEAST_POWER = 2;
const GROUND_FLOORS = 3;

export interface MiniTowerMainView extends Skin<'TowerGameMainSkin'> {}
export class MiniTowerMainView extends BaseView {
  override hasMask = false;

  private heroId = 0;
  private power = LEAST_POWER;
  private floors: readonly TowerFloor[] = [];
  /** Where the hero stands once it has won. */
  private current: MiniTowerItem | null = null;
  private isFighting = false;
  private level = 1;

  constructor() {
    super();
    this.skinName = 'TowerGameMainSkin';
    this.groundList.itemRenderer = this.towerList.itemRenderer = MiniTowerItem;
    this.towerList.on('itemTap', ({ data: { index } }) => this.onFloorTap(index));
    this.groundList.on('itemTap', ({ data: { index } }) => this.onHeroTap(index));
    setUpHead(this.topGrp);
    UIUtil.onTap(this.topGrp.wheelBtn, () => GameGlobal.viewer.open('MINI_GAME_TOWER_LOTTERY'));
  }

  override applySafeArea(): void {
    lowerHead(this.topGrp);
  }

  override onEnter(): void {
    const { handImg } = this.guideGrp;
    tween(handImg, { loop: true }).to({ scaleX: 0.85, scaleY: 0.85 }, 400).to({ scaleX: 1, scaleY: 1 }, 400);
  }

  override onOpen(): void {
    this.rebuildTower();
  }

  private rebuildTower(): void {
    const model = miniGames();
    this.level = model.towerLevel;
    this.floors = model.buildTowerFloors(this.level);
    // A hero once chosen is kept from tower to tower; only while heroId is 0 does the first owned
    // hero, or else the default one, step in.
    this.heroId ||= model.towerHeroes()[0] ?? DEFAULT_HERO;
    // What was won in the last attempt is lost here. Quality 5 starts with 4, and quality 1 is
    // raised from 0 to 2.
    this.power = Math.max(LEAST_POWER, heroQuality(this.heroId) - 1);
    this.current = null;
    this.isFighting = false;
    // Index 0 is the top floor of the house, with id 3, and the hero stands there. onFloorTap
    // relies on this when it clears cell 0.
    this.groundList.items = Array.from({ length: GROUND_FLOORS }, (_, i): TowerFloor => {
      const isTop = i === 0;
      return {
        type: 0,
        id: GROUND_FLOORS - i,
        is_top: isTop,
        hero: isTop ? this.heroId : 0,
        npc: 0,
        atk: isTop ? this.power : 0,
      };
    });
    this.towerList.items = this.floors;
    this.topGrp.levelLbl.text = `第${this.level}座塔`;
    this.towerList.scrollY = this.lowestScroll;
  }

  private get floorHeight(): number {
    return this.towerList.cellAt(0)?.height ?? 0;
  }

  /** Down to the ground, where the content ends. */
  private get lowestScroll(): number {
    const { contentHeight, parent } = this.towerList;
    return Math.max(0, contentHeight - UIUtil.visibleHeight(parent));
  }

  /** Before the hero has left the house, another one can take its place. */
  private onHeroTap(index: number): void {
    const floor = (this.groundList as List<TowerFloor>).items[index];
    if (this.isFighting || this.current || !floor?.hero) return;
    // The choice comes back through the callback, and the tower is rebuilt because the starting
    // power depends on the hero.
    GameGlobal.viewer.open('MINI_GAME_TOWER_SELECT', this.heroId, hero => {
      this.heroId = hero;
      this.rebuildTower();
    });
  }

  private onFloorTap(index: number): void {
    const cell = this.towerList.cellAt(index);
    if (this.isFighting || !(cell instanceof MiniTowerItem)) return;
    this.guideGrp.visible = false;
    const end = (won: boolean, power: number, floor: number) => this.onFightOver(index, won, power, floor);
    // Asked before anything is moved: where there is nobody to fight, the hero stays where it
    // stands.
    if (!cell.startFight(this.heroId, this.power, end)) return;
    const home = this.groundList.cellAt(0);
    if (home instanceof MiniTowerItem) home.clearHero();
    // Still the floor that the hero is leaving, so it has to be cleared before current becomes the
    // new cell.
    this.current?.clearHero();
    this.current = cell;
    this.isFighting = true;
  }

  private onFightOver(index: number, won: boolean, power: number, id: number): void {
    const { viewer } = GameGlobal;
    const again = () => this.rebuildTower();
    if (!won) {
      // isFighting stays true after a defeat, so taps on floors do nothing until rebuildTower
      // resets it.
      viewer.open('MINI_GAME_TOWER_RESULT', false, 0, again);
      return;
    }
    this.power = power;
    const floor = this.floors[index];
    if (floor) {
      // With npc at 0, startFight refuses another fight here, and atk at 0 leaves the power label
      // empty when the floor is drawn again.
      floor.npc = floor.atk = 0;
      floor.hero = this.heroId;
    }
    this.scrollToCleared(index);
    // Only the floor whose id equals the number of floors ends the tower: id 10 of ten. Floors
    // passed over may still have their enemies.
    if (id !== this.floors.length) return;
    miniGames().towerCleared(this.level, power);
    viewer.open('MINI_GAME_TOWER_RESULT', true, power, again);
  }

  /** The next floor comes into sight, unless the player has looked further up already. */
  private scrollToCleared(index: number): void {
    this.isFighting = false;
    const list = this.towerList;
    // Lower indexes lie further up, so index - 1 is the floor above. At a height of 200, clearing
    // index 6 asks for 1000, which is then kept between 0 and lowestScroll.
    const wanted = this.floorHeight * (index - 1);
    const target = Math.max(0, Math.min(wanted, this.lowestScroll));
    if (list.scrollY > target) tween(list).to({ scrollY: target }, 500);
  }
}

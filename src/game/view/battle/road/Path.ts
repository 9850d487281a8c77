/** The way of the line-up: it walks the road in a loop, from two waypoints to the next two, and on every fifth leg it is ambushed. */

import { heroes } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { ArtConst } from '#data/const/ArtConst';
import { HeroConst } from '#data/const/HeroConst';
import {
  cellCentre,
  placeOfWaypoint,
  ROAD_GRID,
  type RoadPlace,
  WAYPOINTS,
  waypointAt,
} from '#data/const/road';
import { clock, Group } from '#engine';
import type { Battle } from '#rules/battle/Battle';
import { AStar } from './AStar.ts';
import { Encounter, type Foe } from './Encounter.ts';
import { Grid } from './Grid.ts';
import { Facing, MainHero } from './MainHero.ts';
import type { Node } from './Node.ts';

const { ATT_P, DEF_P } = HeroConst.ATTR;

const PLACES = [1, 2, 3, 4, 5, 6];
/** Waypoints of a leg, and between two heroes. */
const LEG = 2;
const LEGS_TO_ENCOUNTER = 5;
/** Points a millisecond, and how near is there. */
const SPEED = 0.09;
const ARRIVAL = 5;
/** Milliseconds: whoever was away longer finds the party where it was. */
const LONGEST_STEP = 50;
/** Stands for monsters that no table knows. */
const DEFAULT_FIGURE = 52011;

const facingFor = (fromX: number, toX: number): Facing => (toX - fromX > 0 ? Facing.RIGHT : Facing.LEFT);

export class Path extends Group {
  /** The first one leads. */
  readonly heroes: MainHero[] = [];
  readonly grid = new Grid(ROAD_GRID.columns, ROAD_GRID.rows);
  /** The waypoint that the lead stands on or heads for; a new party begins anywhere. */
  currentIndex = -1;
  previousIndex = -1;
  legCount = 0;

  private readonly search = new AStar();
  /** What the lead has still to reach of this leg. */
  private route: Node[] = [];
  private readonly heroLayer = this.addChild(new Group());
  private encounter: Encounter | null = null;
  private foes: readonly Foe[] = [];
  private lastFrame = 0;

  constructor() {
    super();
    for (const [column, row] of WAYPOINTS) this.grid.setWalkable(column, row, true);
    this.on('frame', this.walk, this);
  }

  get inEncounter(): boolean {
    return this.encounter !== null;
  }

  /** Where the camera looks: at the lead, or at the road while nobody is there. */
  get focus(): RoadPlace {
    return this.heroes[0] ?? placeOfWaypoint(Math.max(0, this.currentIndex));
  }

  /** Those whom the party meets next. During an encounter nobody else comes. */
  setBattle({ enemySide, ownSide }: Battle): void {
    if (this.inEncounter) return;
    const own = ownSide.waves[0]?.heros ?? [];
    const enemies = enemySide.waves[0]?.heros ?? [];
    this.foes = enemies.slice(0, own.length).map(({ attrs, id }, i) => ({
      figure: ConfigUtil.getField('MONSTER_FIG', id, 'model', DEFAULT_FIGURE),
      damage: (own[i]?.attrs[ATT_P] ?? 0) - (attrs[DEF_P] ?? 0),
    }));
  }

  /** Other heroes go on in the place of those before them, at once: an encounter ends for them. */
  reloadParty(): void {
    const wasAmbushed = this.inEncounter;
    this.encounter?.removeFromParent();
    this.encounter = null;
    const before = this.heroes.splice(0);
    for (const hero of before) hero.removeFromParent();
    if (this.currentIndex < 0) this.currentIndex = Math.floor(Math.random() * WAYPOINTS.length);
    const start = this.previousIndex < 0 ? this.currentIndex : this.previousIndex;
    const figures = PLACES.flatMap(place => heroes().getFormationHeroAt(place)?.heroData.shownModelId ?? []);
    figures.forEach((figure, i) => {
      const hero = new MainHero(figure);
      const { x, y } = before[i] ?? placeOfWaypoint(start - LEG * i);
      hero.x = x;
      hero.y = y;
      // The lead is drawn above those who follow.
      this.heroes.push(this.heroLayer.addChild(hero, 0));
    });
    if (wasAmbushed || this.route.length === 0) this.nextLeg();
  }

  nextLeg(): void {
    this.previousIndex = this.currentIndex;
    this.currentIndex = waypointAt(this.currentIndex + LEG);
    this.legCount++;
    if (this.legCount % LEGS_TO_ENCOUNTER === 0) this.meetMonsters();
    else this.findPath();
  }

  private findPath(): void {
    const [start, end] = [WAYPOINTS[this.previousIndex], WAYPOINTS[this.currentIndex]];
    if (!start || !end) return;
    this.grid.setStartNode(...start);
    this.grid.setEndNode(...end);
    this.route = this.search.findPath(this.grid) ? this.search.foundPath : [];
    for (const hero of this.heroes) hero.act(ArtConst.ACTION.WALK);
  }

  private meetMonsters(): void {
    this.route = [];
    const encounter = new Encounter(this.heroes, this.previousIndex, this.foes, () => {
      this.encounter = null;
      this.nextLeg();
    });
    this.encounter = this.addChild(encounter);
    encounter.begin();
  }

  /** Nobody walks unseen: while other screens cover the road, it costs nothing. */
  private walk(): void {
    const way = SPEED * Math.min(LONGEST_STEP, clock.now - this.lastFrame);
    this.lastFrame = clock.now;
    const [next] = this.route;
    if (!next || !this.isShown) return;
    this.heroes.forEach((hero, i) => {
      const goal = i === 0 ? cellCentre(next.x, next.y) : placeOfWaypoint(this.previousIndex - LEG * (i - 1));
      const hasArrived = step(hero, goal, way);
      if (i === 0 && hasArrived) this.route.shift();
    });
    if (this.route.length === 0) this.nextLeg();
  }
}

/** Whether the hero is there already. */
function step(hero: MainHero, { x, y }: RoadPlace, way: number): boolean {
  const distance = Math.hypot(x - hero.x, y - hero.y);
  if (distance < ARRIVAL) return true;
  hero.setFacing(facingFor(hero.x, x));
  hero.x += ((x - hero.x) / distance) * way;
  hero.y += ((y - hero.y) / distance) * way;
  return false;
}

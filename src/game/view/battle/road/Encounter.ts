/**
 * Monsters come out around the party, one by one, and fall. It is a show for the player: the server decides what the way
 * brings. It ends by itself, whatever is missing for it.
 */

import { Util } from '#core/utils/Util';
import { ArtConst } from '#data/const/ArtConst';
import { cellCentre, WAYPOINTS } from '#data/const/road';
import { clock, FrameClip, Group, stopTweensDeep } from '#engine';
import type { Point } from '#game/view/common/map/steps';
import { GuajiMon } from './GuajiMon.ts';
import type { MainHero } from './MainHero.ts';

const { ACTION, AMBUSH_CLIP, BRAWL_CLIP } = ArtConst;

/** Whom the party meets, and what a hero does to it. */
export interface Foe {
  readonly figure: number;
  readonly damage: number;
}

type Cell = readonly [column: number, row: number];

/** In cells around the party, in the order in which they are taken. */
const SPOTS: readonly Cell[] = [
  [-5, -5],
  [-5, 0],
  [-5, 5],
  [0, -5],
  [0, 5],
  [5, -5],
  [5, 0],
  [5, 5],
];

/** Milliseconds. */
const MARKER = 650;
const BEFORE_HITS = 200;
const BETWEEN_MONSTERS = 100;
const AFTER_HITS = 1800;
/** The last ghost still rises when the party goes on. */
const GHOST = 1000;
/** Until it is looked again whether anybody can see the road. */
const UNSEEN = 500;

/** Nobody comes out on the road itself, or right beside it. */
const isNearLoop = ([column, row]: Cell): boolean =>
  WAYPOINTS.some(([x, y]) => Math.abs(x - column) <= 1 && Math.abs(y - row) <= 1);

export const findMonsterSpots = ([column, row]: Cell): Cell[] =>
  SPOTS.map(([x, y]): Cell => [column + x, row + y]).filter(spot => !isNearLoop(spot));

export class Encounter extends Group {
  private readonly heroes: readonly MainHero[];
  private readonly foes: readonly Foe[];
  private readonly spots: readonly Cell[];
  private readonly onEnd: () => void;
  private readonly monsters: GuajiMon[] = [];
  private readonly clips: FrameClip[] = [];
  private timer = 0;

  constructor(heroes: readonly MainHero[], waypoint: number, foes: readonly Foe[], onEnd: () => void) {
    super();
    this.heroes = heroes;
    this.spots = findMonsterSpots(WAYPOINTS[waypoint] as Cell);
    this.foes = foes.slice(0, Math.ceil(Math.random() * Math.min(foes.length, this.spots.length)));
    this.onEnd = onEnd;
    this.on('removed', this.dismiss, this);
  }

  begin(): void {
    for (const hero of this.heroes) hero.act(ACTION.IDLE);
    if (this.foes.length > 0) this.announceNext();
    else this.after(AFTER_HITS, () => this.end());
  }

  /** Nothing happens unseen: a battle on the screen needs the time for itself. */
  private after(delay: number, next: () => void): void {
    this.timer = clock.after(delay, () => (this.isShown ? next() : this.after(UNSEEN, next)));
  }

  private announceNext(): void {
    const index = this.monsters.length;
    const foe = this.foes[index];
    const spot = this.spots[index];
    if (!foe || !spot) {
      this.fight();
      return;
    }
    for (const hero of this.heroes) hero.showAlert();
    const { x, y } = cellCentre(...spot);
    this.playClip(AMBUSH_CLIP, { x, y }, 1);
    this.after(MARKER, () => {
      const monster = new GuajiMon(foe.figure, index);
      monster.x = x;
      monster.y = y;
      this.monsters.push(this.addChild(monster));
      this.announceNext();
    });
  }

  private fight(): void {
    for (const monster of this.monsters) monster.startFight();
    for (const hero of this.heroes) {
      hero.hideAlert();
      hero.act(ACTION.ATTACK);
      this.playClip(BRAWL_CLIP, hero, -1, 0.5);
    }
    this.after(BEFORE_HITS, () => this.hitFrom(0));
  }

  private hitFrom(index: number): void {
    const monster = this.monsters[index];
    if (!monster) {
      this.after(AFTER_HITS, () => this.end());
      return;
    }
    monster.takeHits(this.foes[index]?.damage ?? 1);
    this.after(BETWEEN_MONSTERS, () => this.hitFrom(index + 1));
  }

  private end(): void {
    this.stopClips();
    this.after(GHOST, () => this.removeFromParent());
    this.onEnd();
  }

  private playClip(name: string, { x, y }: Point, times: number, scale = 1): void {
    const clip = this.addChild(new FrameClip());
    clip.x = x;
    clip.y = y;
    clip.scaleX = clip.scaleY = scale;
    this.clips.push(clip);
    Util.loadMovieClip(this, clip, name, () => clip.play(ACTION.PLAY, times));
    if (times > 0) clip.on('complete', () => Util.removeMovieClip(clip));
  }

  private stopClips(): void {
    for (const clip of this.clips.splice(0)) Util.removeMovieClip(clip);
  }

  private dismiss(): void {
    clock.cancel(this.timer);
    stopTweensDeep(this);
    this.stopClips();
  }
}

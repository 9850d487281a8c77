/** Shows people on a map beside each other where they would stand inside one another. Their places stay as they are. */
import { clock, type DisplayNode } from '#engine';
import type { Point } from './steps.ts';

export interface Passer extends DisplayNode {
  /** By it those on the same place go to different sides, the same ones on every phone. */
  readonly passerId: number;
}

/** What a figure takes up with its name, in points to the sides, and above and below. */
const ROOM = { x: 130, y: 230 };
/** In rooms: they begin to give way so far away, and in a crowd they push nobody further than this. */
const REACH = 1.4;
const MOST = 1;
/** Rather to the sides, where nobody hides the other. */
const SIDEWAYS = 6;
/** The player does not move, and of two others each goes half the way. */
const HALF = 0.5;
/** In rooms: what sets people on the same place apart, and the angle from one id to the next. */
const LEANING = 0.1;
const TURN = 2.4;
/** Most of the way aside is made in so many ms. */
const PACE = 250;

/** In rooms. */
const placeOf = ({ x, y }: Point, id?: number): Point => ({
  x: x / ROOM.x + (id === undefined ? 0 : LEANING * Math.cos(id * TURN)),
  y: y / ROOM.y + (id === undefined ? 0 : LEANING * Math.sin(id * TURN)),
});

export class Elbowroom {
  private lastStep = 0;

  /** Every frame. The player stays where he is, and the others step aside for him and for each other. */
  update(own: DisplayNode | null, others: readonly Passer[]): void {
    const pace = 1 - Math.exp((this.lastStep - clock.now) / PACE);
    this.lastStep = clock.now;
    const present = others.filter(({ visible }) => visible);
    const places = present.map(one => placeOf(one, one.passerId));
    const ownPlace = own && placeOf(own);
    present.forEach((one, i) => {
      const place = places[i] as Point;
      const aside = { x: 0, y: 0 };
      for (const other of places) if (other !== place) giveWay(aside, place, other, HALF);
      const share = Math.min(1, MOST / Math.hypot(aside.x, aside.y));
      aside.x *= share;
      aside.y *= share;
      // Last, so that nobody is pushed back to him.
      if (ownPlace) giveWay(aside, { x: place.x + aside.x, y: place.y + aside.y }, ownPlace, 1);
      // A pivot moves the drawing and what can be tapped, and leaves the place alone.
      one.pivotX = approach(one.pivotX, -aside.x * ROOM.x, pace);
      one.pivotY = approach(one.pivotY, -aside.y * ROOM.y, pace);
    });
  }
}

function giveWay(aside: { x: number; y: number }, place: Point, other: Point, part: number): void {
  const x = place.x - other.x;
  const y = place.y - other.y;
  const distance = Math.hypot(x, y);
  if (distance >= REACH) return;
  const way = part * (1 - distance / REACH);
  const angle = Math.atan2(y, x * SIDEWAYS);
  aside.x += way * Math.cos(angle);
  aside.y += way * Math.sin(angle);
}

/** The last bit at once, so that whoever stands is not drawn anew for ever. */
const approach = (from: number, to: number, pace: number): number =>
  Math.abs(to - from) < 0.5 ? to : from + (to - from) * pace;

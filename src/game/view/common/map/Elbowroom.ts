/**
 * Shows people on a map beside each other where they would stand inside one another, or on something that can be tapped.
 * Their places stay as they are.
 */
import { clock, type DisplayNode, type Place } from '#engine';
import type { Point } from './steps.ts';

export interface Passer extends DisplayNode {
  /** By it those on the same place go to different sides, the same ones on every phone. */
  readonly passerId: number;
}

/** What a figure takes up with its name, in points to the sides, and above and below. */
const ROOM = { x: 140, y: 190 };
/** Rather to the sides, where nobody hides the other. */
const SIDEWAYS = 2;
/** So often all of them look around anew; each time two who are too close go half the way apart, and a crowd grows wider. */
const ROUNDS = 16;
const HALF = 0.5;
/** What one of them takes up, in rooms. */
const ONE: Pick<Spot, 'width' | 'height'> = { width: 1, height: 1 };
/** In rooms: what sets people on the same place apart, and the angle from one id to the next. */
const LEANING = 0.1;
const TURN = 2.4;
/** Most of the way aside is made in so many ms, so it is enough to look around a few times meanwhile. */
const PACE = 250;
const GLANCE = 80;

/** In rooms. */
const placeOf = ({ x, y }: Point): Place => ({ x: x / ROOM.x, y: y / ROOM.y });

/** Somebody or something for whom the others make way, so many rooms to each side. */
interface Spot extends Point {
  readonly width: number;
  readonly height: number;
}

/** Whoever has the size of `one` stands on the thing. */
const spotOf = (thing: DisplayNode, one: DisplayNode): Spot => ({
  ...placeOf({
    x: thing.x + (thing.width - one.width) / 2,
    y: thing.y + (thing.height - one.height) / 2,
  }),
  width: (1 + thing.width / ROOM.x) / 2,
  height: (1 + thing.height / ROOM.y) / 2,
});

export class Elbowroom {
  private lastStep = 0;
  private lastGlance = Number.NEGATIVE_INFINITY;
  /** How far aside each one goes, in points. */
  private asides = new Map<Passer, Place>();

  /**
   * Every frame. The player stays where he is, and the others step aside for him, for each other, and for `things` that
   * stand on the ground.
   */
  update(own: DisplayNode | null, others: readonly Passer[], things: readonly DisplayNode[] = []): void {
    const pace = 1 - Math.exp((this.lastStep - clock.now) / PACE);
    this.lastStep = clock.now;
    const present = others.filter(({ visible }) => visible);
    if (clock.now - this.lastGlance >= GLANCE || present.some(one => !this.asides.has(one))) {
      this.lastGlance = clock.now;
      this.lookAround(own, present, things);
    }
    for (const one of present) {
      const { x, y } = this.asides.get(one) as Place;
      // A pivot moves the drawing and what can be tapped, and leaves the place alone.
      one.pivotX = approach(one.pivotX, x, pace);
      one.pivotY = approach(one.pivotY, y, pace);
    }
  }

  private lookAround(
    own: DisplayNode | null,
    present: readonly Passer[],
    things: readonly DisplayNode[],
  ): void {
    const [first] = present;
    const spots: Spot[] = own ? [{ ...placeOf(own), width: 1, height: 1 }] : [];
    if (first) for (const thing of things) if (thing.visible) spots.push(spotOf(thing, first));
    const places = spread(present, spots);
    const asideOf = (one: Passer, { x, y }: Place) => ({ x: one.x - x * ROOM.x, y: one.y - y * ROOM.y });
    this.asides = new Map(present.map((one, i) => [one, asideOf(one, places[i] as Place)]));
  }
}

/** Where they are shown, in rooms. */
function spread(people: readonly Passer[], spots: readonly Spot[]): Place[] {
  const places = people.map(placeOf);
  const crowded = places.filter((place, i) => {
    const isNear = (other: Place) => other !== place && isClose(place, other);
    if (!spots.some(spot => isClose(place, spot, spot)) && !places.some(isNear)) return false;
    const angle = TURN * (people[i]?.passerId ?? 0);
    place.x += LEANING * Math.cos(angle);
    place.y += LEANING * Math.sin(angle);
    return true;
  });
  for (let round = 0; round < ROUNDS && crowded.length > 0; round++) {
    for (const place of crowded) for (const other of places) if (other !== place) giveWay(place, other, HALF);
    // Last, so that nobody is pushed back there.
    for (const place of crowded) for (const spot of spots) giveWay(place, spot, 1, spot);
  }
  return places;
}

/** 1 along the edge of a room with rounded corners: whoever stands aslant would cover a name, too. */
const distanceOf = (one: Point, other: Point, { height, width } = ONE) =>
  (((one.x - other.x) / width) ** 4 + ((one.y - other.y) / height) ** 4) ** 0.25;

/** Most are far enough apart, which is found out sooner this way: it is asked of all pairs again and again. */
const isClose = (one: Point, other: Point, size = ONE) =>
  Math.abs(one.x - other.x) < size.width &&
  Math.abs(one.y - other.y) < size.height &&
  distanceOf(one, other, size) < 1;

function giveWay(place: Place, other: Point, part: number, size = ONE): void {
  if (!isClose(place, other, size)) return;
  const distance = distanceOf(place, other, size);
  const angle = Math.atan2(place.y - other.y, (place.x - other.x) * SIDEWAYS);
  place.x += part * (1 - distance) * size.width * Math.cos(angle);
  place.y += part * (1 - distance) * size.height * Math.sin(angle);
}

/** The last bit at once, so that whoever stands is not drawn anew for ever. */
const approach = (from: number, to: number, pace: number): number =>
  Math.abs(to - from) < 0.5 ? to : from + (to - from) * pace;

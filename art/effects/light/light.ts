/** Pieces of light and force that effects are made of; all are drawn around 0 and live from share 0 to share 1. */
import { fade, lighten } from '../../draw/colour.ts';
import { apart, circle, downward, outward, shape } from '../../draw/paint.ts';
import { randomFrom } from '../../draw/random.ts';
import type { Brush } from '../../Picture.ts';

/** Rises from 0 to 1 by `top`, then falls back to 0. */
export const flare = (share: number, top = 0.3): number =>
  share < top ? share / top : Math.max(0, 1 - (share - top) / (1 - top));

/** Fast at first, slow at the end. */
export const spread = (share: number): number => 1 - (1 - share) ** 3;

/**
 * The edge is the same colour at alpha 0, so the light runs out softly. Nothing is drawn beyond
 * the radius, which makes it the figure to check against a clip's room.
 */
export const glow = (brush: Brush, radius: number, colour: string, strength: number) =>
  shape(
    brush,
    circle(0, 0, radius),
    outward(
      brush,
      0,
      0,
      radius,
      fade('#ffffff', strength),
      [0.25, fade(lighten(colour, 0.5), strength * 0.8)],
      [0.6, fade(colour, strength * 0.35)],
      fade(colour, 0),
    ),
  );

/**
 * `flat` squashes the height only; 1 gives a circle. The wide band reaches 1.2 times the width
 * beyond the radius: 3.6 points for a width of 3.
 */
export function ring(
  brush: Brush,
  radius: number,
  width: number,
  colour: string,
  strength: number,
  flat = 1,
): void {
  // Callers fade and shrink rings down to nothing, and a canvas ellipse throws on a negative
  // radius.
  if (strength <= 0 || radius <= 0) return;
  // The wide, dim band goes first, so that the narrow bright one lies on top of it.
  for (const [size, tone, power] of [
    [width * 2.4, colour, 0.35],
    [width, lighten(colour, 0.65), 1],
  ] as const) {
    brush.beginPath();
    brush.ellipse(0, 0, radius, radius * flat, 0, 0, Math.PI * 2);
    brush.strokeStyle = fade(tone, strength * power);
    brush.lineWidth = size;
    brush.stroke();
  }
}

/** A star of thin rays. */
export function star(
  brush: Brush,
  radius: number,
  rays: number,
  turn: number,
  strength: number,
  colour = '#ffffff',
): void {
  apart(brush, () => {
    brush.rotate(turn);
    brush.fillStyle = fade(colour, strength);
    for (let ray = 0; ray < rays; ray++) {
      // The turns add up, so the first ray already stands one step past `turn`.
      brush.rotate((Math.PI * 2) / rays);
      // Long and short rays alternate: at radius 46 they measure 46 and 25.3. An even count is
      // needed for this, since an odd one puts two long rays side by side.
      const length = radius * (ray % 2 ? 0.55 : 1);
      brush.beginPath();
      brush.moveTo(0, -radius * 0.07);
      brush.lineTo(length, 0);
      brush.lineTo(0, radius * 0.07);
      brush.fill();
    }
  });
}

export interface Swarm {
  /**
   * The same seed must be passed for every frame of one burst, or its things would jump.
   */
  seed: number;
  count: number;
  /** How far they fly, and how large they are. */
  reach: number;
  size: number;
  /**
   * Used in turn by index; it needs at least one entry.
   */
  colours: readonly string[];
  /** Pulled down (or up, below 0) on the way. */
  fall?: number;
  /** They keep upright instead of turning with their way. */
  upright?: boolean;
  /** Draws one of them; a round spark by default. */
  draw?(brush: Brush, size: number, colour: string): void;
}

const spark = (brush: Brush, size: number, colour: string) =>
  shape(brush, circle(0, 0, size), outward(brush, 0, 0, size, '#ffffff', [0.4, colour], fade(colour, 0)));

/** Many small things that burst out from the middle and fade. */
export function swarm(brush: Brush, share: number, options: Swarm): void {
  const { seed, count, reach, size, colours, fall = 0, upright, draw = spark } = options;
  const random = randomFrom(seed);
  for (let index = 0; index < count; index++) {
    // All four draws come before the check that skips a thing, so one that is not visible still
    // uses up its share and the others keep their paths in each frame.
    const angle = random() * Math.PI * 2;
    const far = reach * (0.45 + random() * 0.55);
    const late = random() * 0.25;
    const large = size * (0.5 + random() * 0.7);
    const colour = colours[index % colours.length] as string;
    // A late start is made up by a faster life, so that all end at share 1. With `late` 0.2, share
    // 0.6 gives age 0.5.
    const age = (share - late) / (1 - late);
    if (age <= 0 || age >= 1) continue;
    apart(brush, () => {
      brush.translate(
        Math.cos(angle) * far * spread(age),
        Math.sin(angle) * far * spread(age) + fall * age * age,
      );
      if (!upright) brush.rotate(angle + age * 2);
      // Full until half of the life, then down to 0: age 0.75 gives 0.5.
      brush.globalAlpha = Math.min(1, 2 * (1 - age));
      draw(brush, large * (1 - age * 0.5), colour);
    });
  }
}

/**
 * The long point, 1.6 times the size, looks along x, which swarm() turns towards the way of
 * flight.
 */
export const shard = (brush: Brush, size: number, colour: string) =>
  shape(
    brush,
    `M${-size} 0 L${-size * 0.2} ${-size * 0.5} L${size * 1.6} 0 L${-size * 0.2} ${size * 0.4} Z`,
    lighten(colour, 0.5),
    colour,
    1,
  );

export const petal = (brush: Brush, size: number, colour: string) =>
  shape(
    brush,
    `M${-size} 0 Q0 ${-size * 0.9} ${size} 0 Q0 ${size * 0.9} ${-size} 0 Z`,
    downward(brush, -size, size, lighten(colour, 0.5), colour),
  );

/**
 * The tip stands 1.5 times the size above 0 and the foot one size below, so it needs more room
 * upwards.
 */
export const flame = (brush: Brush, size: number, colour: string) =>
  shape(
    brush,
    `M0 ${size} Q${-size} ${size * 0.4} ${-size * 0.3} ${-size * 0.4} Q0 ${-size * 0.9} 0 ${-size * 1.5} Q${size * 0.4} ${-size * 0.7} ${size * 0.6} 0 Q${size * 0.8} ${size * 0.7} 0 ${size} Z`,
    downward(brush, -size, size, colour, '#ffd24a', '#fff6c8'),
  );

/** A forked flash from one point to another. */
export function bolt(
  brush: Brush,
  from: readonly [number, number],
  to: readonly [number, number],
  seed: number,
  strength: number,
  colour: string,
): void {
  const random = randomFrom(seed);
  const steps = 7;
  const points = Array.from({ length: steps + 1 }, (_, step) => {
    const share = step / steps;
    // The first and last points do not stray, so the bolt meets both ends exactly. The others
    // shift by up to 22, and only sideways, which suits bolts that run mainly up or down.
    const stray = step === 0 || step === steps ? 0 : (random() - 0.5) * 44;
    return [from[0] + (to[0] - from[0]) * share + stray, from[1] + (to[1] - from[1]) * share] as const;
  });
  const line = points.map(([x, y], index) => `${index ? 'L' : 'M'}${x} ${y}`).join(' ');
  // The fork leaves from the fifth of eight points, so `steps` may not fall below 4. It always
  // runs 50 points downwards, whichever way the bolt goes.
  const [forkX, forkY] = points[4] as readonly [number, number];
  const path = `${line} M${forkX} ${forkY} l${random() * 50 - 10} 26 l${random() * 30 - 20} 24`;
  shape(brush, path, null, fade(colour, strength * 0.4), 12);
  shape(brush, path, null, fade(lighten(colour, 0.4), strength * 0.9), 6);
  shape(brush, path, null, fade('#ffffff', strength), 2.6);
}

/** A curved cut across the middle: it runs along its way and thins out behind. */
export function cut(brush: Brush, length: number, angle: number, share: number, colour: string): void {
  // Full strength until two thirds of the time, then down to 0; the thickness below shrinks with
  // it.
  const strength = Math.min(1, 3 * (1 - share));
  const run = Math.min(1, share * 3);
  apart(brush, () => {
    brush.rotate(angle);
    const end = -length + 2 * length * run;
    // The front has arrived at a third of the time, while the tail waits until 0.35 and then
    // speeds up. At share 0.675 it has covered a quarter of the way, and at 1 it meets the front,
    // so nothing is left.
    const start = -length + 2 * length * Math.max(0, (share - 0.35) / 0.65) ** 2;
    const middle = (start + end) / 2;
    const thick = length * 0.16 * strength;
    shape(
      brush,
      `M${start} 0 Q${middle} ${-thick * 2.4} ${end} 0 Q${middle} ${thick * 0.4} ${start} 0 Z`,
      fade(colour, strength * 0.55),
    );
    // The white core bends less on the outer side and more on the inner one, so it stays within
    // the coloured blade.
    shape(
      brush,
      `M${start} 0 Q${middle} ${-thick * 1.5} ${end} 0 Q${middle} ${-thick * 0.2} ${start} 0 Z`,
      fade('#ffffff', strength),
    );
  });
}

/** Pieces of ink landscapes: mountains that fade into mist, moon, clouds, water, pavilions, pines, birds. */
import { Path2D } from '@napi-rs/canvas';
import type { Brush, Picture } from '../Picture.ts';
import { fade, lighten, mix } from './colour.ts';
import { apart, blurred, circle, downward, outward, shape } from './paint.ts';
import { randomFrom, wavesFrom } from './random.ts';

/** Of the paintings behind whole screens, in points: they fill the longest phones too. */
export const WIDTH = 750;
export const HEIGHT = 1700;

/**
 * The size is fixed to that of a whole screen, and what is drawn goes into the package of the game
 * unless `start` is set.
 */
export const scene = (draw: Picture['draw'], start = false): Picture => ({
  width: WIDTH,
  height: HEIGHT,
  painting: true,
  package: start ? 'start' : 'game',
  draw,
});

interface Mountains {
  /**
   * Three waves and the strokes take the seed and the three numbers after it. Ranges whose seeds
   * are less than 4 apart share some of these sequences.
   */
  seed: number;
  /** Where the foot fades out, and how far peaks rise above it. */
  foot: number;
  /**
   * A measure rather than a limit: with waves from 0 to 1, the ridge rises to about 1.0 of it at a
   * roughness of 0.6 and to 1.16 at a roughness of 1.
   */
  height: number;
  /** Points between two peaks. */
  spread: number;
  /** Of the peaks and of the mist at the foot. */
  ink: string;
  mist: string;
  width?: number;
  /** How much the ridge is broken: 0 rolls like hills, 1 is rock. */
  rough?: number;
  /** Places without peaks, from 0 (left) to 1: the height there is taken down. */
  valley?: number;
}

/** One range of mountains, darkest at its crest, with the dry strokes of a brush on its slopes. */
export function mountains(brush: Brush, options: Mountains): (x: number) => number {
  const { seed, foot, height, spread, ink, mist, width = WIDTH, rough = 0.6, valley } = options;
  const large = wavesFrom(seed);
  const middle = wavesFrom(seed + 1);
  const fine = wavesFrom(seed + 2);
  // Gives the y of the ridge at x. It serves the outline, the strokes and the caller alike, so
  // they agree on where the rock ends.
  const crest = (x: number) => {
    // A peak stands where the wave passes 0.5, and the ground falls towards both of its ends. At
    // 0.5 this is 1; at 0.75, with a roughness of 0.6, about 0.58. A larger exponent makes the
    // tips rounder while the finer waves below add the breaks.
    const peak = 1 - Math.abs(2 * large(x / spread) - 1) ** (1 + rough * 0.4);
    const rock = rough * (0.3 * middle(x / spread / 0.28) + 0.09 * fine(x / spread / 0.07));
    // In the middle of the valley a quarter of the height is left. It grows with the distance and
    // is whole again after about 0.34 of the width.
    const open = valley === undefined ? 1 : Math.min(1, 0.25 + Math.abs(x / width - valley) * 2.2);
    // The fixed 0.22 keeps a low ridge even where the peak and the rock are 0, so that the range
    // never sinks to its foot.
    return foot - height * open * (0.22 + 0.55 * peak + rock);
  };

  // The outline runs 10 points past both sides, so its upright ends are not seen, and 40 below the
  // foot, where the gradient has already faded out at 30.
  const outline = new Path2D();
  outline.moveTo(-10, foot + 40);
  for (let x = -10; x <= width + 10; x += 3) outline.lineTo(x, crest(x));
  outline.lineTo(width + 10, foot + 40);
  outline.closePath();
  shape(
    brush,
    outline,
    downward(
      brush,
      foot - height,
      foot + 30,
      ink,
      [0.35, ink],
      [0.8, fade(mix(ink, mist, 0.75), 0.75)],
      [1, fade(mist, 0)],
    ),
  );

  apart(brush, () => {
    brush.clip(outline);
    brush.lineCap = 'round';
    const random = randomFrom(seed + 3);
    // The strokes grow with the number of peaks and with the roughness: a width of 750, a spread
    // of 150 and a roughness of 0.6 make 210. At 0 there are none.
    const strokes = Math.round((width / spread) * 70 * rough);
    for (let stroke = 0; stroke < strokes; stroke++) {
      const x = random() * width;
      const top = crest(x) + random() * height * 0.25;
      // In the lowest three tenths the mist takes over; strokes starting there would show through
      // it.
      if (top > foot - height * 0.3) continue;
      // As y grows downwards, a larger crest value to the right means that the slope falls to the
      // right. The stroke follows it downhill.
      const slope = crest(x + 14) > crest(x - 14) ? 1 : -1;
      const length = height * (0.06 + random() * 0.16);
      const bright = random() < 0.4;
      brush.strokeStyle = bright ? fade(lighten(mist, 0.2), 0.1) : fade(mix(ink, '#000000', 0.35), 0.16);
      brush.lineWidth = 1 + random() * 4;
      brush.beginPath();
      brush.moveTo(x, top);
      brush.quadraticCurveTo(
        x + slope * length * 0.2,
        top + length * 0.6,
        x + slope * length * 0.55,
        top + length,
      );
      brush.stroke();
    }
  });
  // With this the caller can set something on the ridge without working out its height again.
  return crest;
}

/**
 * It fills the whole area, so it belongs before whatever shall be seen in front of it.
 */
export function sky(brush: Brush, width: number, height: number, ...colours: string[]): void {
  brush.fillStyle = downward(brush, 0, height, ...colours);
  brush.fillRect(0, 0, width, height);
}

/**
 * First the wide glow, then the disc over its middle, and last the dim spots, cut off at the rim
 * of the disc.
 */
export function moon(brush: Brush, x: number, y: number, radius: number, colour: string): void {
  shape(
    brush,
    circle(x, y, radius * 3.4),
    outward(
      brush,
      x,
      y,
      radius * 3.4,
      fade(colour, 0.42),
      [0.3, fade(colour, 0.3)],
      [0.55, fade(colour, 0.1)],
      fade(colour, 0),
    ),
  );
  // The light sits a quarter of the radius to the upper left. The rim farthest from it is about
  // 1.35 radii away, so a reach of 1.5 covers the whole disc.
  shape(
    brush,
    circle(x, y, radius),
    outward(brush, x - radius * 0.25, y - radius * 0.25, radius * 1.5, lighten(colour, 0.55), colour),
  );
  apart(brush, () => {
    brush.clip(circle(x, y, radius));
    blurred(brush, radius * 0.09, soft => {
      // The place serves as the seed, so a moon that is moved may show other spots, while one that
      // stays looks the same each time.
      const random = randomFrom(Math.round(x + y));
      for (let spot = 0; spot < 9; spot++) {
        soft.fillStyle = fade(mix(colour, '#8a6a3a', 0.5), 0.16);
        soft.beginPath();
        soft.ellipse(
          x + (random() - 0.5) * radius * 1.5,
          y + (random() - 0.5) * radius * 1.5,
          radius * (0.1 + random() * 0.25),
          radius * (0.08 + random() * 0.16),
          random() * 3,
          0,
          7,
        );
        soft.fill();
      }
    });
  });
}

/** Beams of light from a point, which fade on their way. */
export function beams(
  brush: Brush,
  x: number,
  y: number,
  reach: number,
  colour: string,
  { count = 16, strength = 0.55 } = {},
): void {
  apart(brush, () => {
    brush.translate(x, y);
    // One fill serves all beams: it is round about the point, so turning the brush does not change
    // how it looks.
    brush.fillStyle = outward(brush, 0, 0, reach, fade(colour, strength), fade(colour, 0));
    for (let beam = 0; beam < count; beam++) {
      // The turns add up, from beam to beam: with 16 beams, 22.5 degrees each. A beam is about 8.6
      // degrees wide, so the gaps close at about 42 beams.
      brush.rotate((2 * Math.PI) / count);
      brush.beginPath();
      brush.moveTo(0, 0);
      brush.lineTo(reach, -0.075 * reach);
      brush.lineTo(reach, 0.075 * reach);
      brush.fill();
    }
  });
}

/** Long soft banks of mist between two ranges. */
export function mist(
  brush: Brush,
  y: number,
  colour: string,
  strength: number,
  seed: number,
  width = WIDTH,
): void {
  // Seven flat banks lie within 35 points above or below y. Their middles fall inside the width,
  // but the ends may reach past it.
  const random = randomFrom(seed);
  blurred(brush, 14, soft => {
    for (let bank = 0; bank < 7; bank++) {
      const half = width * (0.16 + random() * 0.3);
      soft.fillStyle = fade(colour, strength * (0.35 + random() * 0.65));
      soft.beginPath();
      soft.ellipse(random() * width, y + (random() - 0.5) * 70, half, 8 + random() * 20, 0, 0, 7);
      soft.fill();
    }
  });
}

/** A curled cloud as on old robes: gold lines around a pale body. */
export function curledCloud(
  brush: Brush,
  x: number,
  y: number,
  size: number,
  body: string,
  line: string,
): void {
  apart(brush, () => {
    brush.translate(x, y);
    // The path is drawn for a size of 100, where it spans about 196 points from side to side. The
    // gold lines grow and shrink with it.
    brush.scale(size / 100, size / 100);
    const cloud = new Path2D(
      'M-92 18 Q-70 16 -62 4 Q-66 -22 -40 -24 Q-30 -48 -4 -42 Q18 -56 34 -32 Q62 -34 62 -8 Q80 -4 74 10 Q84 18 104 18 Z',
    );
    shape(brush, cloud, downward(brush, -50, 20, body, fade(body, 0.35)), line, 2.4);
    const curls =
      'M-44 10 Q-58 -6 -44 -12 Q-30 -14 -32 -2 Q-36 4 -41 0 M-6 8 Q-26 -8 -12 -24 Q6 -32 12 -14 Q10 0 -2 -4 Q-6 -12 2 -14 M44 10 Q30 2 38 -10 Q50 -16 54 -4 Q52 4 45 1';
    shape(brush, curls, null, line, 2.4);
  });
}

/** Banks of round clouds, one before the other, from `top` down; the nearest are the darkest. */
export function cloudSea(
  brush: Brush,
  top: number,
  bottom: number,
  colours: readonly [string, string],
  line: string,
  seed: number,
  width = WIDTH,
): void {
  const random = randomFrom(seed);
  const banks = 5;
  for (let bank = 0; bank < banks; bank++) {
    // From 0 for the farthest bank to 1 for the nearest; size, place and colour hang on it.
    const depth = bank / (banks - 1);
    // The gaps widen towards the viewer, and the last bank starts at 0.78 of the way. From 1000 to
    // 1500 the banks lie at about 1000, 1069, 1164, 1272 and 1390.
    const y = top + (bottom - top) * depth ** 1.25 * 0.78;
    const body = mix(colours[0], colours[1], depth);
    // Heads are filled as one body, while the edges hold just the lines to be stroked. Stroking
    // the heads themselves would draw lines inside the bank where they overlap.
    const heads = new Path2D();
    const edges = new Path2D();
    // The step is taken at the end of the body, as it depends on the radius. It is 1.05 to 1.4
    // radii, less than two, so neighbours overlap without gaps.
    for (let x = -60 - random() * 60; x < width + 80; ) {
      const radius = (34 + random() * 46) * (0.75 + depth * 0.6);
      heads.moveTo(x + radius, y);
      heads.ellipse(x, y, radius, radius * 0.62, 0, 0, Math.PI * 2);
      edges.moveTo(x - radius * 0.94, y - radius * 0.2);
      edges.ellipse(x, y, radius, radius * 0.62, 0, Math.PI * 1.1, Math.PI * 1.85);
      edges.moveTo(x - radius * 0.4, y + radius * 0.12);
      edges.ellipse(x, y + radius * 0.1, radius * 0.42, radius * 0.27, 0, Math.PI, Math.PI * 2.3);
      x += radius * (1.05 + random() * 0.35);
    }
    // Fills from the middle of the heads down past the bottom, which hides the lower halves and
    // the banks behind.
    heads.rect(0, y, width, bottom - y + 10);
    shape(
      brush,
      heads,
      downward(brush, y - 50, y + 190, lighten(body, 0.24), body, mix(body, colours[1], 0.5)),
    );
    shape(brush, edges, null, fade(line, 0.28 - depth * 0.1), 2);
  }
}

/** A many-storeyed tower with curved roofs; its foot stands on x and y. */
export function pagoda(
  brush: Brush,
  x: number,
  y: number,
  size: number,
  ink: string,
  light: string,
  storeys = 3,
): void {
  apart(brush, () => {
    brush.translate(x, y);
    brush.scale(size, size);
    shape(brush, 'M-34 0 H34 L30 -6 H-30 Z', ink);
    // This is the y up to which the tower is built. Walls and roofs lower it in turn, so the order
    // of the parts below matters.
    let top = -6;
    for (let storey = 0; storey < storeys; storey++) {
      // Each storey is 4.5 points narrower on either side: 24, 19.5, 15, 10.5. With a seventh it
      // would fall below 0, so six are the limit.
      const half = 24 - storey * 4.5;
      const wall = 17 - storey * 1.5;
      shape(brush, `M${-half} ${top} V${top - wall} H${half} V${top} Z`, ink);
      for (const window of [-0.5, 0, 0.5]) {
        const at = window * half * 1.2;
        shape(brush, `M${at - 2.4} ${top - 2} V${top - wall + 5} H${at + 2.4} V${top - 2} Z`, light);
      }
      top -= wall;
      const eave = half + 13;
      shape(
        brush,
        `M${-eave - 3} ${top - 5} Q${-eave + 4} ${top + 3} ${-half} ${top + 2} H${half} Q${eave - 4} ${top + 3} ${eave + 3} ${top - 5} Q${half * 0.8} ${top - 6} ${half * 0.55} ${top - 14} H${-half * 0.55} Q${-half * 0.8} ${top - 6} ${-eave - 3} ${top - 5} Z`,
        ink,
      );
      // One point less than the roof is high, so that the next wall starts inside it and no gap
      // shows.
      top -= 13;
    }
    shape(
      brush,
      `M-2.4 ${top} L0 ${top - 18} L2.4 ${top} Z M-4 ${top - 5} h8 M-3 ${top - 9} h6`,
      ink,
      ink,
      1.4,
    );
  });
}

/** A low hall with one wide roof. */
export function pavilion(brush: Brush, x: number, y: number, size: number, ink: string, light: string): void {
  apart(brush, () => {
    brush.translate(x, y);
    brush.scale(size, size);
    // The floor and four posts in one path; the light is then laid exactly between an outer and an
    // inner post, and the middle stays open.
    shape(
      brush,
      'M-50 0 H50 V-5 H-50 Z M-42 -5 V-30 H-37 V-5 Z M42 -5 V-30 H37 V-5 Z M-15 -5 V-30 H-11 V-5 Z M15 -5 V-30 H11 V-5 Z',
      ink,
    );
    shape(brush, 'M-37 -8 V-26 H-15 V-8 Z M37 -8 V-26 H15 V-8 Z', fade(light, 0.55));
    shape(brush, 'M-66 -38 Q-52 -28 -40 -29 H40 Q52 -28 66 -38 Q34 -42 22 -56 H-22 Q-34 -42 -66 -38 Z', ink);
    shape(brush, 'M-30 -57 Q0 -52 30 -57 L28 -61 H-28 Z M-6 -61 L0 -70 L6 -61 Z', ink);
  });
}

/** An old pine that leans to the right; its root stands on x and y, `size` 1 is 200 points tall. */
export function pine(
  brush: Brush,
  x: number,
  y: number,
  size: number,
  ink: string,
  leaf: string,
  seed = 1,
): void {
  apart(brush, () => {
    brush.translate(x, y);
    brush.scale(size, size);
    shape(brush, 'M-10 4 Q-14 -40 4 -78 Q20 -108 12 -150 L18 -152 Q30 -108 14 -72 Q2 -40 12 4 Z', ink);
    shape(
      brush,
      'M6 -84 Q40 -96 66 -92 M10 -60 Q-30 -78 -54 -74 M16 -118 Q-14 -134 -34 -130 M18 -128 Q44 -140 60 -136',
      null,
      ink,
      5,
    );
    const random = randomFrom(seed);
    // Middle, height and half width of the tufts. The first four sit near the ends of the
    // branches, the last two cover the top and the trunk.
    const tufts: [number, number, number][] = [
      [62, -100, 50],
      [-56, -82, 44],
      [-34, -138, 42],
      [56, -144, 40],
      [12, -166, 46],
      [16, -112, 34],
    ];
    for (const [at, height, half] of tufts) {
      const crown = new Path2D();
      for (let bump = -2; bump <= 2; bump++) {
        // The bumps get narrower and lower towards the ends. For a half of 50 the middle one
        // reaches 21 points to each side and the outer ones 16, while they stand 18 apart, so they
        // grow into one cushion.
        const wide = half * (0.42 - Math.abs(bump) * 0.05);
        const tall = (15 - Math.abs(bump) * 3.5) * (0.9 + random() * 0.3);
        const bumpX = at + bump * half * 0.36;
        crown.moveTo(bumpX + wide, height);
        // Drawn against the clock, the arc takes the upper half. The curve after it leads back to
        // the start and sags a little, which rounds the underside.
        crown.ellipse(bumpX, height, wide, tall, 0, 0, Math.PI, true);
        crown.quadraticCurveTo(bumpX, height + 7, bumpX + wide, height);
      }
      shape(brush, crown, downward(brush, height - 17, height + 8, leaf, ink));
    }
  });
}

/** A few cranes far away. */
export function birds(brush: Brush, x: number, y: number, size: number, colour: string): void {
  for (const [dx, dy, scale] of [
    [0, 0, 1],
    [44, 16, 0.8],
    [78, -6, 0.65],
    [24, 40, 0.6],
  ] as const) {
    apart(brush, () => {
      // The gaps grow with the size of the flock and not with the bird's own scale, so the
      // formation stays the same at any size.
      brush.translate(x + dx * size, y + dy * size);
      brush.scale(size * scale, size * scale);
      shape(brush, 'M-20 -8 Q-9 -13 0 0 Q9 -13 20 -8 Q9 -7 1 5 L-1 5 Q-9 -7 -20 -8 Z', colour);
    });
  }
}

/** Still water from `top` to `bottom`, with light on its ripples. */
export function water(
  brush: Brush,
  top: number,
  bottom: number,
  colours: readonly [string, string],
  light: string,
  lightX: number,
  seed: number,
  width = WIDTH,
): void {
  brush.fillStyle = downward(brush, top, bottom, ...colours);
  brush.fillRect(0, top, width, bottom - top);
  const random = randomFrom(seed);
  brush.lineCap = 'round';
  for (let ripple = 0; ripple < 260; ripple++) {
    // The power gathers ripples towards the far shore, where they look closer together: a draw of
    // 0.5 lands at 0.35 of the depth.
    const depth = random() ** 1.5;
    const y = top + depth * (bottom - top);
    const near = random() < 0.55;
    // About 55 in 100 ripples form the path of light under lightX, which widens from 60 points at
    // the top to 250 at the bottom. The rest lie anywhere and are much fainter.
    const x = near ? lightX + (random() - 0.5) * (60 + depth * 190) : random() * width;
    const length = 6 + depth * 60 * random();
    brush.strokeStyle = fade(light, near ? 0.1 + random() * 0.32 : 0.05 + random() * 0.07);
    brush.lineWidth = 0.8 + depth * 2.4;
    brush.beginPath();
    brush.moveTo(x - length / 2, y);
    brush.lineTo(x + length / 2, y);
    brush.stroke();
  }
}

/** A slab of rock on which somebody can stand; its middle lies at the point. */
export function platform(brush: Brush, x: number, y: number, half: number, top: string, side: string): void {
  // The surface reaches half to each side, but just 0.21 of it up and down, since it is seen
  // aslant.
  const rim = `M${x - half} ${y} Q${x - half * 0.6} ${y - half * 0.2} ${x} ${y - half * 0.21} Q${x + half * 0.6} ${y - half * 0.2} ${x + half} ${y} Q${x + half * 0.6} ${y + half * 0.2} ${x} ${y + half * 0.21} Q${x - half * 0.6} ${y + half * 0.2} ${x - half} ${y} Z`;
  const body = `M${x - half} ${y} L${x - half * 0.82} ${y + half * 0.5} L${x - half * 0.4} ${y + half * 0.42} L${x - half * 0.1} ${y + half * 0.78} L${x + half * 0.3} ${y + half * 0.46} L${x + half * 0.7} ${y + half * 0.6} L${x + half} ${y} Z`;
  // The body comes first, as its straight upper edge runs through the middle of the surface and
  // has to vanish under it.
  shape(brush, body, downward(brush, y, y + half * 0.75, side, fade(side, 0.15)), '#14110d', 3);
  shape(brush, rim, outward(brush, x, y - 10, half, top, side), '#14110d', 3);
}

/** Darkens the picture towards top and bottom, where labels and buttons stand. */
export function vignette(
  brush: Brush,
  width: number,
  height: number,
  colour: string,
  top: number,
  bottom: number,
): void {
  // Here `top` and `bottom` are strengths from 0 to 1, not places. Between 0.22 and 0.72 of the
  // height the picture stays untouched.
  brush.fillStyle = downward(
    brush,
    0,
    height,
    fade(colour, top),
    [0.22, fade(colour, 0)],
    [0.72, fade(colour, 0)],
    fade(colour, bottom),
  );
  brush.fillRect(0, 0, width, height);
}

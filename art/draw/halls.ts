/** Houses of the immortals in full colour, on islands among the clouds. All stand with the middle of their foot on 0. */
import { Path2D } from '@napi-rs/canvas';
import type { Brush } from '../Picture.ts';
import { darken, fade, lighten, mix } from './colour.ts';
import { apart, downward, outward, shape, within } from './paint.ts';
import { randomFrom, wavesFrom } from './random.ts';

export interface HallColours {
  tiles: string;
  /** Ridges and eaves. */
  metal: string;
  pillars: string;
  walls: string;
  light: string;
}

const LINE = 1.4;

/** A curved roof whose eaves lie on `y` and reach `half` to both sides. */
export function roof(brush: Brush, y: number, half: number, height: number, colours: HallColours): void {
  const { metal, tiles } = colours;
  const dark = darken(tiles, 0.55);
  // Half the length of the ridge. With `half` at 60 the ridge runs from -31.2 to 31.2, while the
  // upturned tips of the eaves reach 68 to both sides, 10 points above `y`.
  const top = half * 0.52;
  const outline = new Path2D(
    `M${-half - 8} ${y - 10} Q${-half + 4} ${y + 1} ${-half + 14} ${y + 1} H${half - 14} Q${half - 4} ${y + 1} ${half + 8} ${y - 10} Q${top + 8} ${y - height * 0.5} ${top} ${y - height} H${-top} Q${-top - 8} ${y - height * 0.5} ${-half - 8} ${y - 10} Z`,
  );
  shape(
    brush,
    outline,
    downward(brush, y - height, y, lighten(tiles, 0.3), [0.5, tiles], darken(tiles, 0.35)),
    dark,
    LINE,
  );
  within(brush, outline, () => {
    brush.strokeStyle = fade(dark, 0.5);
    brush.lineWidth = 1.1;
    // Fifteen seams between the tiles, from straight in the middle to slanting at the ends. Each
    // stops at `y + 2`, just past the outline's lower edge, so that none ends short of the eaves.
    for (let line = -7; line <= 7; line++) {
      const share = line / 7;
      brush.beginPath();
      brush.moveTo(share * top, y - height);
      brush.quadraticCurveTo(share * (top + 5), y - height * 0.45, share * (half + 2), y + 2);
      brush.stroke();
    }
  });
  // The eaves, and the ridge with its two tails.
  const eave = `M${-half - 8} ${y - 10} Q${-half + 4} ${y + 1} ${-half + 14} ${y + 1} H${half - 14} Q${half - 4} ${y + 1} ${half + 8} ${y - 10}`;
  shape(brush, eave, null, darken(metal, 0.45), 4);
  shape(brush, eave, null, metal, 2);
  // The tails stand 5 points beyond the ridge and 7 above it. They leave the outline, so they are
  // drawn after the clipped seams.
  const ridge = `M${-top - 5} ${y - height - 7} Q${-top - 1} ${y - height} ${-top + 8} ${y - height} H${top - 8} Q${top + 1} ${y - height} ${top + 5} ${y - height - 7}`;
  shape(brush, ridge, null, darken(metal, 0.5), 6);
  shape(brush, ridge, null, metal, 3.2);
}

/** Walls between pillars, lit from inside. */
export function storey(brush: Brush, y: number, half: number, height: number, colours: HallColours): void {
  const { light, pillars, walls } = colours;
  const dark = darken(walls, 0.6);
  shape(
    brush,
    `M${-half} ${y} V${y - height} H${half} V${y} Z`,
    downward(brush, y - height, y, darken(walls, 0.4), walls),
    dark,
    LINE,
  );
  // An odd number, so that a window and not a pillar stands in the middle. A `half` of 50 gives 2
  // * 3 + 1 = 7 bays of about 14.3 points; below 10 the minimum of 3 holds.
  const bays = Math.max(3, 2 * Math.round(half / 20) + 1);
  const bay = (2 * half) / bays;
  for (let i = 0; i < bays; i++) {
    const x = -half + i * bay;
    // The pillars take 2 points on each side of a bay's border, which leaves 1.5 points of wall
    // between pillar and window. The lower bar lies at `top + 10`, so it needs a height of at
    // least 18 to stay in the window.
    const [left, right, top] = [x + 3.5, x + bay - 3.5, y - height + 5];
    shape(
      brush,
      `M${left} ${y - 3} V${top} H${right} V${y - 3} Z`,
      downward(brush, top, y, lighten(light, 0.25), mix(light, walls, 0.4)),
      dark,
      1,
    );
    const middle = (left + right) / 2;
    shape(
      brush,
      `M${middle} ${top} V${y - 3} M${left} ${top + 5} H${right} M${left} ${top + 10} H${right}`,
      null,
      fade(dark, 0.75),
      0.9,
    );
  }
  // One pillar more than there are bays; the outer two stand on the wall's ends and cover its side
  // lines.
  for (let i = 0; i <= bays; i++) {
    const x = -half + i * bay;
    shape(
      brush,
      `M${x - 2} ${y} V${y - height} H${x + 2} V${y} Z`,
      downward(brush, y - height, y, darken(pillars, 0.25), lighten(pillars, 0.12)),
      darken(pillars, 0.6),
      0.8,
    );
  }
}

/** A terrace of stone with steps in its middle. */
export function terrace(brush: Brush, y: number, half: number, height: number, stone = '#d9d2b8'): void {
  const dark = darken(stone, 0.55);
  shape(
    brush,
    `M${-half} ${y} L${-half + 5} ${y - height} H${half - 5} L${half} ${y} Z`,
    downward(brush, y - height, y, lighten(stone, 0.25), darken(stone, 0.2)),
    dark,
    LINE,
  );
  // About one step for 4 points of height: a height of 10 gives 3 steps of 3.3 points each.
  const steps = Math.max(2, Math.round(height / 4));
  for (let step = 0; step < steps; step++) {
    const top = y - height + (step * height) / steps;
    const wide = 11 + step * 2.2;
    // Each step reaches 1 point below its own foot, and the next, wider one is painted over that,
    // so no gap shows between them.
    shape(
      brush,
      `M${-wide} ${top + height / steps + 1} V${top} H${wide} V${top + height / steps + 1} Z`,
      lighten(stone, 0.35 - step * 0.08),
      fade(dark, 0.6),
      0.8,
    );
  }
}

export interface Hall {
  half: number;
  /** From below; each has its own roof and is narrower than the one under it. */
  storeys: number;
  /**
   * Height of the lowest storey's wall; each one above loses another 14 percent of it.
   */
  wall?: number;
  roofHeight?: number;
  base?: number;
}

/** Gives the height of its top. */
export function hall(brush: Brush, y: number, plan: Hall, colours: HallColours): number {
  const { base = 10, half, roofHeight = 30, storeys, wall = 26 } = plan;
  terrace(brush, y, half + 16, base);
  let top = y - base;
  for (let i = 0; i < storeys; i++) {
    // Narrower by 0.24 of `half` each time: 1, 0.76, 0.52. A sixth storey would have a share below
    // 0, so five are the limit.
    const share = 1 - i * 0.24;
    storey(brush, top, half * share, wall * (1 - i * 0.14), colours);
    top -= wall * (1 - i * 0.14);
    roof(brush, top + 3, half * share + 15, roofHeight * (1 - i * 0.1), colours);
    // The next storey starts 3 points below this ridge and hides its middle, which is why the
    // order runs from below. With `y` at 0, two storeys and the defaults, the top goes from -10 to
    // -60 and then to -103.36.
    top -= roofHeight * (1 - i * 0.1) - 6;
  }
  return top;
}

/** Rock that floats, with grass on its back; its rim lies on 0, and its rock hangs `depth` below. */
export function island(
  brush: Brush,
  half: number,
  depth: number,
  grass: string,
  rock: string,
  seed: number,
): void {
  const wave = wavesFrom(seed);
  // Cracks and tufts share this one sequence, so another number of cracks also moves the grass.
  const random = randomFrom(seed);
  const flat = 0.24 * half;
  const under = new Path2D();
  under.moveTo(-half, 0);
  // `half` must be more than 0, or the step is 0 and the loop doesn't end. The bulge is 1 in the
  // middle and 0 at the rim; `Math.max` keeps rounding from giving the root a negative number.
  for (let x = -half; x <= half; x += half / 9) {
    const bulge = Math.sqrt(Math.max(0, 1 - (x / half) ** 2));
    under.lineTo(x, flat * 0.5 * bulge + depth * bulge * (0.45 + 0.6 * wave(x / 22 + seed)));
  }
  // Rounding may keep the loop from reaching `half` exactly, so the rim's end is set here.
  under.lineTo(half, 0);
  under.closePath();
  shape(
    brush,
    under,
    downward(brush, 0, depth, lighten(rock, 0.1), [0.5, rock], darken(rock, 0.5)),
    darken(rock, 0.65),
    LINE,
  );
  within(brush, under, () => {
    for (let crack = 0; crack < 16; crack++) {
      const x = (random() * 2 - 1) * half * 0.9;
      brush.strokeStyle = random() < 0.5 ? fade(lighten(rock, 0.4), 0.4) : fade(darken(rock, 0.6), 0.45);
      brush.lineWidth = 1 + random() * 2.4;
      brush.beginPath();
      brush.moveTo(x, 4);
      // The lower end moves towards the middle, because the rock narrows as it goes down.
      brush.lineTo(x * 0.86 + random() * 8 - 4, depth * (0.3 + random() * 0.7));
      brush.stroke();
    }
  });
  // Painted after the rock, so that the grass covers its upper edge and the tops of the cracks.
  const back = new Path2D();
  back.ellipse(0, 0, half, flat, 0, 0, Math.PI * 2);
  shape(
    brush,
    back,
    outward(
      brush,
      -half * 0.2,
      -flat * 0.4,
      half * 1.15,
      lighten(grass, 0.35),
      [0.6, grass],
      darken(grass, 0.3),
    ),
    darken(grass, 0.55),
    LINE,
  );
  for (let tuft = 0; tuft < 26; tuft++) {
    const angle = random() * Math.PI * 2;
    // Between 0.62 and 0.96 of the way to the rim, so the middle stays free of tufts.
    const away = 0.62 + random() * 0.34;
    const [x, y] = [Math.cos(angle) * half * away, Math.sin(angle) * flat * away];
    shape(
      brush,
      `M${x - 2} ${y + 1} L${x - 2.6} ${y - 4} M${x} ${y + 1} V${y - 5.5} M${x + 2} ${y + 1} L${x + 3} ${y - 4}`,
      null,
      fade(random() < 0.5 ? lighten(grass, 0.45) : darken(grass, 0.35), 0.8),
      1.1,
    );
  }
}

/** A round tree; its root stands on x and y. */
export function tree(brush: Brush, x: number, y: number, size: number, leaves: string): void {
  apart(brush, () => {
    brush.translate(x, y);
    brush.scale(size, size);
    const dark = darken(leaves, 0.6);
    shape(brush, 'M-3 1 Q-2 -12 -4 -22 H3 Q2 -12 4 1 Z', '#6b4a2c', '#2f1c0e', 1);
    // The two lower crowns come first and the lighter upper one overlaps them. A negative tone
    // darkens: -0.15 becomes a share of 0.15. At size 1 the tree is about 44 points high.
    for (const [at, up, radius, tone] of [
      [-9, -24, 10, -0.15],
      [9, -25, 11, -0.1],
      [0, -33, 13, 0.12],
    ] as const) {
      const crown = new Path2D();
      crown.ellipse(at, up, radius, radius * 0.82, 0, 0, Math.PI * 2);
      const body = tone > 0 ? lighten(leaves, tone) : darken(leaves, -tone);
      shape(brush, crown, outward(brush, at - 3, up - 4, radius * 1.3, lighten(body, 0.35), body), dark, 1.2);
    }
  });
}

/** A red lantern that hangs from x and y. */
export function lantern(brush: Brush, x: number, y: number, size = 1): void {
  apart(brush, () => {
    brush.translate(x, y);
    // Line widths grow with the size too. At size 1 the tassel ends 21 points below `y`.
    brush.scale(size, size);
    shape(brush, 'M0 0 V4', null, '#5f3a10', 1.2);
    shape(
      brush,
      'M-6 9 Q-6 4 0 4 Q6 4 6 9 Q6 15 0 15 Q-6 15 -6 9 Z',
      outward(brush, 0, 9, 8, '#ffe0a0', [0.5, '#ff7a4a'], '#c0261a'),
      '#5a100a',
      1,
    );
    shape(brush, 'M-3 4 H3 M-3 15 H3 M0 15 V21', null, '#f4d58a', 1.4);
  });
}

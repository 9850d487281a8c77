/** The chaotic battle: a void through which steps of stone lead from island to island, and the box at its end. */
import { CarbonConst } from '#data/const/CarbonConst';
import { darken, fade, lighten, mix } from '../draw/colour.ts';
import { emblem } from '../draw/emblem.ts';
import type { GlyphName } from '../draw/glyph.ts';
import { beams, mist, mountains, scene, sky, vignette } from '../draw/landscape.ts';
import { apart, circle, downward, glowing, outward, shape } from '../draw/paint.ts';
import { randomFrom } from '../draw/random.ts';
import type { Brush, Picture, Pictures } from '../Picture.ts';

/**
 * Paints the void, the pieces of the path that are stacked in it, and the signs and boxes on them.
 * Positions and heights of the pieces come from CarbonConst, so the painted islands stay under the
 * nodes that the same table describes. A piece knows its neighbours above and below and paints its
 * share of the steps to both, so that the path runs on over the seam. Chance is seeded with fixed
 * numbers, which makes pictures come out alike at each run.
 */
const { CHAOTIC_NODE: NODE } = CarbonConst;
const PIECES: readonly Readonly<Record<'x' | 'y' | 'height', number>>[] = CarbonConst.CHAOTIC_PIECES;

/** So far below the middle of a node is the ground on which it stands. */
const GROUND = 46;
/** Islands hang so far down into the next piece. */
const BELOW = 60;
const [ROCK, MOSS, LIGHT] = ['#5a4a7a', '#8a78b8', '#c8a8ff'];

const ground = scene(brush => {
  sky(brush, 750, 1700, '#120d26', '#2a1c4f', '#5a3278', '#8a4a80', '#3f2a5c', '#140f28');
  const random = randomFrom(143);
  // Four draws for a star: x, y, size and opacity. One draw more or less would move the stars that
  // follow.
  for (let star = 0; star < 240; star++)
    shape(
      brush,
      circle(random() * 750, random() * 1700, 0.8 + random() * 1.8),
      fade('#f0e0ff', 0.2 + random() * 0.6),
    );
  // The glow fades to the same colour at zero opacity at the circle's own radius, so no rim shows.
  for (const [x, y, radius, colour] of [
    [560, 420, 330, '#d8609a'],
    [120, 860, 300, '#5a60d8'],
    [620, 1280, 320, '#9a50d0'],
  ] as const)
    shape(brush, circle(x, y, radius), outward(brush, x, y, radius, fade(colour, 0.34), fade(colour, 0)));
  beams(brush, 375, 260, 460, '#e8c8ff', { strength: 0.16 });
  mountains(brush, { seed: 141, foot: 1180, height: 240, spread: 170, ink: '#2f2150', mist: '#6a4a8a' });
  mist(brush, 1150, '#b890d8', 0.45, 142);
  mountains(brush, { seed: 144, foot: 1720, height: 260, spread: 200, ink: '#1c1434', mist: '#3f2c60' });
  vignette(brush, 750, 1700, '#0a0716', 0.45, 0.5);
});

/** A rock that floats; x and y are the middle of its upper face. */
function island(brush: Brush, x: number, y: number, half: number, seed: number): void {
  const random = randomFrom(seed);
  // Seven tips from left to right make the ragged underside. The middle one hangs deepest, and
  // even ones are cut to 0.62, so long and short take turns. With a half of 88 the middle depth
  // lies between about 71 and 96.
  const tips = Array.from({ length: 7 }, (_, i) => {
    const at = -half * 0.86 + (i * half * 1.72) / 6;
    const depth = half * (0.95 - Math.abs(i - 3) * 0.2) * (i % 2 ? 1 : 0.62) * (0.85 + random() * 0.3);
    return `L${x + at} ${y + 10 + depth}`;
  });
  shape(
    brush,
    `M${x - half} ${y} ${tips.join(' ')} L${x + half} ${y} Z`,
    downward(brush, y, y + half, ROCK, darken(ROCK, 0.62)),
    '#17102c',
    3,
  );
  // The upper face is a circle pressed flat to 0.3. It is painted after the rock and covers its
  // straight upper edge.
  brush.save();
  brush.translate(x, y);
  brush.scale(1, 0.3);
  shape(brush, circle(0, 0, half), outward(brush, 0, 0, half, lighten(MOSS, 0.3), MOSS), '#17102c', 4);
  shape(brush, circle(0, 0, half * 0.72), null, fade(LIGHT, 0.55), 4);
  brush.restore();
}

type Point = readonly [x: number, y: number];
/**
 * The table holds the corner of a node; half a node more on both axes gives its middle.
 */
const nodeOf = ({ x, y }: { x: number; y: number }): Point => [x + NODE / 2, y + NODE / 2];

/** The steps lie on the straight line between two nodes; each piece has those whose middle is on it. */
function steps(brush: Brush, from: Point, to: Point, height: number): void {
  const length = Math.hypot(to[0] - from[0], to[1] - from[1]);
  // About one step for 38 of length: 380 gives a count of 10 and so 9 steps, as both ends are left
  // out for the nodes. Very short ways still get two.
  const count = Math.max(3, Math.round(length / 38));
  for (let step = 1; step < count; step++) {
    const share = step / count;
    const [x, y] = [from[0] + (to[0] - from[0]) * share, from[1] + (to[1] - from[1]) * share + GROUND];
    // GROUND is already in y, so this keeps steps whose height without it is from 0 up to, but not
    // including, the height. Two neighbours work out the same line with the same count; a step
    // right on the seam thus belongs to the lower piece and is not painted twice.
    if (y < GROUND || y >= height + GROUND) continue;
    shape(brush, `M${x - 17} ${y} l5 13 h20 l9 -13 Z`, darken(ROCK, 0.35), '#17102c', 2.4);
    brush.save();
    brush.translate(x, y);
    brush.scale(1, 0.42);
    shape(brush, circle(0, 0, 18), lighten(MOSS, 0.15 + 0.2 * (step % 2)), '#17102c', 3);
    brush.restore();
  }
}

const piece = (position: number): Picture => {
  // Pieces are counted from 1, the table from 0. A number outside the table gives zeros, which
  // happens for the one above piece 8.
  const at = (number: number) => PIECES[number - 1] ?? { x: 0, y: 0, height: 0 };
  const own = at(position);
  // From the first piece on, 7 to 1 follow each other, and then 7 again.
  const [above, below] = [
    at(position === 7 ? 1 : position + 1),
    at(position === 8 || position === 1 ? 7 : position - 1),
  ];
  const [x, y] = nodeOf(own);
  // The extra strip at the foot leaves room for islands that hang over the seam. The steps still
  // go by own.height, the true distance to the next piece. An odd sum is rounded up below: 335
  // becomes 336.
  const height = own.height + BELOW;
  return {
    width: 750,
    height: height + (height % 2),
    draw(brush) {
      const random = randomFrom(position * 11);
      for (let rock = 0; rock < 3; rock++) {
        // Small rocks keep to the side away from the node: up to 200 on the left if it stands
        // right of the middle, otherwise from 550 to 730.
        const side = x > 375 ? random() * 200 : 550 + random() * 180;
        island(brush, side, 20 + random() * own.height * 0.7, 12 + random() * 26, position * 7 + rock);
      }
      // Piece 8 is the end of the road and has no steps going up. For the others the neighbour's
      // node is moved up by that neighbour's height, into the coordinates of this piece.
      if (position !== 8)
        steps(brush, [nodeOf(above)[0], nodeOf(above)[1] - above.height], [x, y], own.height);
      steps(brush, [x, y], [nodeOf(below)[0], nodeOf(below)[1] + own.height], own.height);
      // After the steps, so that the island covers those that run in under it.
      island(brush, x, y + GROUND, 88, position);
    },
  };
};

const gate = (sign: GlyphName, colour: string, size: number): Picture => ({
  width: 150,
  height: 150,
  draw(brush) {
    // A soft halo without an outline, which fades out just inside the edge of the picture.
    shape(brush, circle(75, 75, 74), outward(brush, 75, 75, 74, fade(colour, 0.75), fade(colour, 0)));
    emblem(brush, sign, mix(colour, '#f0d8a0', 0.35), 75, 72, size);
  },
});

const BOX = 300;
const box = (sign: GlyphName): Picture => ({
  width: BOX,
  height: BOX,
  draw(brush) {
    // The same sign twice: first violet with a glow, then golden exactly over it, so that just the
    // shine is left around it.
    apart(brush, () => glowing(brush, '#c890ffcc', 18, () => emblem(brush, sign, '#b878e0', 150, 150, 240)));
    emblem(brush, sign, '#d8a040', 150, 150, 240);
  },
});

/**
 * The table's length decides how many pieces are painted, but piece itself has 7 and 8 built in as
 * the turn and the end. A longer table needs a change there too.
 */
export const pictures: Pictures = {
  bg_chaotic_png: ground,
  ...Object.fromEntries(PIECES.map((_, i) => [`chaotic_piece_${i + 1}_png`, piece(i + 1)])),
  chaotic_node_1_png: gate('magic-portal', '#5a9ae0', 112),
  chaotic_node_2_png: gate('burning-skull', '#e07a4a', 112),
  chaotic_node_3_png: gate('daemon-skull', '#d04a90', 128),
  chaotic_box_png: box('locked-chest'),
  chaotic_box_open_png: box('open-treasure-chest'),
};

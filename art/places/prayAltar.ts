/** The pray altar under the evening sky, and the den of its robber. */
import { fade } from '../draw/colour.ts';
import { emblem } from '../draw/emblem.ts';
import {
  cloudSea,
  curledCloud,
  HEIGHT,
  mist,
  moon,
  mountains,
  pagoda,
  scene,
  sky,
  vignette,
  WIDTH,
} from '../draw/landscape.ts';
import { apart, circle, downward, glowing, outward, rounded, shape } from '../draw/paint.ts';
import { randomFrom } from '../draw/random.ts';
import type { Brush, Pictures } from '../Picture.ts';
import { stars } from './scenery/ground.ts';
import { lantern } from './scenery/landmarks.ts';

/** Where the great prize floats. */
const [X, Y] = [WIDTH / 2, 770];
const GOLD = '#f4c86a';

/**
 * Shares its centre with the moon, whose radius is 120; the innermost ring at 150 frames it with
 * 30 points to spare. The light fades to nothing at 340, its own border.
 */
function halo(brush: Brush): void {
  shape(
    brush,
    circle(X, Y, 340),
    outward(brush, X, Y, 340, fade('#ffe2a0', 0.55), [0.5, fade('#ffb86a', 0.16)], fade('#ffb86a', 0)),
  );
  for (const [radius, width, alpha] of [
    [286, 3, 0.6],
    [270, 1.4, 0.4],
    [150, 2, 0.5],
  ] as const)
    shape(brush, circle(X, Y, radius), null, fade(GOLD, alpha), width);
}

/** Three round steps, and the burner on them. */
function altar(brush: Brush): void {
  // From the widest step to the narrowest, since each has to cover part of the one below. Sides
  // are 74 high but the steps rise by 50, so a side reaches 24 past the next level and leaves no
  // gap.
  for (const [half, top] of [
    [330, 1090],
    [250, 1040],
    [170, 990],
  ] as const) {
    const side = rounded(X - half, top, 2 * half, 74, 24);
    shape(brush, side, downward(brush, top, top + 74, '#8f7a9a', '#3a2a4c'), '#1c1228', 3);
    apart(brush, () => {
      brush.translate(X, top + 6);
      // A circle pressed flat becomes the upper face of the step: a half of 330 keeps a depth of
      // 52.8 to each side. The gradient is made under the same scale and is pressed with it.
      brush.scale(1, 0.16);
      shape(
        brush,
        circle(0, 0, half),
        outward(brush, 0, 0, half, '#f0dcc8', [0.7, '#b8a0b4'], '#8a7494'),
        GOLD,
        5,
      );
    });
  }
  glowing(brush, '#ffb45a', 40, () => emblem(brush, 'incense', '#e8b04a', X, 956, 104));
}

/** A heap of coins that lies on the ground. */
function heap(brush: Brush, x: number, y: number, half: number, seed: number): void {
  // Nine rows from the top down, so that lower coins lie over higher ones. The first has 5 coins,
  // the last 13. With a `half` of 130 the rows widen from 32.5 to about 119 at each side, and the
  // top one lies 91 above the ground.
  const random = randomFrom(seed);
  for (let row = 0; row < 9; row++) {
    const share = row / 9;
    const width = half * (0.25 + 0.75 * share);
    for (let coin = 0; coin < 5 + 9 * share; coin++) {
      apart(brush, () => {
        // Four random numbers go to each coin in fixed order: across, down, turn and tilt. The
        // same seed thus gives the same heap.
        brush.translate(x + (2 * random() - 1) * width, y - half * 0.7 * (1 - share) + random() * 8);
        brush.rotate(random() * 2 - 1);
        brush.scale(1, 0.45 + random() * 0.4);
        shape(
          brush,
          circle(0, 0, 15),
          outward(brush, -4, -5, 18, '#fff2b8', [0.5, '#f0b93a'], '#a86a1c'),
          '#5f3a10',
          1.6,
        );
      });
    }
  }
}

export const pictures: Pictures = {
  bg_pray_altar_png: scene(brush => {
    sky(brush, WIDTH, HEIGHT, '#12102c', '#3a2860', '#a4587c', '#f0a878', '#5a3a5c');
    stars(brush, 90, 620, 461);
    moon(brush, X, Y, 120, '#fff0cc');
    halo(brush);
    curledCloud(brush, 90, 560, 130, fade('#ffd8c0', 0.3), fade(GOLD, 0.45));
    curledCloud(brush, 670, 640, 150, fade('#ffd8c0', 0.3), fade(GOLD, 0.45));
    const range = { spread: 180, mist: '#e89a84', valley: 0.5 };
    mountains(brush, { ...range, seed: 463, foot: 1060, height: 330, ink: '#6a3f6e' });
    mist(brush, 980, '#f0b8a0', 0.4, 464);
    // The range hands back its own ridge, which gives the height for each pagoda. The extra 8
    // sinks it into the rock, so that it does not float on a slope.
    const ridge = mountains(brush, { ...range, seed: 467, foot: 1160, height: 260, ink: '#3c2450' });
    pagoda(brush, 80, ridge(80) + 8, 1.3, '#24143a', '#ffdf9a', 4);
    pagoda(brush, 676, ridge(676) + 8, 1.1, '#24143a', '#ffdf9a', 3);
    altar(brush);
    // Comes after the altar, whose lowest step ends at 1164, so the clouds from 1150 on can wash
    // around its foot.
    cloudSea(brush, 1150, HEIGHT, ['#c88a90', '#2a1838'], '#ffd8c0', 469);
    vignette(brush, WIDTH, HEIGHT, '#140a20', 0.6, 0.7);
  }),
  bg_pray_robbers_png: scene(brush => {
    sky(brush, WIDTH, HEIGHT, '#0a1024', '#1c2c50', '#3c5a78', '#c89a6a', '#3a2a2c');
    stars(brush, 120, 700, 471);
    moon(brush, 560, 430, 80, '#fff3cf');
    const range = { spread: 150, mist: '#8a7a84', valley: 0.5 };
    mountains(brush, { ...range, seed: 473, foot: 1080, height: 420, ink: '#26304c' });
    mist(brush, 990, '#b89a8c', 0.4, 474);
    mountains(brush, { ...range, seed: 479, foot: 1200, height: 380, ink: '#171c30' });
    // The ground rises to 1100 in the middle and covers the feet of both ranges. The lanterns and
    // heaps follow it.
    shape(
      brush,
      `M0 1130 Q${X} 1070 ${WIDTH} 1130 V${HEIGHT} H0 Z`,
      downward(brush, 1080, HEIGHT, '#7a5a44', [0.4, '#4a3430'], '#1c1418'),
      '#14101a',
      3,
    );
    for (const [x, y] of [
      [66, 800],
      [690, 780],
    ] as const)
      lantern(brush, x, y, 1.4, '#e0503c', '#ffd08a');
    // The two heaps at the sides lie farther back; the one in front, at 1310, comes last and
    // covers what it overlaps.
    heap(brush, 96, 1180, 130, 481);
    heap(brush, 660, 1190, 140, 483);
    heap(brush, 380, 1310, 110, 487);
    vignette(brush, WIDTH, HEIGHT, '#080a14', 0.65, 0.7);
  }),
};

/** Where the bosses wait that all players share: a chasm of fire, and the old battlefield of the generals. */
import { fade } from '../draw/colour.ts';
import {
  beams,
  birds,
  curledCloud,
  HEIGHT,
  mist,
  moon,
  mountains,
  platform,
  scene,
  sky,
  vignette,
  WIDTH,
} from '../draw/landscape.ts';
import { across, apart, circle, glowing, outward, rounded, shape, within } from '../draw/paint.ts';
import { randomFrom } from '../draw/random.ts';
import type { Brush, Picture, Pictures } from '../Picture.ts';

/**
 * Paints two full backgrounds and a wide card, in layers from the sky to the foreground, so the
 * order of calls decides what covers what. Sparks and cracks take their places from seeded random
 * numbers, which keeps them the same at each drawing. A spark uses four numbers in turn, for x, y,
 * radius and opacity, so a change in that order scatters them anew. The height limits how far down
 * sparks may lie, and their opacity stays between 0.3 and 0.9.
 */
function sparks(brush: Brush, colour: string, seed: number, count: number, height: number): void {
  const random = randomFrom(seed);
  for (let spark = 0; spark < count; spark++)
    shape(
      brush,
      circle(random() * WIDTH, random() * height, 1 + random() * 2.6),
      fade(colour, 0.3 + random() * 0.6),
    );
}

const chasm = scene(brush => {
  sky(brush, WIDTH, HEIGHT, '#160d1c', '#3a1626', '#8a2f24', '#e0803a', '#5a2018', '#1c0f14');
  beams(brush, 375, 800, 900, '#ffb060', { count: 18, strength: 0.3 });
  moon(brush, 375, 560, 120, '#ff9a4a');
  const ranges = { ink: '#5a2a30', mist: '#e0803a', rough: 1, valley: 0.5 };
  mountains(brush, { ...ranges, seed: 11, foot: 980, height: 420, spread: 150 });
  mist(brush, 940, '#ffb070', 0.6, 12);
  // The nearer range takes over the shared fields and then replaces ink and mist; its own values
  // must come after the spread to win.
  mountains(brush, {
    ...ranges,
    seed: 15,
    foot: 1180,
    height: 420,
    spread: 190,
    ink: '#2f161e',
    mist: '#a8402a',
  });
  // Fire runs through the ground.
  const random = randomFrom(21);
  glowing(brush, '#ff7a2a', 18, () => {
    for (let crack = 0; crack < 9; crack++) {
      // A crack uses eight random numbers: two for its start and two for each of three relative
      // strokes. The strokes may turn left or right, but they always lead downwards, by 94 to 184
      // in all.
      const x = random() * WIDTH;
      const y = 1130 + random() * 420;
      const path = `M${x} ${y} l${40 - random() * 80} ${30 + random() * 30} l${50 - random() * 100} ${24 + random() * 30} l${40 - random() * 80} ${40 + random() * 30}`;
      shape(brush, path, null, '#ffb04a', 5);
    }
  });
  // Comes after the cracks, so the platform hides those that run beneath it.
  platform(brush, 405, 1140, 250, '#7a4a40', '#2a161c');
  sparks(brush, '#ffc070', 33, 130, HEIGHT);
  apart(brush, () => vignette(brush, WIDTH, HEIGHT, '#0a0508', 0.6, 0.75));
});

const battlefield = scene(brush => {
  sky(brush, WIDTH, HEIGHT, '#24324a', '#56708a', '#c8b890', '#e8c890', '#6a6a5a', '#2f3a34');
  moon(brush, 580, 420, 70, '#fff0c0');
  birds(brush, 200, 520, 0.9, '#2a3038');
  const ranges = { mist: '#e8d0a0', valley: 0.3 };
  mountains(brush, { ...ranges, seed: 51, foot: 900, height: 300, spread: 190, ink: '#8a8a88' });
  mist(brush, 880, '#fff0c8', 0.6, 52);
  mountains(brush, {
    ...ranges,
    seed: 55,
    foot: 1150,
    height: 260,
    spread: 230,
    ink: '#5a6258',
    mist: '#b8a880',
  });
  // Torn banners of those who fought here.
  for (const [x, y, size, colour] of [
    [90, 1010, 1, '#8f2f24'],
    [210, 1060, 0.8, '#2f4a6a'],
    [560, 1040, 0.9, '#6a3a24'],
    [670, 990, 1.1, '#8f2f24'],
  ] as const) {
    // The foot of the pole is at x, y and all lengths grow with size. At 560, 1040 and size 0.9
    // the pole rises 207, to 833.
    shape(brush, `M${x} ${y} V${y - 230 * size}`, null, '#241a14', 7 * size);
    // The cloth starts 8 times size below the pole's tip.
    const top = y - 222 * size;
    // All steps are relative and their sideways parts, 86 - 14 + 18 - 26 - 64, add up to 0, so the
    // path comes back to the pole, 94 times size below the top. Z then closes it straight along
    // the pole. If one step changes, another must make up for it.
    const cloth = `M${x} ${top} q${40 * size} ${-14 * size} ${86 * size} ${4 * size} l${-14 * size} ${30 * size} l${18 * size} ${26 * size} l${-26 * size} ${34 * size} q${-34 * size} ${-10 * size} ${-64 * size} 0 Z`;
    shape(brush, cloth, colour, '#14110d', 2.4);
  }
  apart(brush, () => vignette(brush, WIDTH, HEIGHT, '#0c1218', 0.6, 0.7));
});

const [CARD, CARD_HEIGHT] = [718, 250];

/** The lair of a general; texts stand on its dark right side. */
const card: Picture = {
  width: CARD,
  height: CARD_HEIGHT,
  draw(brush) {
    // The inset of 3 is half of the widest border stroke, so that stroke just reaches the
    // picture's edge and isn't cut.
    const edge = rounded(3, 3, CARD - 6, CARD_HEIGHT - 6, 14);
    within(brush, edge, () => {
      sky(brush, CARD, CARD_HEIGHT, '#3a4a5a', '#a88a60', '#e8c080');
      // The width makes the mountains span the card; mist gets the same width as its last
      // argument.
      const range = { width: CARD, spread: 130, mist: '#e8c890', rough: 1 };
      mountains(brush, { ...range, seed: 71, foot: 210, height: 130, ink: '#7a7468' });
      mist(brush, 170, '#fff0c8', 0.5, 73, CARD);
      shape(brush, circle(126, 130, 120), outward(brush, 126, 130, 120, '#fff0c0aa', '#fff0c000'));
      platform(brush, 126, 204, 112, '#a08a68', '#4a3a2c');
      curledCloud(brush, 220, 232, 90, '#e8d8b0cc', '#fff4d0aa');
      // Clear up to 190 and dark from 330 on. It is the last layer inside the edge, so it also
      // dims the platform's surroundings on the right where texts go.
      shape(brush, `M0 0 H${CARD} V${CARD_HEIGHT} H0 Z`, across(brush, 190, 330, '#1c161200', '#1c1612dd'));
    });
    // The golden line of 3 over this one of 6 leaves 1.5 of dark on both sides.
    shape(brush, edge, null, '#1d120b', 6);
    shape(brush, edge, null, '#d9a441', 3);
  },
};

export const pictures: Pictures = {
  bg_boss_png: chasm,
  bg_general_png: battlefield,
  general_card_png: card,
};

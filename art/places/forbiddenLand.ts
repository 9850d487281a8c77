/** The forbidden land, where holy beasts live between old pines and floating stones, and the ground of its training. */
import { fade } from '../draw/colour.ts';
import {
  birds,
  curledCloud,
  HEIGHT,
  mist,
  moon,
  mountains,
  pine,
  scene,
  sky,
  vignette,
  WIDTH,
} from '../draw/landscape.ts';
import { apart, circle, downward, glowing, outward, rounded, shape, within } from '../draw/paint.ts';
import { randomFrom } from '../draw/random.ts';
import type { Brush, Picture, Pictures } from '../Picture.ts';

const INK = '#14110d';

/** Lights that drift between the trees. */
function fireflies(brush: Brush, seed: number, count: number, width: number, from: number, to: number): void {
  const random = randomFrom(seed);
  for (let light = 0; light < count; light++) {
    // Spread over the width and between from and to; the same point then carries a faint glow and
    // a small bright core.
    const [x, y] = [random() * width, from + random() * (to - from)];
    shape(brush, circle(x, y, 7), outward(brush, x, y, 7, '#fff2a866', '#fff2a800'));
    shape(brush, circle(x, y, 1.6), '#fffbe0');
  }
}

/** A meadow with a ring of old stone, on which a beast stands. */
function ring(brush: Brush, x: number, y: number, half: number): void {
  // Two half ovals, because an arc that ends where it starts draws nothing. The height is 0.28 of
  // the width, so a half width of 230 gives about 64 up and down.
  const oval = (size: number) =>
    `M${x - size} ${y} A${size} ${size * 0.28} 0 1 0 ${x + size} ${y} A${size} ${size * 0.28} 0 1 0 ${x - size} ${y} Z`;
  shape(brush, oval(half), outward(brush, x, y, half, '#7aa06a', '#3a5a44'), INK, 3);
  // Two lighter rings inside the stone, at 0.84 and 0.62 of its size; only the outer one glows.
  glowing(brush, '#aef0c0', 10, () => shape(brush, oval(half * 0.84), null, '#cff5c8', 3));
  shape(brush, oval(half * 0.62), null, fade('#cff5c8', 0.5), 2);
}

const land = scene(brush => {
  sky(brush, WIDTH, HEIGHT, '#16324a', '#2f6a78', '#7ab8a0', '#e0e8b8', '#6a9a78', '#274a3c');
  moon(brush, 590, 400, 76, '#fff6d0');
  birds(brush, 180, 430, 0.9, '#1f3a44');
  // Common to both ranges; the nearer one sets its own mist after the spread, which replaces this.
  const ranges = { mist: '#cfe8c8', valley: 0.4 };
  mountains(brush, { ...ranges, seed: 83, foot: 780, height: 320, spread: 170, ink: '#5a8a90' });
  mist(brush, 760, '#e8f5d8', 0.7, 84);
  mountains(brush, {
    ...ranges,
    seed: 87,
    foot: 1000,
    height: 260,
    spread: 210,
    ink: '#3a6a60',
    mist: '#8ac0a0',
  });
  mist(brush, 980, '#dff0cc', 0.5, 85);
  pine(brush, 70, 1080, 1.9, '#1f3a34', '#4a8a68', 3);
  pine(brush, 690, 1050, 1.6, '#1f3a34', '#4a8a68', 5);
  // Laid after mountains and pines, so that nothing but the fireflies and the dark edges comes
  // over it.
  ring(brush, 375, 1010, 230);
  fireflies(brush, 31, 60, WIDTH, 620, 1600);
  apart(brush, () => vignette(brush, WIDTH, HEIGHT, '#08161a', 0.6, 0.7));
});

const [WIDE, HIGH] = [584, 330];

const meadow: Picture = {
  width: WIDE,
  height: HIGH,
  draw(brush) {
    // Drawn in by 3, so that the frame's stroke of 6, which lies half outside this line, just
    // reaches the edge of the picture.
    const edge = rounded(3, 3, WIDE - 6, HIGH - 6, 14);
    // Everything inside is cut to the rounded edge, so the sky and the clouds cannot spill over
    // the corners.
    within(brush, edge, () => {
      sky(brush, WIDE, HIGH, '#2f6a78', '#8ac8a8', '#e8ecc0');
      const range = { width: WIDE, spread: 120, mist: '#d8ecc8' };
      mountains(brush, { ...range, seed: 91, foot: 220, height: 130, ink: '#5a9088' });
      mist(brush, 200, '#f0f8dc', 0.6, 93, WIDE);
      // The grass begins at 226, just below the foot of the mountains at 220, and the ring is laid
      // on it next.
      shape(brush, `M0 226 H${WIDE} V${HIGH} H0 Z`, downward(brush, 226, HIGH, '#8ab878', '#4a7a54'));
      ring(brush, WIDE / 2, 272, 130);
      curledCloud(brush, 70, 236, 80, '#f4f8e4cc', '#d9e8b8aa');
      curledCloud(brush, 520, 240, 90, '#f4f8e4cc', '#d9e8b8aa');
      fireflies(brush, 37, 22, WIDE, 40, HIGH);
    });
    // The frame is drawn outside the clip, which would cut away its outer half. The gold on top is
    // half as wide, so 1.5 of the dark shows on both sides.
    shape(brush, edge, null, '#1d120b', 6);
    shape(brush, edge, null, '#d9a441', 3);
  },
};

/** Runs to and fro over the areas of the training. */
const pointer: Picture = {
  width: 30,
  height: 76,
  draw(brush) {
    // Two arrowheads that point at each other, joined by a bar. They mirror each other around 38,
    // the middle of the height.
    const path = 'M15 20 L26 4 H4 Z M15 56 L26 72 H4 Z M12 14 H18 V62 H12 Z';
    glowing(brush, '#fff2a8', 8, () => shape(brush, path, '#fffbe6', INK, 2.4));
  },
};

export const pictures: Pictures = {
  bg_holy_png: land,
  holy_meadow_png: meadow,
  holy_pointer_png: pointer,
};

/** The relic sites: an old grave, a carved cave, a fallen hall and a tomb of gods, in the jungle that hides them. */
import { darken, fade, lighten } from '../draw/colour.ts';
import {
  beams,
  birds,
  HEIGHT,
  mist,
  moon,
  mountains,
  pine,
  platform,
  scene,
  sky,
  vignette,
  WIDTH,
} from '../draw/landscape.ts';
import { apart, circle, downward, glowing, outward, shape } from '../draw/paint.ts';
import { randomFrom } from '../draw/random.ts';
import type { Brush, Picture, Pictures } from '../Picture.ts';

const INK = '#14110d';
/** The ground on which they stand. */
const [MIDDLE, FLOOR] = [165, 152];

/**
 * `foot` is the y of the lower end and `height` goes up from it, so a foot of 146 and a height of
 * 84 put the top at 62.
 */
function column(
  brush: Brush,
  x: number,
  foot: number,
  height: number,
  colour: string,
  isBroken = false,
): void {
  const top = foot - height;
  // The piece of outline between the right and the left side. A broken column gets a jagged line
  // that runs from 8 below the top to 4 above it; a whole one is cut straight.
  const head = isBroken
    ? `L${x + 9} ${top + 8} L${x + 3} ${top - 4} L${x - 3} ${top + 6} L${x - 9} ${top}`
    : `L${x + 9} ${top} H${x - 9}`;
  shape(
    brush,
    `M${x - 9} ${foot} H${x + 9} ${head} Z`,
    downward(brush, top, foot, lighten(colour, 0.25), colour, darken(colour, 0.25)),
    INK,
    2.6,
  );
  // The base is drawn for both kinds, the upper block only for a whole column, as a broken one has
  // lost it.
  for (const at of isBroken ? [foot - 5] : [foot - 5, top + 4])
    shape(brush, `M${x - 14} ${at - 5} h28 v10 h-28 Z`, lighten(colour, 0.15), INK, 2.6);
}

/** Stones and grass around what stands there. */
function overgrowth(brush: Brush, seed: number, colour: string): void {
  // Tufts fall between 50 and 280 across and 156 and 172 down, a strip around the foot of the
  // building. Since `site` calls this last, they stand in front of it.
  const random = randomFrom(seed);
  for (let tuft = 0; tuft < 16; tuft++) {
    const x = 50 + random() * 230;
    const y = FLOOR + 4 + random() * 16;
    const blade = 8 + random() * 10;
    shape(
      brush,
      `M${x} ${y} q-3 ${-blade} -8 ${-blade - 2} M${x} ${y} q1 ${-blade} 3 ${-blade - 5}`,
      null,
      colour,
      2.4,
    );
  }
}

/**
 * The mound comes first and the door is set into it. Door and standing stone reach a little lower
 * than the mound, to 160 and 162 against 158, which brings them forward.
 */
const grave = (brush: Brush) => {
  const mound = `M58 ${FLOOR + 6} Q70 74 ${MIDDLE + 20} 66 Q266 74 278 ${FLOOR + 6} Z`;
  shape(brush, mound, downward(brush, 60, FLOOR, '#8aa06a', '#5a7048', '#3a4a30'), INK, 3);
  const door = `M${MIDDLE - 26} ${FLOOR + 8} V112 Q${MIDDLE} 84 ${MIDDLE + 26} 112 V${FLOOR + 8} Z`;
  shape(brush, door, '#8a8474', INK, 3);
  shape(
    brush,
    `M${MIDDLE - 15} ${FLOOR + 8} V116 Q${MIDDLE} 98 ${MIDDLE + 15} 116 V${FLOOR + 8} Z`,
    '#1c1a18',
  );
  shape(brush, `M78 ${FLOOR + 10} V104 q12 -14 24 0 V${FLOOR + 10} Z`, '#a8a08c', INK, 2.6);
  shape(brush, 'M90 112 v26 M84 118 h12 M84 130 h12', null, '#5a5448', 2.2);
  pine(brush, 238, FLOOR + 6, 0.55, '#4a3a28', '#5f7a44');
};

const cave = (brush: Brush) => {
  const rock = `M44 ${FLOOR + 8} L62 96 L98 74 L120 38 L168 22 L214 42 L236 82 L272 100 L290 ${FLOOR + 8} Z`;
  shape(brush, rock, downward(brush, 20, FLOOR, '#8aa8a0', '#4f6f70', '#2c4044'), INK, 3);
  shape(brush, 'M98 74 L118 100 M168 22 L160 54 M236 82 L214 100', null, '#2c4044', 2.6);
  const mouth = `M116 ${FLOOR + 8} V104 Q${MIDDLE} 52 214 104 V${FLOOR + 8} Z`;
  // The mouth is drawn inside `glowing`, so that the shine belongs to it alone. The columns, the
  // beam and the crystals follow and stay in front of the light.
  glowing(brush, '#5af0d0', 16, () =>
    shape(brush, mouth, outward(brush, MIDDLE, 130, 60, '#c8fff0', '#3ab0a0', '#16403e'), INK, 3),
  );
  for (const x of [112, 218]) column(brush, x, FLOOR + 10, 72, '#a8b4a4');
  shape(brush, 'M98 78 h134 l-8 -12 h-118 Z', '#c0c8b4', INK, 2.6);
  for (const [x, y] of [
    [146, 128],
    [166, 116],
    [186, 130],
  ] as const)
    glowing(brush, '#b0fff0', 8, () => shape(brush, `M${x} ${y + 16} l-7 -14 l7 -14 l7 14 Z`, '#e8fffa'));
};

const hall = (brush: Brush) => {
  shape(brush, `M52 ${FLOOR + 8} l10 -14 H268 l10 14 Z`, '#9a8ab0', INK, 3);
  glowing(brush, '#b070ff', 14, () =>
    shape(brush, circle(MIDDLE, 96, 22), outward(brush, MIDDLE, 96, 22, '#fff0ff', '#b070ff', '#5a2a90')),
  );
  // The feet at 146 are the upper edge of the floor slab. The two whole columns end at 62, and the
  // roof, drawn afterwards with its lower edge at 72, covers their upper blocks. The broken ones
  // stand clear of it to the right.
  for (const [x, height, isBroken] of [
    [80, 84, false],
    [122, 84, false],
    [208, 52, true],
    [250, 34, true],
  ] as const)
    column(brush, x, FLOOR - 6, height, '#b8a8cc', isBroken);
  const roof = 'M52 72 Q72 60 80 36 H140 L158 48 L148 56 L166 64 L152 72 Z';
  shape(brush, roof, downward(brush, 36, 72, '#7a5aa8', '#4a3270'), INK, 3);
  shape(brush, 'M226 150 l34 -16 l14 12 l-30 12 Z', '#5a4080', INK, 2.6);
};

const tomb = (brush: Brush) => {
  // The ray comes first, so that the tomb stands before it. It is clear near the top and, with cc
  // as its last two digits, four fifths opaque at 44, where it narrows towards the gem.
  glowing(brush, '#ffd870', 26, () =>
    shape(
      brush,
      `M${MIDDLE - 7} 44 L${MIDDLE - 16} 0 H${MIDDLE + 16} L${MIDDLE + 7} 44 Z`,
      downward(brush, 4, 44, '#fff0b000', '#fff0b0cc'),
    ),
  );
  // Every step is 26 higher and 26 narrower on each side than the one below: the first has half a
  // width of 118 and its foot at 160, the fourth 40 and 82. Since the sides slope in by 10, a
  // ledge of 16 remains. Colours grow lighter towards the top.
  for (let step = 0; step < 4; step++) {
    const half = 118 - step * 26;
    const foot = FLOOR + 8 - step * 26;
    const colour = lighten('#a86a2a', step * 0.12);
    shape(
      brush,
      `M${MIDDLE - half} ${foot} l10 -26 H${MIDDLE + half - 10} l10 26 Z`,
      downward(brush, foot - 26, foot, lighten(colour, 0.3), colour),
      INK,
      3,
    );
    shape(brush, `M${MIDDLE - half + 8} ${foot - 22} H${MIDDLE + half - 8}`, null, '#ffe9a8', 3);
  }
  shape(
    brush,
    `M${MIDDLE - 18} ${FLOOR + 8} L${MIDDLE - 9} 62 H${MIDDLE + 9} L${MIDDLE + 18} ${FLOOR + 8} Z`,
    '#f4d58a',
    INK,
    2.6,
  );
  for (let y = 72; y < FLOOR; y += 11) shape(brush, `M${MIDDLE - 14} ${y} h28`, null, '#a86a2a', 2);
  // The gem reaches from 26 down to 62, so its lowest point rests on the upper end of the stairs.
  glowing(brush, '#ffe27a', 12, () =>
    shape(brush, `M${MIDDLE} 26 l16 18 l-16 18 l-16 -18 Z`, '#fff6c8', '#a86a2a', 2.6),
  );
};

/**
 * The platform lies under the building and the growth over it, hence this order. All buildings are
 * drawn around the same MIDDLE and FLOOR, so those two can't change without the fixed numbers in
 * the four drawings. The seed only places the grass.
 */
const site = (draw: (brush: Brush) => void, seed: number, ground: string, side: string): Picture => ({
  width: 330,
  height: 274,
  draw(brush) {
    platform(brush, MIDDLE, FLOOR + 6, 146, ground, side);
    draw(brush);
    overgrowth(brush, seed, lighten(side, 0.4));
  },
});

const banner: Picture = {
  width: 60,
  height: 96,
  draw(brush) {
    // The same line twice, wide in ink and narrow in gold, gives the pole an outline of 2 on
    // either side.
    shape(brush, 'M10 92 V6', null, INK, 8);
    shape(brush, 'M10 92 V6', null, '#d9a441', 4);
    // The point at 44, 28 is pulled in from the edge at 54, which cuts the notch of the tail.
    shape(brush, 'M12 10 H54 L44 28 L54 46 H12 Z', downward(brush, 10, 46, '#3fb88a', '#1d7a5a'), INK, 3);
    shape(brush, circle(28, 28, 7), '#ffe9a8', INK, 2);
  },
};

/**
 * From far to near: the feet of the ranges go down from 760 to 1010 and 1330 while their ink
 * darkens. After each range comes a mist a little above its foot, so it has to be painted before
 * the next range.
 */
const jungle = scene(brush => {
  sky(brush, WIDTH, HEIGHT, '#16303a', '#3f7a78', '#b8d0a0', '#f0e0a8', '#5a7a58', '#1f3a30');
  moon(brush, 560, 400, 76, '#fff4c8');
  beams(brush, 560, 400, 900, '#fff0c0', { count: 10, strength: 0.16 });
  birds(brush, 180, 460, 0.9, '#2a4a44');
  const ranges = { mist: '#d8e0b0', valley: 0.35 };
  mountains(brush, { ...ranges, seed: 81, foot: 760, height: 330, spread: 150, ink: '#5f8a80' });
  mist(brush, 740, '#f4f0c8', 0.7, 82);
  // `mist` stands after the spread and so replaces the shared one. The first range keeps the
  // shared value.
  mountains(brush, {
    ...ranges,
    seed: 84,
    foot: 1010,
    height: 260,
    spread: 200,
    ink: '#3f6a58',
    mist: '#a0b888',
  });
  mist(brush, 980, '#e8f0c0', 0.5, 85);
  mountains(brush, {
    ...ranges,
    seed: 88,
    foot: 1330,
    height: 260,
    spread: 240,
    ink: '#28483a',
    mist: '#6a8a60',
  });
  mist(brush, 1280, '#d8e8b0', 0.4, 89);
  const random = randomFrom(90);
  // Sixty dots between 600 and 1500 down, each with a radius from 1.4 to 3.4 and an opacity from
  // 0.4 to 0.9. The vignette after them dims those near the edges as well.
  for (let firefly = 0; firefly < 60; firefly++) {
    const [x, y] = [random() * WIDTH, 600 + random() * 900];
    shape(brush, circle(x, y, 1.4 + random() * 2), fade('#fff6a8', 0.4 + random() * 0.5));
  }
  apart(brush, () => vignette(brush, WIDTH, HEIGHT, '#08140f', 0.6, 0.7));
});

export const pictures: Pictures = {
  relic_site_1_png: site(grave, 1, '#8a9a6a', '#3a4a34'),
  relic_site_2_png: site(cave, 2, '#7a9a98', '#28403f'),
  relic_site_3_png: site(hall, 3, '#9a88b0', '#352848'),
  relic_site_4_png: site(tomb, 4, '#c89a5a', '#4f3418'),
  relic_banner_png: banner,
  bg_relics_png: jungle,
};

/** The garden of the pet: the painting behind it, and its places, each on an island that floats over the grass. */
import { Path2D } from '@napi-rs/canvas';
import { darken, fade, lighten } from '../draw/colour.ts';
import { emblem } from '../draw/emblem.ts';
import { glyph } from '../draw/glyph.ts';
import { island, lantern, terrace, tree } from '../draw/halls.ts';
import { leafyTree } from '../draw/land/trees.ts';
import {
  birds,
  curledCloud,
  HEIGHT,
  mist,
  moon,
  mountains,
  scene,
  sky,
  vignette,
  WIDTH,
} from '../draw/landscape.ts';
import { apart, circle, downward, glowing, outward, rounded, shape } from '../draw/paint.ts';
import type { Brush, Picture, Pictures } from '../Picture.ts';
import { meadow } from './scenery/ground.ts';
import { blossom } from './scenery/landmarks.ts';

const GRASS = '#9cc878';
const ROCK = '#8f8468';
const GOLD = '#f0c860';
const STONE = '#d8d0ba';

/** The middle of its grass lies on 0. */
const onIsland = (seed: number, draw: (brush: Brush) => void): Picture => ({
  width: 230,
  height: 250,
  // Moves the origin to the middle of the grass, so each drawing counts upwards in negative
  // numbers, with 186 points above it, 64 below and 115 to either side. The island comes first for
  // the rest to stand on.
  draw(brush) {
    brush.translate(115, 186);
    island(brush, 104, 46, GRASS, ROCK, seed);
    draw(brush);
  },
});

/**
 * Its middle is fixed at 0 across, which suits parts that stand on the axis of the island; just
 * the height can be chosen.
 */
const oval = (y: number, half: number, high: number): Path2D => {
  const path = new Path2D();
  path.ellipse(0, y, half, high, 0, 0, Math.PI * 2);
  return path;
};

/** It bears golden fruit. */
const spiritTree = onIsland(31, brush => {
  // The enlargement is kept inside `apart`, because the fruit below is placed in plain points of
  // the island. Carried over, it would push a fruit from 38 out to 46.
  apart(brush, () => {
    brush.scale(1.22, 1.22);
    leafyTree(brush, '#7a5234', '#f2a0b8', 9, true);
  });
  for (const [x, y] of [
    [-38, -92],
    [34, -88],
    [-8, -124],
    [22, -130],
    [-26, -126],
    [4, -84],
  ] as const) {
    // The bright spot lies 2 to the left of the middle and 3 above it, which makes the disc look
    // round and lit from the upper left.
    glowing(brush, '#ffd45a', 9, () =>
      shape(brush, circle(x, y, 7.5), outward(brush, x - 2, y - 3, 10, '#fff8d8', '#ffc23a'), '#8a4a10', 1.4),
    );
  }
});

/** Water of the moon and of the sun. */
const fountain = onIsland(37, brush => {
  // Built from the ground up, each part covering the foot of the one behind: steps, basin, water,
  // column, upper bowl, jets, ball. The column starts at -34, after the water at -36 is painted,
  // and so seems to rise out of it.
  terrace(brush, 4, 84, 12, STONE);
  shape(
    brush,
    'M-66 -8 L-58 -36 H58 L66 -8 Z',
    downward(brush, -36, -8, lighten(STONE, 0.2), darken(STONE, 0.25)),
    '#5f543c',
    1.8,
  );
  shape(
    brush,
    oval(-36, 60, 15),
    outward(brush, 0, -38, 60, '#f4ffff', [0.4, '#8ae4f4'], '#2f86b8'),
    GOLD,
    3.4,
  );
  shape(
    brush,
    'M-8 -34 L-5 -84 H5 L8 -34 Z',
    downward(brush, -84, -34, lighten(STONE, 0.3), darken(STONE, 0.2)),
    '#5f543c',
    1.6,
  );
  shape(brush, oval(-84, 26, 8), outward(brush, 0, -86, 26, '#f4ffff', '#6ad0ea'), GOLD, 2.6);
  // The jets leave the upper bowl at -88 and land at -38, on the water; `side` mirrors them. The
  // control point of the inner one lies at -98.4 and that of the outer at -92, so the wider jet
  // flies flatter.
  for (const side of [-1, 1]) {
    for (const [from, to] of [
      [6, 34],
      [14, 50],
    ] as const) {
      const jet = `M${side * from} -88 Q${side * to * 0.7} -${112 - to * 0.4} ${side * to} -38`;
      shape(brush, jet, null, fade('#e8fcff', 0.85), 3.2);
    }
  }
  // Comes after the jets, to float in front of them.
  glowing(brush, '#bfe8ff', 16, () =>
    shape(
      brush,
      circle(0, -112, 17),
      outward(brush, -5, -118, 22, '#ffffff', '#a8d8ff', '#5a8ae0'),
      '#fff0c0',
      2,
    ),
  );
});

/** Four treasures lie on it before the light. */
const altar = onIsland(41, brush => {
  // Each step is smaller than the one before and 11 points higher. They must be painted from the
  // lowest up, or a larger one would cover the smaller.
  terrace(brush, 6, 90, 12, STONE);
  terrace(brush, -5, 70, 12, STONE);
  terrace(brush, -16, 50, 12, STONE);
  shape(brush, oval(-29, 44, 9), outward(brush, 0, -30, 44, '#fff4d0', '#d8a850'), '#7a4a14', 2);
  glowing(brush, '#ffb85a', 20, () =>
    shape(
      brush,
      'M0 -126 Q30 -92 22 -62 Q16 -38 0 -36 Q-16 -38 -22 -62 Q-26 -84 -10 -96 Q-8 -108 0 -126 Z',
      outward(brush, 0, -56, 58, '#ffffff', [0.35, '#ffe48a'], '#ff7a3a'),
      '#a83a14',
      1.6,
    ),
  );
  // The posts end at -52, and a ball of radius 10 around -62 rests exactly on top of each.
  for (const [x, colour] of [
    [-72, '#5ad0b8'],
    [72, '#c88af0'],
  ] as const) {
    shape(brush, `M${x - 8} -4 L${x - 6} -52 H${x + 6} L${x + 8} -4 Z`, STONE, '#5f543c', 1.6);
    glowing(brush, colour, 10, () =>
      shape(brush, circle(x, -62, 10), outward(brush, x - 3, -66, 13, '#ffffff', colour), GOLD, 2),
    );
  }
});

/** A tiger of stone between its lanterns. */
const guardian = onIsland(43, brush => {
  // The trees stand behind, the tiger on its terrace, and the gate before it. Its roof follows the
  // posts and hides their tops at -104, and the lanterns come last, below the roof.
  tree(brush, -86, 0, 1.5, '#6aa85a');
  tree(brush, 88, 2, 1.3, '#6aa85a');
  terrace(brush, 6, 66, 24, STONE);
  glowing(brush, '#8ad8ff', 12, () => emblem(brush, 'tiger', '#dfe8e4', 0, -66, 104));
  shape(brush, 'M-58 -18 V-104 M58 -18 V-104', null, '#6a4426', 5);
  shape(brush, 'M-72 -100 Q0 -122 72 -100 L68 -92 Q0 -112 -68 -92 Z', '#b8382c', '#4a120c', 1.6);
  lantern(brush, -58, -94, 1.2);
  lantern(brush, 58, -94, 1.2);
});

/** Turns behind the pet. */
const ring: Picture = {
  width: 420,
  height: 420,
  // The origin goes to the centre first, so that the marks can be set by turning the brush and the
  // drawing stays even when the ring turns.
  draw(brush) {
    brush.translate(210, 210);
    shape(brush, circle(0, 0, 208), outward(brush, 0, 0, 208, '#fff6d088', [0.6, '#ffe9a833'], '#ffe9a800'));
    for (const [radius, width] of [
      [196, 2.4],
      [182, 1.2],
    ] as const)
      shape(brush, circle(0, 0, radius), null, '#fff6d8b0', width);
    // Nine marks, 40 degrees apart, with the hue moving on by the same 40: the mark at 120 degrees
    // has hue 120, and the round of colours closes where it began. Each turn sits in its own
    // `apart` so that the angles do not add up.
    for (let mark = 0; mark < 9; mark++) {
      const colour = `hsl(${mark * 40}, 78%, 78%)`;
      apart(brush, () => {
        brush.rotate((mark / 9) * Math.PI * 2);
        shape(brush, 'M0 -206 L9 -189 L0 -172 L-9 -189 Z', colour, '#ffffffc0', 1.6);
      });
    }
  },
};

/** Half hides what lies in it. */
const grass: Picture = {
  width: 104,
  height: 40,
  draw(brush) {
    for (let blade = 0; blade < 17; blade++) {
      const x = 8 + blade * 5.5;
      // Uneven heights without a random source: multiplying by 7 and taking the remainder by 13
      // jumps about between 0 and 12, and the sine adds up to 6 towards the middle. Blade 8 gets
      // 14 + 4 + 6 = 24.
      const high = 14 + ((blade * 7) % 13) + 6 * Math.sin((blade / 16) * Math.PI);
      // Blades lean outwards from the ninth, which stands upright, up to 8.8 at either end.
      const lean = (blade - 8) * 1.1;
      const tone = blade % 3 ? '#6aac50' : '#a4d47a';
      shape(
        brush,
        `M${x - 3} 38 Q${x} ${38 - high * 0.6} ${x + lean} ${38 - high} Q${x + 4} ${38 - high * 0.5} ${x + 4} 38 Z`,
        downward(brush, 38 - high, 38, tone, '#3f7a40'),
        '#2a5230',
        0.8,
      );
    }
  },
};

/** Behind the pet while its level or its star is shown. */
const halo = (colour: string, marks: number, sign: 'paw-print' | 'polar-star'): Picture => ({
  width: 240,
  height: 240,
  // Light, rings and marks all derive from the one `colour`. The marks share the full circle
  // evenly, so nine stand 40 degrees apart and ten stand 36. The sign is painted last, half
  // transparent, over the light.
  draw(brush) {
    brush.translate(120, 120);
    shape(brush, circle(0, 0, 118), outward(brush, 0, 0, 118, fade(colour, 0.75), fade(colour, 0)));
    for (const [radius, width] of [
      [100, 4],
      [88, 1.6],
    ] as const)
      shape(brush, circle(0, 0, radius), null, lighten(colour, 0.55), width);
    for (let mark = 0; mark < marks; mark++) {
      apart(brush, () => {
        brush.rotate((mark / marks) * Math.PI * 2);
        shape(brush, 'M0 -110 L7 -99 L0 -88 L-7 -99 Z', lighten(colour, 0.8), darken(colour, 0.4), 1.4);
      });
    }
    glyph(brush, sign, 0, 0, 120, fade(lighten(colour, 0.7), 0.55));
  },
});

const light: Picture = {
  width: 60,
  height: 60,
  // A wide, faint glow that reaches nothing at the border, and a small bright core over it.
  draw(brush) {
    shape(
      brush,
      circle(30, 30, 30),
      outward(brush, 30, 30, 30, '#fff6c0cc', [0.35, '#ffe48a66'], '#ffe48a00'),
    );
    shape(brush, circle(30, 30, 8), outward(brush, 27, 27, 10, '#ffffff', '#ffd86a'));
  },
};

/** Behind a piece on the altar; the other one is chosen. */
const piece = (isChosen: boolean): Picture => ({
  width: 176,
  height: 132,
  draw(brush) {
    const plate = rounded(4, 4, 168, 124, 14);
    // A piece that is not chosen is slightly transparent and lets the altar through; the chosen
    // one is solid.
    const [from, to] = isChosen ? ['#fffaea', '#ffe9b8'] : ['#f2e4c4e8', '#dcc69ae8'];
    // The glow is an outline painted before the plate, whose fill then covers its inner half. Both
    // kinds keep the same size, so changing one for the other shifts nothing.
    if (isChosen) glowing(brush, '#ffd24a', 10, () => shape(brush, plate, null, '#ffd24a', 4));
    shape(
      brush,
      plate,
      downward(brush, 4, 128, from, to),
      isChosen ? '#c8841c' : '#a8885a',
      isChosen ? 4 : 2,
    );
  },
});

export const pictures: Pictures = {
  bg_pet_garden_png: scene(brush => {
    sky(brush, WIDTH, HEIGHT, '#2f6f8c', '#7fc0c4', '#d8ecc8', '#ffe8b8', '#a8cc94');
    moon(brush, 560, 420, 74, '#fff6d0');
    curledCloud(brush, 130, 380, 150, '#ffffff88', '#ffffffaa');
    curledCloud(brush, 640, 560, 130, '#ffffff77', '#ffffff99');
    birds(brush, 250, 480, 1.1, '#3a6a6c');
    // What both ranges have in common. The far one is higher and paler, and a band of mist is laid
    // over each before the next layer follows; the meadow then covers what lies below. The
    // vignette ends the painting, as it darkens what is already there.
    const range = { spread: 170, mist: '#f4f4d8', valley: 0.5 };
    mountains(brush, { ...range, seed: 911, foot: 900, height: 360, ink: '#8abcb0' });
    mist(brush, 830, '#f8f8e0', 0.5, 912);
    mountains(brush, { ...range, seed: 913, foot: 980, height: 250, ink: '#5f9c88' });
    mist(brush, 940, '#f4f8dc', 0.45, 914);
    meadow(brush, 960, ['#b4d488', '#4f8f58'], '#7ab45a', 915);
    blossom(brush, 24, 1120, 1.25, '#6a4634', '#f4a8c4', 916);
    vignette(brush, WIDTH, HEIGHT, '#123a34', 0.6, 0.55);
  }),
  pet_tree_png: spiritTree,
  pet_fountain_png: fountain,
  pet_altar_png: altar,
  pet_guardian_png: guardian,
  pet_ring_png: ring,
  pet_grass_png: grass,
  pet_level_png: halo('#5ac0a4', 9, 'paw-print'),
  pet_star_png: halo('#e0a03a', 10, 'polar-star'),
  pet_light_png: light,
  pet_piece_png: piece(false),
  pet_piece_on_png: piece(true),
};

/** The places in which banners play. What they show stands right of their middle, around x 492. */
import { darken, fade, lighten, mix } from '../../draw/colour.ts';
import { type HallColours, hall } from '../../draw/halls.ts';
import { bamboo, leafyTree } from '../../draw/land/trees.ts';
import {
  beams,
  birds,
  cloudSea,
  curledCloud,
  mist,
  moon,
  mountains,
  pagoda,
  pavilion,
  water,
} from '../../draw/landscape.ts';
import { apart, circle, outward, rounded, shape } from '../../draw/paint.ts';
import { randomFrom } from '../../draw/random.ts';
import type { Brush } from '../../Picture.ts';
import { gold } from '../ui/palette.ts';

/**
 * Paints a set of backdrops, each from a width, two colours and a seed. The methods work from back
 * to front: sky lights and far ranges, then buildings or trees, then whatever lies before them, so
 * the order of calls decides what hides what. Ranges, water and clouds get the width passed in,
 * while buildings, trees and lanterns stand at fixed x. Shapes and scatter follow from the seed,
 * and offsets such as `seed + 9` keep two ranges in one scene from looking alike.
 */
interface Setting {
  width: number;
  /** Of what is near. */
  ink: string;
  /** Of the sky above the horizon. */
  glow: string;
  seed: number;
}

/**
 * Moons, beams and the middle hall share this x, so the light falls behind whatever is shown
 * there.
 */
const FOCUS = 492;
const HALLS: HallColours = {
  tiles: '#2f7a6a',
  metal: '#e0b04a',
  pillars: '#b3402a',
  walls: '#7a2f24',
  light: '#ffd98a',
};

/**
 * Lets `paint` draw around 0, 0 in its own units. The move comes before the scaling, so x and y
 * stay in picture points whatever the scale is.
 */
const at = (brush: Brush, x: number, y: number, scale: number, paint: () => void) =>
  apart(brush, () => {
    brush.translate(x, y);
    brush.scale(scale, scale);
    paint();
  });

const clouds = (brush: Brush) => {
  curledCloud(brush, 60, 190, 60, fade('#ffffff', 0.75), fade(gold.mid, 0.5));
  curledCloud(brush, 626, 196, 70, fade('#ffffff', 0.75), fade(gold.mid, 0.5));
};

/**
 * The glow comes first and the ribs last, so the cord's ends show above and below the body and the
 * ribs lie over it.
 */
function lantern(brush: Brush, x: number, y: number, size: number): void {
  at(brush, x, y, size, () => {
    shape(brush, circle(0, 0, 34), outward(brush, 0, 0, 34, '#ffb04a99', '#ffb04a00'));
    shape(brush, 'M0 -26 V-12 M0 12 V26', null, '#f0c860', 2);
    shape(brush, 'M-12 0 Q-12 -13 0 -13 Q12 -13 12 0 Q12 13 0 13 Q-12 13 -12 0 Z', '#e0452c', '#5a1410', 2);
    shape(brush, 'M-7 -14 H7 M-7 14 H7 M0 -12 V12', null, '#ffd98a', 2.4);
  });
}

function burst(brush: Brush, x: number, y: number, reach: number, colour: string): void {
  shape(brush, circle(x, y, reach), outward(brush, x, y, reach, fade(colour, 0.5), fade(colour, 0)));
  for (let ray = 0; ray < 18; ray++) {
    // 18 rays at steps of a ninth of pi, 20 degrees, close the circle exactly; another count needs
    // another step.
    const [dx, dy] = [Math.cos((ray * Math.PI) / 9), Math.sin((ray * Math.PI) / 9)];
    // Odd rays are shorter. With a reach of 46, ray 0 runs from 16.1 to 46 and ray 1 ends at 33.1;
    // the first 35 percent of a ray stays empty.
    const end = reach * (ray % 2 ? 0.72 : 1);
    const line = `M${x + dx * end * 0.35} ${y + dy * end * 0.35} L${x + dx * end} ${y + dy * end}`;
    shape(brush, line, null, fade(lighten(colour, 0.4), 0.9), 1.8);
    shape(brush, circle(x + dx * end, y + dy * end, 2.2), '#fffbe0');
  }
}

export const stages = {
  mountains(brush, { width, ink, glow, seed }) {
    moon(brush, FOCUS, 84, 74, '#fff3cf');
    const range = { width, ink, mist: glow };
    mountains(brush, { ...range, seed, foot: 196, height: 120, spread: 210 });
    // The nearer range has a lower foot and comes second, so it covers the foot of the far one.
    mountains(brush, { ...range, seed: seed + 9, foot: 226, height: 90, spread: 150 });
    clouds(brush);
  },

  /** The halls of the immortals above the clouds. */
  palace(brush, { width, ink, glow, seed }) {
    beams(brush, FOCUS, 90, 330, '#fff3cf', { strength: 0.4 });
    mountains(brush, {
      width,
      ink: mix(ink, glow, 0.4),
      mist: glow,
      seed,
      foot: 190,
      height: 90,
      spread: 170,
    });
    at(brush, FOCUS, 186, 1.05, () => hall(brush, 0, { half: 96, storeys: 3 }, HALLS));
    // Both side halls stand 162 points from the focus, 492 - 162 and 492 + 162; move them together
    // with it.
    for (const x of [330, 654]) at(brush, x, 192, 0.8, () => hall(brush, 0, { half: 46, storeys: 2 }, HALLS));
    // Painted after the halls, so the clouds lie over their feet and the halls seem to float.
    cloudSea(brush, 190, 240, [lighten(glow, 0.5), mix(glow, ink, 0.3)], gold.light, seed, width);
  },

  sea(brush, { width, ink, glow, seed }) {
    moon(brush, FOCUS, 96, 62, '#fff0b8');
    const far = { width, ink: mix(ink, glow, 0.35), mist: glow, seed, foot: 146, height: 62, spread: 130 };
    // The valley is given as a share of the width, not in points: at a width of 656 it would be
    // 492 / 656 = 0.75. That keeps the gap in the range below the moon.
    mountains(brush, { ...far, valley: FOCUS / width });
    water(brush, 138, 210, [mix(glow, ink, 0.35), ink], '#fff3cf', FOCUS, seed, width);
    birds(brush, 330, 40, 0.6, fade('#ffffff', 0.85));
    // A ship, painted hull, mast, then sails, so that the sails cover part of the mast.
    at(brush, 610, 164, 0.72, () => {
      shape(brush, 'M-62 -8 Q0 14 66 -14 Q54 18 0 20 Q-48 18 -62 -8 Z', '#7a4424', '#2a140a', 3);
      shape(brush, 'M-6 0 V-92', null, '#3a2010', 5);
      shape(brush, 'M-2 -90 Q52 -70 44 -12 H-2 Z', '#f4e4c0', '#5a3a1c', 3);
      shape(brush, 'M-10 -84 Q-44 -58 -40 -12 H-10 Z', '#e8503a', '#5a1410', 3);
    });
  },

  blossom(brush, { width, ink, glow, seed }) {
    moon(brush, FOCUS, 78, 58, '#fff6e4');
    mountains(brush, {
      width,
      ink: mix(ink, glow, 0.4),
      mist: glow,
      seed,
      foot: 196,
      height: 90,
      spread: 180,
    });
    pavilion(brush, 372, 176, 0.8, mix(ink, '#000000', 0.2), '#ffe2a0');
    // Low ground that comes after the pavilion and before the trees, which puts it between the
    // two.
    mountains(brush, {
      width,
      ink,
      mist: glow,
      seed: seed + 4,
      foot: 240,
      height: 62,
      spread: 330,
      rough: 0.1,
    });
    // Adding x to the seed gives each of the three trees its own growth.
    for (const [x, y, size] of [
      [640, 204, 1.5],
      [336, 206, 0.9],
      [24, 214, 1.2],
    ] as const)
      at(brush, x, y, size, () => leafyTree(brush, '#5a3040', '#f5a0bc', seed + x, true));
    const random = randomFrom(seed);
    // Place, size and turn come from one seeded run in this order, so one more call to `random`
    // inside the loop shifts the petals that follow.
    for (let petal = 0; petal < 46; petal++)
      at(brush, random() * width, random() * 200, 0.5 + random() * 0.7, () => {
        brush.rotate(random() * 6);
        shape(brush, 'M0 -6 Q6 -2 0 6 Q-6 -2 0 -6 Z', fade('#ffd0dc', 0.9));
      });
  },

  /** Roofs below fireworks, with lanterns on a string. */
  feast(brush, { width, ink, glow, seed }) {
    // The fireworks come before the range and the roofs, which therefore cover whatever reaches
    // down to them.
    burst(brush, 398, 52, 46, '#ffd76a');
    burst(brush, 590, 44, 40, '#ff9a7a');
    burst(brush, FOCUS, 78, 58, '#fff0b0');
    mountains(brush, {
      width,
      ink: mix(ink, glow, 0.3),
      mist: glow,
      seed,
      foot: 196,
      height: 70,
      spread: 160,
    });
    // The shared hall colours with roofs taken from the ink, so that the roofs follow the tone of
    // the scene.
    const colours = { ...HALLS, tiles: darken(ink, 0.1) };
    for (const [x, half, storeys] of [
      [356, 54, 1],
      [636, 50, 2],
      [40, 50, 1],
    ] as const)
      at(brush, x, 206, 0.95, () => hall(brush, 0, { half, storeys }, colours));
    shape(brush, 'M0 14 Q170 54 340 10 Q510 52 676 8', null, '#3a1410', 2.4);
    for (const [x, y] of [
      [70, 44],
      [270, 42],
      [430, 46],
      [566, 48],
    ] as const)
      lantern(brush, x, y + 12, 0.62);
  },

  /** A tower among stars, above the clouds. */
  heights(brush, { width, ink, glow, seed }) {
    const random = randomFrom(seed);
    // The stars come before the moon and the towers, which hide those behind them.
    for (let star = 0; star < 70; star++)
      shape(brush, circle(random() * width, random() * 130, 0.6 + random() * 1.6), fade('#fff8dc', 0.9));
    moon(brush, FOCUS, 88, 70, '#e8f0ff');
    pagoda(brush, 636, 190, 1.5, mix(ink, '#000000', 0.25), '#ffe2a0', 4);
    pagoda(brush, 356, 196, 0.9, mix(ink, glow, 0.25), '#ffe2a0', 3);
    cloudSea(brush, 172, 236, [lighten(glow, 0.4), ink], gold.light, seed, width);
    birds(brush, 330, 60, 0.5, fade('#ffffff', 0.8));
  },

  grove(brush, { width, ink, glow, seed }) {
    beams(brush, 560, -30, 380, '#fff6cf', { strength: 0.5, count: 20 });
    mist(brush, 130, lighten(glow, 0.4), 0.7, seed, width);
    // The remainder by 4 picks the shade: 330 and 14 leave 2 and take 0.2 for the ink, while 392,
    // 604 and 660 leave nothing and take 0.45.
    for (const x of [330, 392, 604, 660, 14])
      at(brush, x, 212, 1.25, () => bamboo(brush, mix('#5fae6a', ink, x % 4 ? 0.2 : 0.45), seed + x));
    // The ground comes last here, to lie in front of the stalks.
    mountains(brush, { width, ink, mist: glow, seed, foot: 242, height: 50, spread: 360, rough: 0.1 });
  },

  /** A cave full of gold. */
  treasury(brush, { width, ink, seed }) {
    shape(
      brush,
      rounded(0, 0, width, 210, 0),
      outward(brush, FOCUS, 120, 400, '#e09a3a', [0.4, '#7a3f1c'], ink),
    );
    beams(brush, FOCUS, 110, 300, '#ffe9a0', { strength: 0.55, count: 18 });
    const rock = darken(ink, 0.45);
    // The roof of the cave. Its right end follows the width, but the teeth are fixed and start at
    // x 640, so the width has to be larger than that or the outline folds back over itself.
    shape(
      brush,
      `M0 0 H${width} V26 L640 60 L610 22 L560 34 L520 12 L430 20 L392 54 L360 18 L240 30 L0 12 Z`,
      rock,
    );
    const random = randomFrom(seed);
    for (let coin = 0; coin < 420; coin++) {
      const x = 300 + random() * 376;
      // A bell curve heaps the coins around the focus: 46 + 16 = 62 high at x 492, about 33 at 130
      // points to the side, and about 21 at x 300. The 16 keeps a layer of gold out to the ends.
      const height = 46 * Math.exp(-(((x - FOCUS) / 130) ** 2)) + 16;
      const y = 212 - random() * height;
      at(brush, x, y, 1, () => {
        // Halving the height makes the coin look as if it lay flat.
        brush.scale(1, 0.5);
        shape(brush, circle(0, 0, 8), random() < 0.5 ? '#f7cf5a' : '#e0a030', '#7a4a10', 1.4);
      });
    }
  },
} satisfies Record<string, (brush: Brush, setting: Setting) => void>;

/**
 * `satisfies` checks the methods without widening the keys, so this is a union of the names above;
 * annotating the object as a Record would turn it into plain string.
 */
export type Stage = keyof typeof stages;

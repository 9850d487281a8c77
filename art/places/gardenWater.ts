/** The waters of the garden, seen from the end of the pier where the player fishes; and the rods on their cards. */
import { ArtConst } from '#data/const/ArtConst';
import { darken, lighten } from '../draw/colour.ts';
import {
  birds,
  curledCloud,
  HEIGHT,
  mist,
  moon,
  mountains,
  pavilion,
  scene,
  sky,
  vignette,
  WIDTH,
  water,
} from '../draw/landscape.ts';
import { apart, circle, downward, glowing, shape } from '../draw/paint.ts';
import { randomFrom } from '../draw/random.ts';
import type { Brush, Picture, Pictures } from '../Picture.ts';
import { blossom } from './scenery/landmarks.ts';

/** Where the far shore ends. */
const SHORE = 800;

function lotus(brush: Brush): void {
  const random = randomFrom(21);
  for (let plant = 0; plant < 16; plant++) {
    // One number for distance sets both place and size: 0 lies at the far shore at half size, 1
    // lies 560 lower at 1.7 times.
    const near = random();
    // Only the outer 28 percent on either side, so that the water in the middle stays open.
    const side = random() < 0.5 ? random() * 0.28 : 1 - random() * 0.28;
    const [x, y, size] = [side * WIDTH, SHORE + 60 + near * 560, 0.5 + near * 1.2];
    apart(brush, () => {
      brush.translate(x, y);
      brush.scale(size, size * 0.4);
      shape(brush, circle(0, 0, 38), '#5f9e72', '#2f5f4c', 2.4);
      shape(brush, 'M0 0 L38 -8 L38 10 Z', '#4f97a0');
      if (random() < 0.55) {
        // Undoes the flattening, since 0.4 times 2.5 is 1: the leaf lies on the water but the
        // blossom stands upright.
        brush.scale(1, 2.5);
        // The upright petal is last and lies in front.
        for (const turn of [-58, 58, -30, 30, 0])
          apart(brush, () => {
            brush.rotate((turn * Math.PI) / 180);
            shape(
              brush,
              'M0 2 Q-9 -12 0 -28 Q9 -12 0 2 Z',
              downward(brush, -28, 2, '#f59ab8', '#fff4f6'),
              '#b4486a',
              1.2,
            );
          });
      }
    });
  }
}

function pier(brush: Brush): void {
  const wood = '#9a6c42';
  // Planks run from far to near, and each covers the lower edge of the one before.
  for (let plank = 0; plank < 9; plank++) {
    const near = plank / 8;
    // The power widens the steps towards the viewer: the first is about 17, the last about 40. All
    // stay below the plank's height of 46, so no water shows between them.
    const top = 1400 + near ** 1.3 * 250;
    // From 250 at the far end to 410 at the near one, which makes the pier widen towards the
    // viewer.
    const half = 250 + near * 160;
    const tone = plank % 2 ? wood : lighten(wood, 0.09);
    shape(
      brush,
      `M${WIDTH / 2 - half} ${top} H${WIDTH / 2 + half} L${WIDTH / 2 + half + 22} ${top + 46} H${WIDTH / 2 - half - 22} Z`,
      downward(brush, top, top + 46, lighten(tone, 0.1), darken(tone, 0.2)),
      '#3a2210',
      2.4,
    );
  }
  // Mooring posts at fixed places, while the planks are centred on `WIDTH`. A change of the far
  // plank's width or place must be carried over here.
  for (const x of [120, 630])
    shape(
      brush,
      `M${x - 15} 1420 V1340 Q${x} 1328 ${x + 15} 1340 V1420 Z`,
      downward(brush, 1340, 1420, '#c08a58', '#6a4424'),
      '#3a2210',
      2.6,
    );
}

/**
 * Painted strictly from back to front, since each layer covers the ones before it.
 */
const waters = scene(brush => {
  sky(brush, WIDTH, HEIGHT, '#5fa6b8', '#a8d4cc', '#f4e6c0', '#f4e6c0');
  moon(brush, 540, 520, 84, '#fff6d8');
  curledCloud(brush, 150, 380, 150, '#ffffff99', '#ffffffcc');
  curledCloud(brush, 640, 330, 110, '#ffffff77', '#ffffffaa');
  mountains(brush, {
    seed: 31,
    foot: SHORE,
    height: 330,
    spread: 200,
    ink: '#7fb0a4',
    mist: '#e4ecd0',
    valley: 0.5,
  });
  // The nearer range: lower, darker and with its foot 10 below the shore, where the water then
  // goes over it.
  mountains(brush, {
    seed: 47,
    foot: SHORE + 10,
    height: 190,
    spread: 150,
    ink: '#4f8f7c',
    mist: '#d4e4c4',
    valley: 0.45,
  });
  pavilion(brush, 168, SHORE - 20, 1.3, '#2f5f54', '#ffe0a0');
  birds(brush, 330, 520, 0.9, '#3f6f68');
  // Haze over the feet of the mountains, before the water so that it stays behind the shore line.
  mist(brush, SHORE - 10, '#fff8e0', 0.6, 4);
  water(brush, SHORE, HEIGHT, ['#9fd0c8', '#1f6078'], '#fffbe0', 520, 9);
  lotus(brush);
  blossom(brush, 40, SHORE + 40, 1.05, '#5a3a2c', '#f4a8c0');
  pier(brush);
  // Last, so that the darker border lies over the pier and plants too.
  vignette(brush, WIDTH, HEIGHT, '#0c2a30', 0.55, 0.35);
});

/**
 * The number becomes part of the picture's name, so it has to match the one by which a rod is
 * asked for.
 */
const RODS: Readonly<Record<number, readonly [wood: string, wrap: string]>> = {
  1: ['#8fae5a', '#b8925a'],
  40371: ['#8a5a9a', '#4a3a6a'],
  40372: ['#b0703a', '#c9483a'],
  40373: ['#f1e6cf', '#d8a030'],
};

/**
 * The whole rod is drawn inside the glow, in a light tint of its own wood.
 */
const rod = ([wood, wrap]: readonly [string, string]): Picture => ({
  width: 240,
  height: 120,
  draw: brush =>
    glowing(brush, lighten(wood, 0.5), 8, () => {
      // The same curve twice: 9 wide in dark, then 6 wide in the wood's colour, which leaves an
      // outline of 1.5 on each side.
      shape(brush, 'M22 104 Q120 74 222 14', null, darken(wood, 0.6), 9);
      shape(brush, 'M22 104 Q120 74 222 14', null, wood, 6);
      shape(brush, 'M18 106 Q40 100 66 90', null, wrap, 13);
      // The line starts at the rod's tip and ends at 84, inside the top of the float drawn next.
      shape(brush, 'M222 14 Q232 50 214 84', null, '#fffdf0', 1.8);
      shape(brush, circle(214, 88, 6), '#e0503c', '#4a100a', 1.4);
      shape(brush, circle(82, 92, 11), downward(brush, 80, 104, '#fff0b0', '#b8822c'), '#4a2c10', 2);
    }),
});

export const pictures: Pictures = {
  bg_garden_water_png: waters,
  ...Object.fromEntries(
    Object.entries(RODS).map(([id, colours]) => [
      `${ArtConst.GARDEN_ROD}${id}${ArtConst.IMAGE}`,
      rod(colours),
    ]),
  ),
};

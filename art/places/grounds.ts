/** Where battles are fought, and the road that the heroes walk meanwhile: far country above, open ground below. */
import { fade } from '../draw/colour.ts';
import {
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
} from '../draw/landscape.ts';
import type { Brush, Picture, Pictures } from '../Picture.ts';
import { meadow } from './scenery/ground.ts';
import {
  bamboo,
  blossom,
  bones,
  columns,
  flag,
  gate,
  ice,
  island,
  moonGate,
  volcano,
  vortex,
} from './scenery/landmarks.ts';

/**
 * All that tells one place from another. `field` paints each of them by the same steps.
 */
interface Field {
  /**
   * Colours in the order in which `sky` takes them.
   */
  sky: string[];
  far: string;
  near: string;
  mist: string;
  ground: [string, string];
  blade: string;
  light: string;
  /**
   * Start of all random shapes of the place. `field` adds small numbers to it, so that its layers
   * do not repeat each other.
   */
  seed: number;
  /** Sun or moon; `y` is a share of the way down to the ground. */
  orb: { x: number; y: number; radius: number } | null;
  /** By what one knows the place; `horizon` is where the ground begins. */
  landmark(brush: Brush, horizon: number): void;
}

/** The ground begins at `horizon`. */
const field = (look: Field, horizon: number): Picture =>
  scene(brush => {
    // `mist` is renamed because the function of that name is needed below.
    const { far, near, mist: haze, light, seed, orb } = look;
    // The sky is given twice the height of the horizon, so half of its span lies above the ground
    // and the rest goes behind it. For the road that is 1720, for an arena 1140.
    sky(brush, WIDTH, 2 * horizon, ...look.sky);
    // A share of the horizon, so the orb keeps its place in the sky: 0.46 puts it at 395.6 on the
    // road and at 262.2 in an arena. Places with null have none.
    if (orb) moon(brush, orb.x, horizon * orb.y, orb.radius, light);
    curledCloud(brush, 150, horizon * 0.47, 130, fade(haze, 0.3), fade(light, 0.5));
    // The far range stands 30 above the horizon, and the haze that follows parts it from the near
    // one.
    mountains(brush, {
      seed,
      foot: horizon - 30,
      height: 360,
      spread: 180,
      ink: far,
      mist: haze,
      valley: 0.6,
    });
    mist(brush, horizon - 100, haze, 0.55, seed + 5);
    // The near range reaches 40 below the horizon, so no gap opens where the meadow begins.
    mountains(brush, {
      seed: seed + 9,
      foot: horizon + 40,
      height: 220,
      spread: 150,
      ink: near,
      mist: haze,
      valley: 0.55,
    });
    // The landmark goes in front of both ranges but before the last haze and the meadow, which are
    // painted over its foot and settle it in the land.
    look.landmark(brush, horizon);
    mist(brush, horizon - 10, haze, 0.5, seed + 6);
    meadow(brush, horizon, look.ground, look.blade, seed);
    // Last, so that it darkens the border of the finished picture.
    vignette(brush, WIDTH, HEIGHT, '#071214', 0.7, 0.6);
  });

/** Heroes on their way look far into the country; those who fight need room. */
const ROAD = 860;
/**
 * 290 higher than on the road, which gives that much more ground.
 */
const ARENA = 570;

/** By the kind of the player's figure and the variant of the place. */
const fields: Record<string, Field> = {
  '1_1': {
    sky: ['#16302f', '#3f6b62', '#d9c58f', '#8fa07a'],
    far: '#5c8677',
    near: '#2c554d',
    mist: '#cfcf9c',
    ground: ['#6f8d62', '#1d3a33'],
    blade: '#a9bd74',
    light: '#f4d58a',
    seed: 301,
    orb: { x: 560, y: 0.46, radius: 70 },
    // `y` is the horizon, and landmarks stand at fixed distances from it, not at shares. The
    // pavilion is 66 above it in both pictures, at 794 on the road and 504 in an arena.
    landmark: (brush, y) => {
      pavilion(brush, 560, y - 66, 1.5, '#1f4640', '#ffe0a0');
      bamboo(brush, 40, y + 130, 1.1, 1, '#5f9a5a', 31);
      bamboo(brush, 730, y + 70, 0.8, -1, '#4f8a54', 33);
    },
  },
  '1_2': {
    sky: ['#2a1a24', '#7a3a34', '#e0905a', '#b8744e'],
    far: '#9a6258',
    near: '#5c3436',
    mist: '#eeb98a',
    ground: ['#a0704a', '#38221f'],
    blade: '#e0b070',
    light: '#ffd9a0',
    seed: 331,
    orb: null,
    // The two flags differ in size and in how far they stand below the horizon, so the larger one
    // looks nearer.
    landmark: (brush, y) => {
      volcano(brush, 400, y + 10, 1.15, '#4a2428', '#ff7a34');
      flag(brush, 90, y + 96, 0.9, '#a8322a');
      flag(brush, 690, y + 60, 0.7, '#a8322a', -1);
    },
  },
  '2_1': {
    sky: ['#12203c', '#3a5f8c', '#b4d0dc', '#a8bcc8'],
    far: '#7897b0',
    near: '#3f5f7c',
    mist: '#e4f0f4',
    ground: ['#c4d6e0', '#46607a'],
    blade: '#f2fafc',
    light: '#f4f8ff',
    seed: 367,
    orb: { x: 150, y: 0.4, radius: 58 },
    // The small ice stands lower than the large one, so it reads as a piece in front of it.
    landmark: (brush, y) => {
      ice(brush, 470, y + 30, 1.1, '#8fc4e0');
      ice(brush, 30, y + 60, 0.55, '#8fc4e0');
    },
  },
  '2_2': {
    sky: ['#150f26', '#3c2a5c', '#8a4a80', '#5c3a64'],
    far: '#5c4480',
    near: '#33254f',
    mist: '#b884b0',
    ground: ['#5f4a74', '#1c1530'],
    blade: '#b88ad0',
    light: '#f4c4dc',
    seed: 389,
    orb: null,
    landmark: (brush, y) => {
      moonGate(brush, 390, y + 34, 1.25, '#4a3a66', '#f4c4dc');
      blossom(brush, 70, y + 90, 1.15, '#2a1c3a', '#d08ac0', 37);
    },
  },
};

/** Grounds of battles that are fought in one place only. */
const places: Record<string, Field> = {
  heaven: {
    sky: ['#2a5a80', '#7fb4cc', '#fff0cc', '#e8e4c4'],
    far: '#a4c4c8',
    near: '#6f9cac',
    mist: '#fffaec',
    ground: ['#dcd8b4', '#7f9c94'],
    blade: '#fffbe0',
    light: '#fff4c4',
    seed: 419,
    orb: { x: 375, y: 0.62, radius: 130 },
    // The islands float. This place is painted only with the arena's horizon of 570, which puts
    // them at 320 and 380.
    landmark: (brush, y) => {
      gate(brush, 375, y + 20, 1.35, '#5a7f92', '#ffe9a8');
      island(brush, 90, y - 250, 0.7, '#7fa4b0', '#ffffff');
      island(brush, 670, y - 190, 0.55, '#7fa4b0', '#ffffff');
    },
  },
  palace: {
    sky: ['#0e0a12', '#3a1420', '#8a2a2a', '#4a1a20'],
    far: '#5a2a34',
    near: '#30141c',
    mist: '#b85a48',
    ground: ['#5a3434', '#180c10'],
    blade: '#c86a4a',
    light: '#ff9a70',
    seed: 433,
    orb: null,
    landmark: (brush, y) => columns(brush, y + 60, 600, '#8a2420', '#f0b93a'),
  },
  beast: {
    sky: ['#0c1c14', '#24503a', '#9aa85a', '#6a7a44'],
    far: '#4f7a54',
    near: '#234a34',
    mist: '#c4c87a',
    ground: ['#5a7a3c', '#142c1c'],
    blade: '#b4d05a',
    light: '#f0e88a',
    seed: 449,
    orb: { x: 600, y: 0.36, radius: 62 },
    landmark: (brush, y) => {
      bones(brush, 360, y + 30, 1.15, '#e0dcb0', '#7a9a4a');
      bamboo(brush, 20, y + 130, 1, 1, '#3f7a44', 43);
    },
  },
  chaos: {
    sky: ['#0a1020', '#1c3a5c', '#5a8a9a', '#3a5a6a'],
    far: '#3f6a80',
    near: '#1f3a50',
    mist: '#8ac0c4',
    ground: ['#44707a', '#0e1c2a'],
    blade: '#7fd8d0',
    light: '#b4f0f0',
    seed: 463,
    orb: null,
    // Hangs in the sky at 310, given the arena's horizon.
    landmark: (brush, y) => vortex(brush, 375, y - 260, 1.1, '#2a4a60', '#8af0f0'),
  },
};

/** The world maps look like places that one knows from elsewhere, by another light. */
const arenas: Record<string, Field> = {
  ...places,
  map_1001: {
    ...(places.heaven as Field),
    sky: ['#1f4a86', '#7ab0d8', '#ffe8c0', '#e4dcc0'],
    seed: 479,
    landmark: (brush, y) => {
      blossom(brush, 80, y + 80, 1.1, '#6a5248', '#f6c4d0', 41);
      pavilion(brush, 540, y - 20, 2, '#5a8090', '#fff0b8');
      island(brush, 380, y - 260, 0.6, '#7fa4b0', '#ffffff');
    },
  },
  map_1002: {
    ...(places.beast as Field),
    seed: 487,
    orb: { x: 150, y: 0.42, radius: 56 },
    landmark: (brush, y) => {
      moonGate(brush, 430, y + 30, 1.1, '#4f6a58', '#d8ffb0');
      bamboo(brush, 30, y + 130, 1, 1, '#5f9a4a', 45);
    },
  },
  map_1003: {
    ...(places.palace as Field),
    seed: 491,
    landmark: (brush, y) => {
      volcano(brush, 430, y + 10, 1.05, '#2f141c', '#ff7a34');
      bones(brush, 90, y + 60, 0.7, '#c8b49a', '#7a3a34');
    },
  },
};

/**
 * The places in `fields` are painted twice, with the road's horizon and with the arena's; those in
 * `arenas` get the arena's only. In the second list `arenas` is spread last, so a name found in
 * both would take its look from there.
 */
export const pictures: Pictures = {
  ...Object.fromEntries(
    Object.entries(fields).map(([place, look]) => [`bg_battle_${place}_png`, field(look, ROAD)]),
  ),
  ...Object.fromEntries(
    Object.entries({ ...fields, ...arenas }).map(([place, look]) => [
      `bg_arena_${place}_png`,
      field(look, ARENA),
    ]),
  ),
};

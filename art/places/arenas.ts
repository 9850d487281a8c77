/** The arenas: their places in the hub, the country around each, and what players stand on there. */
import { banner, type Place } from '../draw/banner.ts';
import { darken, fade, lighten, mix } from '../draw/colour.ts';
import {
  birds,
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
import { apart, circle, downward, outward, rounded, shadowed, shape } from '../draw/paint.ts';
import type { Brush, Picture, Pictures } from '../Picture.ts';
import { flag, gate, island } from './scenery/landmarks.ts';

/** In the order of the hub's tabs. */
const places: readonly Place[] = [
  { colours: ['#2f5a52', '#e8d29a', '#1f4238'], sign: 'crossed-swords', sparks: '#ffe9a0' },
  { colours: ['#2a4a86', '#c8e0f4', '#20365e'], sign: 'winged-sword', sparks: '#e4f4ff' },
  { colours: ['#7a3a1c', '#ffc87a', '#4e2218'], sign: 'trophy', sparks: '#ffe0a0' },
  { colours: ['#5a2444', '#f0a890', '#38182e'], sign: 'rally-the-troops', sparks: '#ffd0b0' },
];

/**
 * What sets one country apart. The seed picks the side of the moon as well as the shape of hills
 * and mist, and landmark paints straight onto the scene between the hills and the nearest mist.
 */
interface Country {
  sky: readonly string[];
  ink: string;
  haze: string;
  clouds: readonly [string, string];
  light: string;
  seed: number;
  landmark: (brush: Brush) => void;
}

/** Peaks above a sea of clouds. */
const country = ({ clouds, haze, ink, landmark, light, seed, sky: colours }: Country): Picture =>
  scene(brush => {
    sky(brush, WIDTH, HEIGHT, ...colours);
    // An odd seed puts the moon on the right, an even one on the left: 811 and 833 give 560, 822
    // and 844 give 180.
    moon(brush, seed % 2 ? 560 : 180, 430, 78, light);
    // The clouds grow as they come lower: sizes 90, 110 and 130 at heights 520, 610 and 700.
    for (const [i, x] of [130, 470, 690].entries())
      curledCloud(brush, x, 520 + 90 * i, 90 + 20 * i, fade(haze, 0.35), fade(light, 0.5));
    const range = { mist: haze, valley: 0.5 };
    // The far range comes first and is half mixed with haze, so it looks paler than the near one,
    // whose foot is 190 lower. The parts take seed, +1, +2, +3 and +7; countries are 11 apart, so
    // no two share a number.
    mountains(brush, { ...range, seed, foot: 960, height: 460, spread: 200, ink: mix(ink, haze, 0.5) });
    mist(brush, 860, haze, 0.5, seed + 1);
    mountains(brush, { ...range, seed: seed + 7, foot: 1150, height: 330, spread: 170, ink });
    // After both ranges, so that it stands before them, but ahead of mist and cloud sea, which are
    // painted over its foot. A landmark moved further down sinks into the clouds.
    landmark(brush);
    mist(brush, 1060, haze, 0.6, seed + 2);
    cloudSea(brush, 1080, HEIGHT, clouds, light, seed + 3);
    vignette(brush, WIDTH, HEIGHT, '#071214', 0.6, 0.5);
  });

/**
 * The key becomes part of the picture's name: ladder gives bg_contest_ladder_png.
 */
const countries: Readonly<Record<string, Country>> = {
  ladder: {
    sky: ['#14322f', '#3c6d60', '#c9bd84', '#8ea27c'],
    ink: '#2f5f52',
    haze: '#d2d3a2',
    clouds: ['#8fae98', '#24483f'],
    light: '#f6dc98',
    seed: 811,
    landmark(brush) {
      pagoda(brush, 640, 1010, 1.5, '#1f463e', '#ffdf94', 5);
      // The last number is the side to which the flag turns, so the two at the edges mirror each
      // other.
      for (const [x, y, side] of [
        [60, 1080, 1],
        [700, 1110, -1],
      ] as const)
        flag(brush, x, y, 0.8, '#a8322a', side);
      birds(brush, 330, 470, 1, '#14322f');
    },
  },
  heaven: {
    sky: ['#16284e', '#3f6aa4', '#b8d4e8', '#a0b8d0'],
    ink: '#46689a',
    haze: '#e6f0f8',
    clouds: ['#c4d8ec', '#3c5a86'],
    light: '#fff6d4',
    seed: 822,
    landmark(brush) {
      island(brush, 120, 760, 0.8, '#6f8fb8', '#ffffff');
      island(brush, 640, 640, 0.6, '#6f8fb8', '#ffffff');
      gate(brush, 375, 1030, 1.1, '#3a5684', '#ffe9a8');
    },
  },
  servers: {
    sky: ['#2a1420', '#6e2c2a', '#e09a58', '#b87a4c'],
    ink: '#6a3430',
    haze: '#f2c48e',
    clouds: ['#cf9468', '#4a2222'],
    light: '#ffe0a0',
    seed: 833,
    landmark(brush) {
      for (const [x, size] of [
        [110, 1.4],
        [640, 1.4],
      ] as const)
        pagoda(brush, x, 1040, size, '#4a2220', '#ffd488', 4);
    },
  },
  war: {
    sky: ['#160f22', '#452448', '#a85a5a', '#6a3a4a'],
    ink: '#3c2440',
    haze: '#d49a8c',
    clouds: ['#8a5a68', '#241428'],
    light: '#ffc8a0',
    seed: 844,
    landmark(brush) {
      for (const [x, colour, size] of [
        [110, '#b8322a', 1.05],
        [360, '#2f6fb0', 1.25],
        [600, '#3a8a54', 1.05],
      ] as const)
        flag(brush, x, 1110, size, colour);
    },
  },
};

/** A floating stage for one player, with a plate for the name. */
const stage = (stone: string, edge: string, plate: readonly [string, string]): Picture => ({
  width: 300,
  height: 150,
  draw(brush) {
    // Painted from back to front: the stone body, then the round floor over its upper edge, then
    // the plate over its front.
    shadowed(brush, '#00000088', 8, 6, () =>
      shape(
        brush,
        'M30 46 Q60 118 104 122 Q150 146 196 122 Q240 118 270 46 Z',
        downward(brush, 40, 130, stone, darken(stone, 0.6)),
        '#15120f',
        3,
      ),
    );
    // Circles squeezed to 0.28 of their height give the floor seen at a slant: radius 126 becomes
    // 126 wide and about 35 high to either side of the middle. The plate below counts in plain
    // picture coordinates, so the squeeze has to end here.
    apart(brush, () => {
      brush.translate(150, 44);
      brush.scale(1, 0.28);
      shape(brush, circle(0, 0, 126), outward(brush, 0, 0, 126, lighten(stone, 0.45), stone), '#15120f', 4);
      shape(brush, circle(0, 0, 112), null, edge, 5);
      shape(brush, circle(0, 0, 62), null, fade(edge, 0.6), 4);
    });
    shadowed(brush, '#00000099', 5, 3, () =>
      shape(brush, rounded(20, 94, 260, 46, 12), downward(brush, 94, 140, ...plate), '#2a1a0e', 3),
    );
    shape(brush, rounded(25, 99, 250, 36, 9), null, edge, 2);
  },
});

/**
 * Banners are numbered from 1 by their place in the list, and that place also gives the number 21
 * to 24 for the painter. Another order in the list therefore changes both names and looks.
 */
export const pictures: Pictures = {
  ...Object.fromEntries(places.map((place, i) => [`arena_${i + 1}_png`, banner(place, 21 + i, 246)])),
  ...Object.fromEntries(
    Object.entries(countries).map(([name, look]) => [`bg_contest_${name}_png`, country(look)]),
  ),
  arena_stage_png: stage('#5f7f74', '#e8c878', ['#fff4d8', '#e6cf9c']),
  arena_stage_own_png: stage('#b07a34', '#fff0b4', ['#e9ffd8', '#b6dca0']),
};

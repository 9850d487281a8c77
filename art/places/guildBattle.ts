/** The six fields on which guilds fight each other, from the beach to the terrace above the clouds. */
import { banner, type Place } from '../draw/banner.ts';
import { darken, lighten } from '../draw/colour.ts';
import { emblem } from '../draw/emblem.ts';
import { type HallColours, hall, island, lantern, terrace } from '../draw/halls.ts';
import {
  beams,
  birds,
  cloudSea,
  curledCloud,
  HEIGHT,
  mist,
  mountains,
  pavilion,
  pine,
  scene,
  sky,
  vignette,
  WIDTH,
} from '../draw/landscape.ts';
import { apart, circle, downward, glowing, outward, shape } from '../draw/paint.ts';
import type { Brush, Picture, Pictures } from '../Picture.ts';
import { cave } from '../pictures/base/buildings.ts';

/** Thunder over a red horizon. */
const ground = scene(brush => {
  sky(brush, WIDTH, HEIGHT, '#1d2438', '#3a3a56', '#7a4a52', '#d08a5a', '#b8683f');
  beams(brush, 375, 560, 900, '#ffd9a0', { strength: 0.14 });
  curledCloud(brush, 120, 330, 170, '#3a4058aa', '#8a86a088');
  curledCloud(brush, 640, 420, 190, '#3a405899', '#8a86a077');
  // Spread into both ranges below, which add their own seed, foot, size and ink.
  const range = { mist: '#d89a6a', valley: 0.5 };
  mountains(brush, { ...range, seed: 511, foot: 860, height: 380, spread: 170, ink: '#6a5468' });
  birds(brush, 360, 450, 0.9, '#2a2436');
  mist(brush, 800, '#ffcf9a', 0.5, 21);
  mountains(brush, { ...range, seed: 533, foot: 1180, height: 330, spread: 210, ink: '#463c54' });
  cloudSea(brush, 1060, HEIGHT, ['#a8705a', '#4a3a50'], '#f0c09a', 41);
  vignette(brush, WIDTH, HEIGHT, '#10121e', 0.55, 0.4);
});

/**
 * Used for the hall on the terrace of the last field.
 */
const HALLS: HallColours = {
  tiles: '#7a2f2a',
  metal: '#f0c860',
  pillars: '#b8382c',
  walls: '#e6cfa0',
  light: '#ffe29a',
};

/**
 * One entry gives two pictures: field makes the island from grass, rock and draw, and the export
 * makes a banner from place.
 */
interface Field {
  grass: string;
  rock: string;
  /** What stands there, with the middle of its foot on 0. */
  draw: (brush: Brush) => void;
  /**
   * Goes to banner and has no effect on the island itself.
   */
  place: Place;
}

/**
 * Needs the origin at the middle of the foot, as field sets it. The rock spans -88 to 92 and rises
 * to -104.
 */
function peak(brush: Brush): void {
  const [rock, snow] = ['#6f7788', '#f4f8ff'];
  shape(
    brush,
    'M-88 6 L-58 -38 L-44 -30 L-8 -104 L10 -80 L26 -92 L56 -34 L66 -42 L92 6 Z',
    downward(brush, -104, 6, lighten(rock, 0.3), rock, darken(rock, 0.35)),
    darken(rock, 0.65),
    2,
  );
  // The snow shares the rock's summit points, and its outer corners lie on the rock's slopes: at x
  // = -24 the slope from -44, -30 to -8, -104 is at about -71. If the rock's outline changes,
  // these points must follow, or the snow hangs over the edge.
  shape(
    brush,
    'M-24 -71 L-8 -104 L10 -80 L26 -92 L40 -65 L30 -70 L20 -58 L8 -68 L-4 -54 L-12 -68 Z',
    snow,
    '#8a94a8',
    1.4,
  );
}

/**
 * The order gives the numbers: the first entry becomes guild_field_1_png and guild_war_1_png.
 * Moving an entry renames both of its pictures and changes their seeds.
 */
const FIELDS: readonly Field[] = [
  {
    grass: '#e4c88a',
    rock: '#8f7a62',
    draw(brush) {
      shape(brush, 'M-96 8 Q-40 -8 0 8 T96 6 Q40 26 -20 22 Q-70 20 -96 8 Z', '#5aa0b0', '#2f6a7a', 1.6);
      pavilion(brush, 10, 4, 0.95, '#7a3a2a', '#ffe0a0');
    },
    place: { colours: ['#7a4a6a', '#ffc48a', '#5a3a3a'], sign: 'sunrise', sparks: '#ffe8b8' },
  },
  {
    grass: '#6f9a68',
    rock: '#77706a',
    draw(brush) {
      pine(brush, -54, 6, 0.5, '#2a3f34', '#4f8a66', 3);
      pine(brush, 50, 4, 0.46, '#2a3f34', '#4f8a66', 5);
      // The largest pine has the lowest foot, at 12, and is painted last, so it stands in front of
      // the other two.
      pine(brush, -4, 12, 0.66, '#243a30', '#5a9a70', 7);
    },
    place: { colours: ['#2f5a5a', '#cfe0c0', '#24443a'], sign: 'pine-tree', sparks: '#e8fff0' },
  },
  {
    grass: '#7a4a40',
    rock: '#4f4044',
    draw: brush => cave(brush, '#5a4a50', '#ff7a3a'),
    place: { colours: ['#5a1f2a', '#ff9a5a', '#3a1a1e'], sign: 'fire-zone', sparks: '#ffc890' },
  },
  {
    grass: '#c8dcea',
    rock: '#7f8ca0',
    draw(brush) {
      emblem(brush, 'crystal-growth', '#a8d8f4', -44, -22, 70);
      emblem(brush, 'crystal-growth', '#c8e8ff', 50, -18, 60);
      glowing(brush, '#bfe4ff', 14, () => emblem(brush, 'polar-star', '#f4faff', 2, -70, 70));
    },
    place: { colours: ['#1f3058', '#b8d0f0', '#22304f'], sign: 'polar-star', sparks: '#f0f8ff' },
  },
  {
    grass: '#9aa2a8',
    rock: '#5f6470',
    draw: peak,
    place: { colours: ['#3a4a68', '#d8dce8', '#2f3648'], sign: 'mountaintop', sparks: '#ffffff' },
  },
  {
    grass: '#b8a070',
    rock: '#7a6a5a',
    draw(brush) {
      terrace(brush, 4, 84, 14);
      apart(brush, () => {
        // Lifts the hall by 9 onto the terrace. The shift belongs to the hall alone; the lanterns
        // after it are placed from the island's own origin.
        brush.translate(0, -9);
        hall(brush, 0, { half: 44, storeys: 2, wall: 26, roofHeight: 28 }, HALLS);
      });
      lantern(brush, -72, -30);
      lantern(brush, 72, -30);
    },
    place: { colours: ['#6a4a1f', '#ffe0a0', '#4a3420'], sign: 'crossed-swords', sparks: '#fff0c0' },
  },
];

/**
 * Shared by the fields and the cover, so that the cover fits when it is laid over a field.
 */
const SIZE = { width: 240, height: 208 };

/**
 * Seeds go up in steps of 3, from 70 for the first field to 85 for the sixth.
 */
const field = ({ draw, grass, rock }: Field, seed: number): Picture => ({
  ...SIZE,
  draw(brush) {
    // Puts 0, 0 at the point 120, 134, on which the island and everything in FIELDS rely.
    brush.translate(SIZE.width / 2, 134);
    island(brush, 112, 54, grass, rock, 70 + 3 * seed);
    draw(brush);
  },
});

/** Darkens a field that is still closed. */
const cover: Picture = {
  ...SIZE,
  draw(brush) {
    apart(brush, () => {
      brush.translate(120, 108);
      // Stretches the circle of radius 102 to about 117 on either side, so the shade nearly fills
      // the width of 240, from about 3 to 237.
      brush.scale(1.15, 1);
      // The shade stays dark up to 0.65 of the radius and fades to nothing at the rim. The circle
      // ends where the gradient does, so no hard edge shows.
      shape(
        brush,
        circle(0, 0, 102),
        outward(brush, 0, 0, 102, '#161626dd', [0.65, '#161626aa'], '#16162600'),
      );
    });
    // Outside the stretched part, so the padlock keeps its proportions and is placed in plain
    // picture coordinates.
    emblem(brush, 'padlock', '#f0c860', 120, 100, 62);
  },
};

/** Hangs over a field on which the player may fight. */
const fights: Picture = {
  width: 64,
  height: 64,
  draw: brush => glowing(brush, '#ff8a5a', 8, () => emblem(brush, 'crossed-swords', '#ffd890', 32, 31, 46)),
};

/**
 * The index i is used three ways: plus 1 for both names, as it is for the island's seed, and plus
 * 31 for the banner's seed. Field and banner with the same number therefore belong together.
 */
export const pictures: Pictures = {
  bg_guild_battle_png: ground,
  guild_field_closed_png: cover,
  guild_field_fight_png: fights,
  ...Object.fromEntries(FIELDS.map((look, i) => [`guild_field_${i + 1}_png`, field(look, i)])),
  ...Object.fromEntries(FIELDS.map(({ place }, i) => [`guild_war_${i + 1}_png`, banner(place, 31 + i)])),
};

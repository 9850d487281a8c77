/** The guild's grounds with all that members come for, and the flags of guilds. */
import { darken, lighten } from '../draw/colour.ts';
import { emblem } from '../draw/emblem.ts';
import type { GlyphName } from '../draw/glyph.ts';
import { type HallColours, hall, island, lantern, terrace, tree } from '../draw/halls.ts';
import {
  birds,
  cloudSea,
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
import { circle, downward, glowing, outward, shadowed, shape } from '../draw/paint.ts';
import type { Brush, Picture, Pictures } from '../Picture.ts';
import { cave } from '../pictures/base/buildings.ts';

/**
 * Paints the guild's evening background and small pictures for its places, gifts and flags, and
 * collects them in one table by file name. The place drawings assume an origin at the middle of a
 * building's foot, which place sets before it calls them, so they can't be used as pictures on
 * their own. Gifts and flags are drawn in plain picture coordinates from a colour and a sign.
 * Names and island seeds come from the order of the lists, so moving an entry changes both.
 */
const HALLS: HallColours = {
  tiles: '#2c7a8a',
  metal: '#f0c860',
  pillars: '#b8382c',
  walls: '#e6cfa0',
  light: '#ffe29a',
};
const [GRASS, ROCK, LEAVES] = ['#8cb070', '#857a70', '#d98a9a'];

/** Evening above the clouds. */
const grounds = scene(brush => {
  sky(brush, WIDTH, HEIGHT, '#243a5e', '#5a6f96', '#c99a9a', '#f4d2a0', '#e8c498');
  moon(brush, 560, 420, 96, '#ffe6b8');
  curledCloud(brush, 150, 380, 150, '#f4d0b066', '#fff0d0aa');
  curledCloud(brush, 640, 620, 120, '#f4d0b055', '#fff0d099');
  // Both mountain ranges share these fields. The one with foot 900 is painted first and the one
  // with foot 1180 after the mist, so the nearer one overlaps the haze.
  const range = { mist: '#f6dcb4', valley: 0.5 };
  mountains(brush, { ...range, seed: 311, foot: 900, height: 360, spread: 190, ink: '#8d8aa4' });
  birds(brush, 330, 470, 0.9, '#3a4a6a');
  mist(brush, 820, '#fff0d0', 0.6, 12);
  mountains(brush, { ...range, seed: 327, foot: 1180, height: 330, spread: 220, ink: '#5d6a88' });
  cloudSea(brush, 1080, HEIGHT, ['#f8dcc0', '#b9a4b4'], '#fff4e0', 31);
  vignette(brush, WIDTH, HEIGHT, '#141a30', 0.45, 0.4);
});

const SIZE = 250;
/** Where buildings stand. */
const GROUND = 158;

/**
 * The point x, y is the foot of the pole, which rises 92 from there. The cloth hangs to its right,
 * from x + 2 to x + 36, so a flag takes up room on one side only.
 */
function flagPole(brush: Brush, x: number, y: number, colour: string, sign: GlyphName): void {
  shape(brush, `M${x} ${y} V${y - 92}`, null, '#4a2c14', 4.5);
  // The lower edge runs from the corners at y - 44 up to a notch at y - 53, which gives the cloth
  // its two tails.
  const cloth = `M${x + 2} ${y - 90} Q${x + 18} ${y - 98} ${x + 36} ${y - 88} V${y - 44} L${x + 19} ${y - 53} L${x + 2} ${y - 44} Z`;
  shape(
    brush,
    cloth,
    downward(brush, y - 92, y - 44, lighten(colour, 0.2), darken(colour, 0.25)),
    darken(colour, 0.65),
    1.6,
  );
  // The sign stands at x + 19, halfway between the cloth's sides at x + 2 and x + 36.
  emblem(brush, sign, '#ffe6a0', x + 19, y - 71, 24);
}

/** What stands on each island, with the middle of its foot on 0. */
const PLACES: Readonly<Record<string, (brush: Brush) => void>> = {
  /** The hall where the members meet. */
  hall(brush) {
    // This calls the imported hall and not the method around it, since a method's name is no
    // variable inside its own body.
    hall(brush, 0, { half: 66, storeys: 2, wall: 34, roofHeight: 36 }, HALLS);
    lantern(brush, -72, -46, 1.2);
    lantern(brush, 72, -46, 1.2);
  },
  build(brush) {
    hall(brush, 0, { half: 44, storeys: 3, wall: 26, roofHeight: 26 }, HALLS);
    emblem(brush, 'stone-crafting', '#c8b090', -74, -8, 42);
    emblem(brush, 'wood-pile', '#c08a4a', 76, -8, 40);
  },
  battle(brush) {
    // The wide terrace goes first, so that the narrower one is painted over it as an upper step.
    terrace(brush, 2, 90, 14);
    terrace(brush, -11, 68, 12);
    glowing(brush, '#ff8a5a', 14, () => emblem(brush, 'crossed-swords', '#e8c878', 0, -70, 78));
    // Since the cloth reaches 36 to the right of its pole, poles at -84 and 48 give flags that
    // span -84 to -48 and 48 to 84, even on both sides.
    flagPole(brush, -84, 0, '#c0392c', 'wolf-head');
    flagPole(brush, 48, 0, '#2a6ab0', 'eagle-head');
  },
  shop(brush) {
    hall(brush, 0, { half: 56, storeys: 1, wall: 38, roofHeight: 42 }, HALLS);
    // Eight strips of 14 make 112, from -56 to 56, which is just the width of the hall with its
    // half of 56. Another half needs another count or width of strips.
    for (let strip = 0; strip < 8; strip++) {
      const x = -56 + strip * 14;
      // The lower edge is 1 wider on either side than the upper one, so neighbouring strips
      // overlap there and leave no gap.
      const edge = `M${x} -42 H${x + 14} L${x + 15} -27 Q${x + 8} -21 ${x - 1} -27 Z`;
      shape(brush, edge, strip % 2 ? '#fff0d0' : '#3a8a9a', '#123a44', 1);
    }
    emblem(brush, 'swap-bag', '#e0a060', -80, -6, 38);
    emblem(brush, 'coins-pile', '#f0b93a', 80, -4, 38);
  },
  skill(brush) {
    terrace(brush, 2, 76, 12);
    glowing(brush, '#8af0ff', 18, () => emblem(brush, 'open-book', '#f4e6c0', 0, -56, 96));
    emblem(brush, 'triple-yin', '#a8f0ff', 0, -112, 36);
  },
  rebel(brush) {
    cave(brush, '#6a5f66', '#e05a4a');
    emblem(brush, 'horned-skull', '#e8dcc8', 2, -78, 44);
    flagPole(brush, 62, 2, '#5a3a7a', 'evil-minion');
  },
  rank(brush) {
    terrace(brush, 2, 80, 12);
    terrace(brush, -9, 50, 16);
    glowing(brush, '#ffd870', 14, () => emblem(brush, 'trophy-cup', '#f4c84a', 0, -72, 86));
    lantern(brush, -66, -40);
    lantern(brush, 66, -40);
  },
};

/**
 * The index of the place serves as seed, so each island gets a seed of its own, from 50 for the
 * hall to 56 for the rank.
 */
const place = (draw: (brush: Brush) => void, seed: number): Picture => ({
  width: SIZE,
  height: 236,
  draw(brush) {
    // This must come first: island, trees and building all count from the point 125, 158 as their
    // 0, 0.
    brush.translate(SIZE / 2, GROUND);
    island(brush, 116, 62, GRASS, ROCK, 50 + seed);
    tree(brush, -98, 2, 0.8, LEAVES);
    draw(brush);
    // Drawn after the building, this tree stands in front of it, while the one on the left stands
    // behind.
    tree(brush, 100, 8, 0.7, LEAVES);
  },
});

const FLAGS: readonly (readonly [colour: string, sign: GlyphName])[] = [
  ['#b8382c', 'sea-dragon'],
  ['#2a62a8', 'egyptian-bird'],
  ['#2c7a54', 'tiger-head'],
  ['#7a3a98', 'turtle'],
];

const flag = ([colour, sign]: (typeof FLAGS)[number]): Picture => ({
  width: 92,
  height: 112,
  draw(brush) {
    const cloth = 'M12 12 H80 V92 L46 106 L12 92 Z';
    // The cloth is painted twice: here in flat colour for its shadow, then again without one, so
    // that the outline and the gradient cast none.
    shadowed(brush, '#00000077', 5, 3, () => shape(brush, cloth, colour));
    shape(
      brush,
      cloth,
      outward(brush, 46, 40, 70, lighten(colour, 0.3), colour, darken(colour, 0.4)),
      darken(colour, 0.7),
      2,
    );
    shape(brush, 'M18 18 H74 V88 L46 99 L18 88 Z', null, '#f4d58a', 2);
    shape(brush, 'M4 8 H88 V15 H4 Z', downward(brush, 8, 15, '#f4d58a', '#a8742a'), '#4a2c14', 1.4);
    // The knobs sit on the ends of the rod at 4 and 88. With a radius of 4 they reach 0 and 92,
    // the full width of the picture, so larger ones would be cut.
    for (const x of [4, 88]) shape(brush, circle(x, 11.5, 4), '#f4d58a', '#4a2c14', 1.2);
    emblem(brush, sign, '#ffe6a0', 46, 53, 46);
  },
});

/** What members give, from a few coins to a treasure. */
const GIFTS: readonly (readonly [colour: string, sign: GlyphName])[] = [
  ['#3a7a58', 'coins-pile'],
  ['#2a62a8', 'cut-diamond'],
  ['#7a3a9c', 'open-treasure-chest'],
];

const gift = ([colour, sign]: (typeof GIFTS)[number]): Picture => ({
  width: 132,
  height: 132,
  draw(brush) {
    // The radius of 58 leaves 8 pixels free at the left and right for the shadow.
    shadowed(brush, '#00000088', 6, 3, () => shape(brush, circle(66, 65, 58), colour));
    shape(
      brush,
      circle(66, 65, 58),
      outward(brush, 66, 40, 80, lighten(colour, 0.4), colour, darken(colour, 0.5)),
      '#4a2c14',
      2,
    );
    shape(brush, circle(66, 65, 52), null, '#f4d58a', 3);
    emblem(brush, sign, '#ffe08a', 66, 64, 78);
  },
});

/**
 * Places take their key as name, as in guild_hall_png, while gifts and flags count from 1, so
 * 'coins-pile' becomes guild_gift_1_png. New gifts or flags belong at the end of their list, or
 * the later ones change their numbers.
 */
export const pictures: Pictures = {
  bg_guild_grounds_png: grounds,
  ...Object.fromEntries(
    Object.entries(PLACES).map(([name, draw], i) => [`guild_${name}_png`, place(draw, i)]),
  ),
  ...Object.fromEntries(GIFTS.map((look, i) => [`guild_gift_${i + 1}_png`, gift(look)])),
  ...Object.fromEntries(FLAGS.map((look, i) => [`guild_flag_${i + 1}_png`, flag(look)])),
};

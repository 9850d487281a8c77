/** The rogue-like run: five countries of illusion with their cards and maps, the nodes on the way, grades and difficulties. */
import { darken, fade, lighten } from '../draw/colour.ts';
import { emblem } from '../draw/emblem.ts';
import type { GlyphName } from '../draw/glyph.ts';
import { beams, cloudSea, mist, moon, mountains, sky, vignette, WIDTH } from '../draw/landscape.ts';
import { gilt, write } from '../draw/lettering.ts';
import { apart, circle, downward, glowing, outward, rounded, shape, within } from '../draw/paint.ts';
import { randomFrom } from '../draw/random.ts';
import type { Brush, Picture, Pictures } from '../Picture.ts';

const INK = '#14110d';
const MAP_HEIGHT = 1734;

/**
 * The sky colours run from top to bottom. The map uses all of them, the card the first three, so a
 * country needs at least three.
 */
interface Country {
  sky: readonly string[];
  ink: string;
  mist: string;
  light: string;
  sign: GlyphName;
}

/**
 * The place in this list gives the number in the names and the seeds: the first becomes
 * `bg_rogue_1_png` and `rogue_chapter_1_png`. Another order would change which country each name
 * shows.
 */
const countries: readonly Country[] = [
  {
    sky: ['#1c3a38', '#4f8a78', '#c8d8a8', '#5a7a5c', '#22382c'],
    ink: '#3a6a58',
    mist: '#c8d8a8',
    light: '#d8ffb0',
    sign: 'oak',
  },
  {
    sky: ['#16305a', '#4a86b8', '#c8e4f0', '#5a8ab0', '#1f3a5c'],
    ink: '#3f6a98',
    mist: '#d0ecff',
    light: '#c8f0ff',
    sign: 'moon-orbit',
  },
  {
    sky: ['#2a0f18', '#8a2f1c', '#f0a050', '#7a2a1c', '#241014'],
    ink: '#6a2a24',
    mist: '#f0a868',
    light: '#ffc060',
    sign: 'fire',
  },
  {
    sky: ['#24345a', '#7a98c0', '#f0f4ff', '#8aa0c0', '#3a4a68'],
    ink: '#7a90b0',
    mist: '#ffffff',
    light: '#ffffff',
    sign: 'snowflake-1',
  },
  {
    sky: ['#120f30', '#4a3a8a', '#d0a8e8', '#5a3f8a', '#1a1434'],
    ink: '#4a3a80',
    mist: '#d8b8f0',
    light: '#f0c8ff',
    sign: 'star-gate',
  },
];

/** A path of light from node to node leads up the map. */
const WAY = 'M210 1590 L470 1440 L250 1270 L500 1090 L230 920 L470 750 L240 570 L375 330';

/**
 * `mist` and `sky` are renamed here because the body calls the imported functions of those names,
 * which the fields would otherwise hide.
 */
const map = ({ ink, light, mist: pale, sky: colours }: Country, seed: number): Picture => ({
  width: WIDTH,
  height: MAP_HEIGHT,
  painting: true,
  draw(brush) {
    sky(brush, WIDTH, MAP_HEIGHT, ...colours);
    beams(brush, 375, 300, 1000, light, { count: 12, strength: 0.22 });
    moon(brush, 375, 250, 96, light);
    const range = { mist: pale, valley: 0.4 };
    // Each nearer range is lower, broader and darker: from the first to the fourth the height
    // falls from 250 to 190, the spread grows from 150 to 225, and the ink is darkened by 0 to
    // 0.36. The mist after each one softens its foot before the next covers it.
    for (const [i, foot] of [620, 960, 1300, 1680].entries()) {
      mountains(brush, {
        ...range,
        seed: seed + 3 * i,
        foot,
        height: 250 - 20 * i,
        spread: 150 + 25 * i,
        ink: darken(ink, 0.12 * i),
      });
      mist(brush, foot - 20, pale, 0.55, seed + i);
    }
    // The way is drawn after all the ranges, or they would hide it: first a wide, glowing line in
    // the light of the country, then a thin white one as its core.
    glowing(brush, light, 12, () => shape(brush, WAY, null, fade(light, 0.55), 7));
    shape(brush, WAY, null, fade('#ffffff', 0.7), 2.4);
    const random = randomFrom(seed + 40);
    for (let spark = 0; spark < 90; spark++)
      shape(
        brush,
        circle(random() * WIDTH, random() * MAP_HEIGHT, 1 + random() * 2.4),
        fade(light, 0.3 + random() * 0.6),
      );
    apart(brush, () => vignette(brush, WIDTH, MAP_HEIGHT, '#0a0c14', 0.5, 0.5));
  },
});

const [CARD, CARD_HEIGHT] = [198, 190];

const card = ({ ink, light, mist: pale, sign, sky: colours }: Country, seed: number): Picture => ({
  width: CARD,
  height: CARD_HEIGHT,
  draw(brush) {
    // One outline serves as clip and as frame. It is set in by 3, half of the widest stroke of 6,
    // so that the frame just reaches the border of the picture and isn't cut off.
    const edge = rounded(3, 3, CARD - 6, CARD_HEIGHT - 6, 14);
    within(brush, edge, () => {
      sky(brush, CARD, CARD_HEIGHT, ...colours.slice(0, 3));
      shape(brush, circle(99, 74, 44), outward(brush, 99, 74, 46, '#ffffff', light, fade(light, 0)));
      mountains(brush, {
        width: CARD,
        seed,
        foot: 158,
        height: 70,
        spread: 70,
        ink,
        mist: pale,
        valley: 0.5,
      });
      cloudSea(brush, 150, CARD_HEIGHT, [pale, ink], light, seed);
      emblem(brush, sign, '#fff6dd', 99, 84, 78);
    });
    // The frame is stroked outside `within`, since the clip would take away its outer half. The
    // gold line of 3 on the dark one of 6 leaves a dark edge of 1.5 on both sides.
    shape(brush, edge, null, '#1d120b', 6);
    shape(brush, edge, null, '#d9a441', 3);
  },
});

/** A stone disc with what waits on it. */
const node = (colour: string, sign: GlyphName): Picture => ({
  width: 110,
  height: 110,
  // The crescent comes first and shows below the disc as its thickness. The gradient is centred at
  // 46, 40 and not at the middle of the disc, 55, 52, so the light seems to fall from the upper
  // left.
  draw(brush) {
    shape(brush, 'M8 76 Q55 112 102 76 L96 90 Q55 120 14 90 Z', darken(colour, 0.5), INK, 3);
    shape(
      brush,
      circle(55, 52, 46),
      outward(brush, 46, 40, 50, lighten(colour, 0.4), colour, darken(colour, 0.35)),
      INK,
      3.4,
    );
    shape(brush, circle(55, 52, 38), null, '#f0d48a', 2.6);
    emblem(brush, sign, '#fff6dd', 55, 52, 56);
  },
});

const boss: Picture = {
  width: 150,
  height: 150,
  // Built like a node but larger, with a red glow and no sign on the disc.
  draw(brush) {
    glowing(brush, '#ff5a3a', 14, () =>
      shape(brush, circle(75, 72, 62), outward(brush, 66, 58, 66, '#f08a5a', '#a8281c', '#4a0f0c'), INK, 4),
    );
    shape(brush, circle(75, 72, 53), null, '#f4d58a', 3.4);
  },
};

const grade = (word: string, colour: string): Picture => ({
  width: 56,
  height: 56,
  draw(brush) {
    shape(
      brush,
      circle(28, 28, 25),
      outward(brush, 22, 20, 27, lighten(colour, 0.3), colour, darken(colour, 0.3)),
      '#f0c870',
      3,
    );
    write(brush, word, 28, 29, gilt(29));
  },
});

/** As many flames as it is hard. */
const difficulty = (flames: number): Picture => ({
  width: 130,
  height: 70,
  draw(brush) {
    for (let i = 0; i < flames; i++) {
      // Flames stand 23 apart around the middle at 65: one is at 65, two are at 53.5 and 76.5,
      // five go from 19 to 111. Five is about what the width of 130 holds.
      const x = 65 + (i - (flames - 1) / 2) * 23;
      const flame = `M${x} 14 Q${x + 15} 34 ${x + 10} 48 Q${x} 60 ${x - 10} 48 Q${x - 15} 36 ${x - 5} 30 Q${x - 2} 22 ${x} 14 Z`;
      glowing(brush, '#ff8a3a', 5, () =>
        shape(brush, flame, downward(brush, 14, 58, '#ffe27a', '#f0702a', '#a8281c'), INK, 2.4),
      );
    }
  },
});

const rays: Picture = {
  width: 620,
  height: 620,
  painting: true,
  draw(brush) {
    for (let ray = 0; ray < 16; ray++) {
      // A sixteenth of the circle is 22.5 degrees, of which a ray takes 0.42, or 9.45 degrees, and
      // the rest stays empty. The angles are in radians.
      const [a, b] = [(ray / 16) * 2 * Math.PI, ((ray + 0.42) / 16) * 2 * Math.PI];
      // A point on a circle of 300 around the middle at 310, which leaves 10 free at the border.
      // The colour is fully clear at that radius, so the straight outer ends of the rays don't
      // show.
      const at = (angle: number) => `${310 + 300 * Math.cos(angle)} ${310 + 300 * Math.sin(angle)}`;
      shape(
        brush,
        `M310 310 L${at(a)} L${at(b)} Z`,
        outward(brush, 310, 310, 300, '#ffe9a8cc', '#ffd06a55', '#ffd06a00'),
      );
    }
  },
};

const halo: Picture = {
  width: 150,
  height: 150,
  draw(brush: Brush) {
    shape(brush, circle(75, 75, 74), outward(brush, 75, 75, 74, '#fff6c8', '#ffd87a99', '#ffd87a00'));
  },
};

/**
 * Names count from 1 while `draw` gets the index from 0. With two entries and the name `a` the
 * keys are `a1_png` and `a2_png`.
 */
const numbered = <Entry>(
  name: string,
  entries: readonly Entry[],
  draw: (entry: Entry, i: number) => Picture,
) => Object.fromEntries(entries.map((entry, i) => [`${name}${i + 1}_png`, draw(entry, i)]));

/**
 * Seeds are worked out from the index: 200, 220 and so on to 280 for the maps, 300 to 328 in steps
 * of 7 for the cards. `difficulty` is passed as it is, takes the entry as its number of flames and
 * ignores the index. The nodes need `as const`, or their signs would widen to plain strings, which
 * `node` doesn't accept.
 */
export const pictures: Pictures = {
  ...numbered('bg_rogue_', countries, (country, i) => map(country, 200 + 20 * i)),
  ...numbered('rogue_chapter_', countries, (country, i) => card(country, 300 + 7 * i)),
  ...numbered('rogue_grade_', ['可', '良', '优'], (word, i) =>
    grade(word, ['#5a7a4a', '#3a6ab0', '#b8401c'][i] ?? INK),
  ),
  ...numbered('rogue_difficulty_', [1, 2, 3, 4, 5], difficulty),
  ...numbered(
    'rogue_node_',
    [
      ['#4a6a8a', 'crossed-swords'],
      ['#8a3a9a', 'swords-emblem'],
      ['#a8281c', 'daemon-skull'],
      ['#b8862a', 'open-treasure-chest'],
    ] as const,
    ([colour, sign]) => node(colour, sign),
  ),
  rogue_node_done_png: node('#3f7a5a', 'check-mark'),
  rogue_boss_png: boss,
  rogue_rays_png: rays,
  rogue_halo_png: halo,
};

/** The cloud boats, from a light skiff to the dragon ship, and the river of clouds on which they travel. */
import { darken, fade, lighten } from '../draw/colour.ts';
import { emblem } from '../draw/emblem.ts';
import type { GlyphName } from '../draw/glyph.ts';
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
import { apart, circle, downward, glowing, outward, shape } from '../draw/paint.ts';
import type { Brush, Picture, Pictures } from '../Picture.ts';

/**
 * Paints the boats, what marks them, and the sky they cross. A boat is put together from back to
 * front out of sails, cabin, dragon's head, hull and clouds, with fixed coordinates that fit one
 * canvas of 330 by 200; the fleet table supplies colours, sails and storeys. Since later parts
 * hide the ends of earlier ones, the order of painting matters as much as the numbers. River,
 * stream, flame and marks stand by themselves, and the table at the end gives the pictures their
 * names.
 */
const INK = '#14110d';

/**
 * One row of the fleet. The trim colours the roofs, the rail and the dragon's head, and sails are
 * listed from the main mast on.
 */
interface Boat {
  hull: string;
  trim: string;
  sails: readonly string[];
  /** Storeys on the deck. */
  decks: number;
  isDragon?: true;
}

/** A sail with battens, whose foot stands at the point. */
function sail(brush: Brush, x: number, foot: number, height: number, colour: string): void {
  const half = height * 0.36;
  // The same stroke twice, 7 wide in ink and then 3.4 in wood, leaves an outline of 1.8 on either
  // side. The mast reaches 14 below the foot of the sail, where the hull later covers its end.
  shape(brush, `M${x} ${foot + 14} V${foot - height - 10}`, null, INK, 7);
  shape(brush, `M${x} ${foot + 14} V${foot - height - 10}`, null, '#8a5a32', 3.4);
  const top = foot - height;
  // The right side swings out to 1.35 of the half width while the left one is drawn in, so the
  // sail looks filled by wind from the left.
  const cloth = `M${x - half * 0.75} ${top + 8} Q${x + half * 0.2} ${top - 10} ${x + half} ${top + 6} Q${x + half * 1.35} ${foot - height * 0.45} ${x + half * 1.05} ${foot} Q${x} ${foot - 12} ${x - half} ${foot - 2} Q${x - half * 0.7} ${foot - height * 0.5} ${x - half * 0.75} ${top + 8} Z`;
  shape(brush, cloth, downward(brush, top, foot, lighten(colour, 0.35), colour, darken(colour, 0.2)), INK, 3);
  // Battens at a quarter, half and three quarters of the height: a sail of 104 on foot 122 has its
  // top at 18 and battens at 44, 70 and 96.
  for (const share of [0.25, 0.5, 0.75]) {
    const y = top + height * share;
    shape(
      brush,
      `M${x - half * 0.78} ${y} Q${x + half * 0.3} ${y - 9} ${x + half * 1.16} ${y - 2}`,
      null,
      fade(darken(colour, 0.5), 0.75),
      2.4,
    );
  }
}

function cabin(brush: Brush, decks: number, { hull, trim }: Boat): void {
  for (let deck = 0; deck < decks; deck++) {
    // A storey is 10 narrower to each side and 30 higher than the one below: halves of 44, 34 and
    // 24 on feet at 126, 96 and 66. With no decks the loop does not run and the boat stays open.
    const [half, foot] = [44 - 10 * deck, 126 - 30 * deck];
    shape(
      brush,
      `M${76 - half} ${foot} V${foot - 22} H${76 + half} V${foot} Z`,
      darken(hull, 0.15),
      INK,
      2.6,
    );
    // Windows stand 18 apart and stop short of the wall's end, so narrower storeys get fewer: four
    // on the lowest, then three, then two.
    for (let x = 76 - half + 12; x < 76 + half - 8; x += 18)
      glowing(brush, '#ffc85a', 5, () => shape(brush, `M${x} ${foot - 6} v-10 h8 v10 Z`, '#ffdf8a'));
    // The eaves stick out 14 beyond the walls. The ridge is 36 above the foot but the next storey
    // starts at 30, so its walls cover the ridge and leave no gap.
    const roof = `M${76 - half - 14} ${foot - 18} Q${76 - half + 4} ${foot - 26} ${76 - half + 10} ${foot - 36} H${76 + half - 10} Q${76 + half - 4} ${foot - 26} ${76 + half + 14} ${foot - 18} Z`;
    shape(brush, roof, downward(brush, foot - 36, foot - 18, lighten(trim, 0.25), trim), INK, 2.6);
  }
}

function dragonHead(brush: Brush, colour: string): void {
  const neck =
    'M232 128 Q268 116 262 84 Q258 62 276 54 Q300 48 312 64 L296 70 L308 78 L288 82 Q284 112 262 138 Z';
  shape(brush, neck, downward(brush, 50, 138, lighten(colour, 0.35), colour), INK, 3);
  // Horns are drawn like the masts: a broad ink stroke first, then a thinner light one on the same
  // path.
  shape(brush, 'M276 56 Q262 38 246 40 M284 52 Q276 32 262 28', null, INK, 7);
  shape(brush, 'M276 56 Q262 38 246 40 M284 52 Q276 32 262 28', null, '#ffe9a8', 3.4);
  shape(brush, circle(290, 62, 4), '#b3261a', INK, 1.6);
}

const boat = (look: Boat): Picture => ({
  width: 330,
  height: 200,
  draw(brush) {
    const { decks, hull, isDragon, sails, trim } = look;
    // A single sail stands at 170, two at 150 and 214. A third would fall back to 170, between the
    // others, so a boat with more sails needs more masts here.
    const masts = sails.length === 1 ? [170] : [150, 214];
    for (const [i, colour] of sails.entries()) sail(brush, masts[i] ?? 170, 122, i === 0 ? 104 : 78, colour);
    cabin(brush, decks, look);
    // Before the hull, which hides the lower end of the neck.
    if (isDragon) dragonHead(brush, trim);
    // The deck lies at 124, a little above the cabin's foot at 126 and the masts' ends at 136, so
    // the hull closes over both.
    const body =
      'M22 104 Q40 124 76 124 H246 Q282 122 300 98 Q296 140 252 164 Q160 180 84 164 Q38 148 22 104 Z';
    shape(brush, body, downward(brush, 98, 172, lighten(hull, 0.25), hull, darken(hull, 0.4)), INK, 3.4);
    shape(brush, 'M30 118 Q52 134 84 134 H244 Q276 130 294 112', null, trim, 5);
    for (const x of [96, 136, 176, 216]) shape(brush, circle(x, 148, 5), trim, INK, 1.6);
    // Last of all, so that clouds hide the keel and the boat seems to float on them.
    for (const [x, y, size] of [
      [76, 176, 74],
      [250, 178, 80],
      [164, 184, 104],
    ] as const)
      curledCloud(brush, x, y, size, '#f4f0e0f0', '#d9b86ad0');
  },
});

/**
 * The place gives the name: the first row is boat_1_png. A row put in between renames those after
 * it.
 */
const fleet: readonly Boat[] = [
  { hull: '#6a8a4a', trim: '#d8e0a0', sails: ['#b8cc78'], decks: 0 },
  { hull: '#7a5232', trim: '#5aa8a0', sails: ['#5ab0a8'], decks: 1 },
  { hull: '#5a3a6a', trim: '#d8a8f0', sails: ['#a878d0', '#c8a0e8'], decks: 2 },
  { hull: '#8a4a1c', trim: '#f0c052', sails: ['#f0b84a', '#ffdc8a'], decks: 2 },
  { hull: '#8f2418', trim: '#f0c052', sails: ['#d8402a', '#f08a4a'], decks: 3, isDragon: true },
];

const flame: Picture = {
  width: 120,
  height: 110,
  draw(brush) {
    // The tongue shrinks towards its root at 60, 106, so smaller ones sit inside the larger: the
    // tips are at 6, 38 and 68 for scales 1, 0.68 and 0.38. They must be painted from large to
    // small.
    const tongue = (scale: number) =>
      `M60 ${106} Q${60 - 46 * scale} ${100} ${60 - 38 * scale} ${106 - 50 * scale} Q${60 - 26 * scale} ${106 - 36 * scale} ${60 - 20 * scale} ${106 - 44 * scale} Q${60 - 18 * scale} ${106 - 84 * scale} ${60 + 6 * scale} ${106 - 100 * scale} Q${60 + 4 * scale} ${106 - 70 * scale} ${60 + 24 * scale} ${106 - 52 * scale} Q${60 + 30 * scale} ${106 - 60 * scale} ${60 + 32 * scale} ${106 - 70 * scale} Q${60 + 54 * scale} ${106 - 20 * scale} 60 106 Z`;
    glowing(brush, '#ff7a2a', 14, () => shape(brush, tongue(1), '#f0502a', '#7a1f14', 3));
    shape(brush, tongue(0.68), '#ff9a3a');
    shape(brush, tongue(0.38), '#ffe27a');
  },
};

const river = scene(brush => {
  sky(brush, WIDTH, HEIGHT, '#2a4a7a', '#5a8ab0', '#b8d0c8', '#f0d8a8', '#a8b8a0', '#4a7078');
  moon(brush, 150, 330, 64, '#fff4d0');
  birds(brush, 560, 420, 0.8, '#2a4a5a');
  mountains(brush, {
    seed: 24,
    foot: 620,
    height: 230,
    spread: 170,
    ink: '#6a90a0',
    mist: '#f0e0b8',
    valley: 0.5,
  });
  mist(brush, 600, '#fff0d0', 0.7, 25);
  cloudSea(brush, 560, HEIGHT, ['#f0ead4', '#7aa0a4'], '#fff8dc', 27);
  apart(brush, () => vignette(brush, WIDTH, HEIGHT, '#0c1a2a', 0.55, 0.5));
});

/** Clouds that drift by, wider than the screen. */
const stream: Picture = {
  width: 960,
  height: 150,
  painting: true,
  draw(brush) {
    // Sines in place of chance scatter the clouds the same way at each drawing. They are 104
    // apart, from 70 to 902, with heights between 66 and 118 and sizes between 50 and 118.
    for (let cloud = 0; cloud < 9; cloud++)
      curledCloud(
        brush,
        70 + cloud * 104,
        92 + 26 * Math.sin(cloud * 2.1),
        84 + 34 * Math.sin(cloud * 1.3),
        '#fff8e8b0',
        '#e8d0a080',
      );
  },
};

const mark = (colour: string, sign: GlyphName): Picture => ({
  width: 56,
  height: 56,
  draw(brush) {
    // The light sits up and to the left of the disc's middle, which makes it look domed.
    shape(brush, circle(28, 28, 25), outward(brush, 22, 20, 26, lighten(colour, 0.35), colour), INK, 3);
    emblem(brush, sign, '#fff6dd', 28, 28, 36);
  },
});

export const pictures: Pictures = {
  ...Object.fromEntries(fleet.map((look, i) => [`boat_${i + 1}_png`, boat(look)])),
  boat_fire_png: flame,
  mark_prey_png: mark('#c8402a', 'crossed-swords'),
  mark_safe_png: mark('#2f8a6a', 'shield'),
  sky_stream_png: stream,
  bg_sky_river_png: river,
};

/** Signs of the home base: its mines, the work on buildings, and the grades that the main building gives. */
import { darken, lighten } from '../draw/colour.ts';
import { emblem } from '../draw/emblem.ts';
import type { GlyphName } from '../draw/glyph.ts';
import { write } from '../draw/lettering.ts';
import { circle, outward, shadowed, shape } from '../draw/paint.ts';
import type { Brush, Picture, Pictures } from '../Picture.ts';
import { cave } from '../pictures/base/buildings.ts';
import { disc, edges, fill, outline } from '../pictures/ui/boxes.ts';
import { ringStuds } from '../pictures/ui/cells.ts';
import { GOLD_EDGE, gold, jade, wood } from '../pictures/ui/palette.ts';

/** They differ by what is found in them. */
const ORES = ['#4ad0e0', '#8ae06a', '#c88af0'];

/**
 * Draws the shared cave at 0.78 of its size; the ore's colour is what tells one mine from another.
 */
const mine = (ore: string): Picture => ({
  width: 150,
  height: 110,
  draw(brush) {
    // The shift comes before the scaling, so the cave's origin lands at 75, 98. The other way
    // round the shift would shrink as well, to 58.5, 76.44.
    brush.translate(75, 98);
    brush.scale(0.78, 0.78);
    cave(brush, '#8a7a64', ore);
  },
});

/** A round stone with a golden edge. */
function medal(brush: Brush, size: number, colour: string): void {
  // The stone's centre lies 1 above the middle of the picture: for a size of 48 it is at 24, 23.
  // What callers put on the medal uses the same point, as in 48, 47 for 96 and 32, 31 for 64.
  const middle = size / 2;
  // A black disc, 1 larger in radius than the golden one, carries the shadow and stays visible as
  // a thin dark rim.
  shadowed(brush, '#000000aa', 4, 2, () => fill(brush, disc(middle, middle - 1, middle - 4), wood.black));
  // Draws the golden edge and gives back the shape that the light fills below, so the rim's width
  // of 2.5 is stated just once.
  const inside = edges(brush, disc(middle, middle - 1, middle - 5), [[2.5, GOLD_EDGE]]);
  // The light starts above the centre, at 0.6 of the middle, which is 14.4 for a size of 48, so
  // the stone looks lit from above.
  const light = outward(
    brush,
    middle,
    middle * 0.6,
    middle,
    lighten(colour, 0.35),
    colour,
    darken(colour, 0.45),
  );
  shape(brush, outline(inside), light);
}

/** From blue to gold, as names of players wear them. */
const GRADES: readonly (readonly [letter: string, colour: string])[] = [
  ['凡', '#2a6ab0'],
  ['灵', '#8a3ab0'],
  ['仙', '#c86a1c'],
  ['神', '#b83028'],
  ['圣', '#c89a1c'],
];

const grade = ([letter, colour]: (typeof GRADES)[number]): Picture => ({
  width: 48,
  height: 48,
  draw(brush) {
    medal(brush, 48, colour);
    write(brush, letter, 24, 23, { size: 27, colours: ['#fffbe0', gold.light] });
  },
});

/** Of the eight formations, as their names have them. */
const FORMATIONS: readonly (readonly [sign: GlyphName, colour: string])[] = [
  ['cloud-ring', '#a8e2f5'],
  ['mountains', '#c8a06a'],
  ['whirlwind', '#8ae0c0'],
  ['fluffy-cloud', '#e4ecf0'],
  ['spiked-dragon-head', '#f0b93a'],
  ['tiger-head', '#ff8a3a'],
  ['egyptian-bird', '#ff7a9a'],
  ['snake', '#8ad06a'],
];

const formation = ([sign, colour]: (typeof FORMATIONS)[number]): Picture => ({
  width: 96,
  height: 96,
  draw(brush) {
    medal(brush, 96, '#2b5a52');
    emblem(brush, sign, colour, 48, 47, 56);
  },
});

/**
 * Turns a list into pictures named by prefix and position, counted from 1: 'mine_' with three ores
 * gives mine_1_png to mine_3_png. An empty list gives an empty table. The prefix must bring its
 * own underscore.
 */
const numbered = <Look>(prefix: string, looks: readonly Look[], draw: (look: Look) => Picture): Pictures =>
  Object.fromEntries(looks.map((look, i) => [`${prefix}${i + 1}_png`, draw(look)]));

/** Where the garrison stands: a terrace of jade in the night with the signs of eight directions. It fills the window of long phones. */
const ground: Picture = {
  width: 960,
  height: 880,
  painting: true,
  draw(brush) {
    // Painted before the squeeze below, so that it covers the whole 960 by 880.
    shape(brush, 'M0 0 H960 V880 H0 Z', outward(brush, 480, 424, 600, '#7fa894', '#3f6f66', '#16302f'));
    brush.save();
    brush.translate(480, 424);
    // Flattens all that follows up to restore, so circles become ovals, like a floor seen at a
    // slant. The outer radius of 462 still spans 924 across, but about 721 from top to bottom.
    brush.scale(1, 0.78);
    // From the largest to the smallest, since each disc is painted over the one before.
    for (const [radius, stone] of [
      [462, '#2c5f59'],
      [280, '#245049'],
      [104, '#3a7a70'],
    ] as const) {
      // A dark copy 10 lower shows beneath the disc as the thickness of the stone.
      shape(brush, circle(0, 10, radius), '#0e2426');
      shape(
        brush,
        circle(0, 0, radius),
        outward(brush, -60, -80, radius * 1.3, lighten(stone, 0.2), darken(stone, 0.3)),
      );
      shape(brush, circle(0, 0, radius - 8), null, gold.mid, 4);
    }
    for (let line = 0; line < 16; line++) {
      // Sixteen lines stand 22.5 degrees apart, turned by half a step of 11.25. No line therefore
      // falls on one of the eight directions; each direction runs midway between two lines.
      const angle = (line * Math.PI) / 8 + Math.PI / 16;
      const [x, y] = [Math.cos(angle), Math.sin(angle)];
      // The lines begin at 110, just outside the inner disc of 104, and end at 450, inside the
      // golden line at 454.
      shape(brush, `M${x * 110} ${y * 110} L${x * 450} ${y * 450}`, null, '#d9a44155', 3);
    }
    emblem(brush, 'yin-yang', '#c9b67c', 0, 0, 150);
    brush.restore();
  },
};

/** Around the head of whoever stands there, in the colour of the quality. */
const RINGS = { 3: '#3a8ad8', 4: '#b05ae0', 5: '#f0902a', 6: '#e0402c', 7: '#ffd24a', 8: '#ffd24a' };

/**
 * The quality sets the studs and the colour the ring. Qualities 7 and 8 have the same colour, so
 * their studs alone can tell them apart.
 */
const ring = (quality: number, colour: string): Picture => ({
  width: 112,
  height: 112,
  draw(brush) {
    // Three strokes lie over each other: the dark one is 9 wide and the coloured one 6, which
    // leaves 1.5 of dark on both sides. Nothing is filled, so the middle stays clear.
    shape(brush, circle(56, 55, 48), null, darken(colour, 0.6), 9);
    shape(brush, circle(56, 55, 48), null, colour, 6);
    shape(brush, circle(56, 55, 49.5), null, lighten(colour, 0.5), 1.6);
    ringStuds(brush, 56, 55, 47, quality);
  },
});

/** What is seen through the doors of the workshops. */
const workshop = ([hearth, sign, tools]: readonly [string, GlyphName, readonly GlyphName[]]): Picture => ({
  width: 626,
  height: 220,
  draw(brush) {
    shape(
      brush,
      'M0 0 H626 V220 H0 Z',
      outward(brush, 400, 130, 420, darken(hearth, 0.25), '#2c1810', '#140b07'),
    );
    // Seven posts, 96 apart, start at 30; the last one ends at 620, inside the width of 626.
    for (let beam = 0; beam < 7; beam++) {
      const x = 30 + beam * 96;
      shape(brush, `M${x} 0 H${x + 14} V170 H${x} Z`, '#3a2418', '#1d120b', 1.4);
    }
    // One path holds two boards: a beam across the whole width and a shelf that ends at 300.
    shape(brush, 'M0 34 H626 V46 H0 Z M0 120 H300 V132 H0 Z', '#5a3a22', '#1d120b', 1.4);
    shape(brush, 'M0 168 H626 V220 H0 Z', '#4a3020', '#1d120b', 1.4);
    // Tools stand on the shelf 62 apart, so four of them are centred at 46, 108, 170 and 232. A
    // fifth at 294 would stick out over the shelf's end.
    for (const [i, tool] of tools.entries()) emblem(brush, tool, '#c8a878', 46 + i * 62, 94, 44);
    // The shadow takes the hearth's colour instead of a dark one, so the sign seems to glow.
    shadowed(brush, hearth, 40, 0, () => emblem(brush, sign, '#d8a05a', 440, 118, 150));
    for (const [x, y] of [
      [392, 40],
      [470, 26],
      [510, 52],
      [424, 16],
    ] as const) {
      shape(brush, circle(x, y, 3), '#ffe0a0');
    }
  },
});

/**
 * Size and centre are those of ring, with 56, 55 in both, so a post ring laid over this picture
 * fits around it. Move both together.
 */
const post: Picture = {
  width: 112,
  height: 112,
  draw(brush) {
    shadowed(brush, '#000000aa', 6, 3, () => fill(brush, disc(56, 55, 52), wood.black));
    const inside = edges(brush, disc(56, 55, 51), [[3, GOLD_EDGE]]);
    shape(brush, outline(inside), outward(brush, 56, 40, 56, '#47786d', '#10201f'));
  },
};

/**
 * Object.entries gives the qualities as strings, so they go into the name as they are and are made
 * numbers again for the studs. The names run from post_ring_3_png to post_ring_8_png.
 */
export const pictures: Pictures = {
  ...numbered('mine_', ORES, mine),
  ...numbered('base_grade_', GRADES, grade),
  ...numbered('formation_', FORMATIONS, formation),
  garrison_ground_png: ground,
  post_png: post,
  ...Object.fromEntries(
    Object.entries(RINGS).map(([quality, colour]) => [
      `post_ring_${quality}_png`,
      ring(Number(quality), colour),
    ]),
  ),
  workshop_1_png: workshop([
    '#3fae7a',
    'cauldron',
    ['round-bottom-flask', 'powder', 'mortar', 'herbs-bundle'],
  ]),
  workshop_2_png: workshop(['#ff7a2a', 'anvil', ['flat-hammer', 'broadsword', 'breastplate', 'boots']]),
  build_hammer_png: {
    width: 44,
    height: 44,
    draw: brush => emblem(brush, 'claw-hammer', '#e0b060', 22, 21, 36),
  },
  build_haste_png: {
    width: 64,
    height: 64,
    draw(brush) {
      medal(brush, 64, jade.mid);
      emblem(brush, 'fast-forward-button', gold.light, 32, 31, 34);
    },
  },
  build_plus_png: { width: 48, height: 48, draw: brush => emblem(brush, 'upgrade', '#8ae06a', 24, 23, 38) },
};

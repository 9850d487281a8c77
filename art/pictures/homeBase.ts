/** Signs of the home base: its mines, the work on buildings, and the grades that the main building gives. */

import { darken, lighten } from '../draw/colour.ts';
import { emblem } from '../draw/emblem.ts';
import { write } from '../draw/lettering.ts';
import { outward, shadowed, shape } from '../draw/paint.ts';
import type { Brush, Picture, Pictures } from '../Picture.ts';
import { cave } from './base/buildings.ts';
import { disc, edges, fill, outline } from './ui/boxes.ts';
import { GOLD_EDGE, gold, jade, wood } from './ui/palette.ts';

/** They differ by what is found in them. */
const ORES = ['#4ad0e0', '#8ae06a', '#c88af0'];

const mine = (ore: string): Picture => ({
  width: 150,
  height: 110,
  draw(brush) {
    // The origin moves before the scaling, so 75 and 98 count in the picture's own units. The
    // other way round the cave would stand at 58.5, 76.4.
    brush.translate(75, 98);
    brush.scale(0.78, 0.78);
    cave(brush, '#8a7a64', ore);
  },
});

/** A round stone with a golden edge. */
function medal(brush: Brush, size: number, colour: string): void {
  // Everything is centred one unit above the middle, which leaves room for the shadow. At size 48
  // the black disc has the radius 20 and the golden ring starts at 19, so a thin dark line stays
  // around it.
  const middle = size / 2;
  shadowed(brush, '#000000aa', 4, 2, () => fill(brush, disc(middle, middle - 1, middle - 4), wood.black));
  const inside = edges(brush, disc(middle, middle - 1, middle - 5), [[2.5, GOLD_EDGE]]);
  // The light starts above the centre of the disc, at 14.4 instead of 23 for size 48, so the stone
  // looks round and lit from above.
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
    // The letter stands at height 23, the centre of the medal, not at 24.
    write(brush, letter, 24, 23, { size: 27, colours: ['#fffbe0', gold.light] });
  },
});

/**
 * Names count from 1 in the order of the list: three ores become mine_1_png to mine_3_png. An
 * entry put in between renames those after it.
 */
const numbered = <Look>(prefix: string, looks: readonly Look[], draw: (look: Look) => Picture): Pictures =>
  Object.fromEntries(looks.map((look, i) => [`${prefix}${i + 1}_png`, draw(look)]));

export const pictures: Pictures = {
  ...numbered('mine_', ORES, mine),
  ...numbered('base_grade_', GRADES, grade),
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

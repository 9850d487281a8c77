/** The hall of the gods: its gates, and the stars by which gods are told apart. */
import { fade, lighten } from '../draw/colour.ts';
import { emblem } from '../draw/emblem.ts';
import type { GlyphName } from '../draw/glyph.ts';
import { type HallColours, hall } from '../draw/halls.ts';
import { curledCloud } from '../draw/landscape.ts';
import { apart, circle, downward, outward, shadowed, shape } from '../draw/paint.ts';
import type { Picture, Pictures } from '../Picture.ts';
import { star } from '../pictures/ui/signs.ts';

/** By number, from 1. */
const GATES: readonly (readonly [sign: GlyphName | 'hall', light: string])[] = [
  ['hall', '#ffd76a'],
  ['scroll-unfurled', '#9be0ff'],
  ['pagoda', '#c9a0ff'],
  ['crossed-swords', '#ff9a7a'],
  ['ring', '#8fe8b8'],
];

/**
 * Used only for the small hall inside the first gate.
 */
const HALL: HallColours = {
  tiles: '#2f8a78',
  metal: '#f0c060',
  pillars: '#a8442f',
  walls: '#f4ead0',
  light: '#ffe9a0',
};

/**
 * The outlines below are written for this size, with their middle at 115; another size needs new
 * outlines.
 */
const [WIDTH, HEIGHT] = [230, 260];
const ARCH = 'M34 236 V118 Q34 30 115 30 Q196 30 196 118 V236 Z';
/**
 * Lies 20 inside the arch at the sides and the top but ends at the same foot, so the frame is 20
 * thick and has no sill.
 */
const OPENING = 'M54 236 V122 Q54 50 115 50 Q176 50 176 122 V236 Z';

/** A gate of jade that stands in the clouds, full of light. */
const gate = ([sign, light]: (typeof GATES)[number]): Picture => ({
  width: WIDTH,
  height: HEIGHT,
  draw(brush) {
    // Fades to the same colour without strength, so the circle has no visible rim. Its radius of
    // 112 keeps it inside the picture, from 3 to 227 across.
    const halo = outward(brush, 115, 130, 112, fade(light, 0.55), fade(light, 0));
    shape(brush, circle(115, 130, 112), halo);
    shadowed(brush, '#00000099', 8, 4, () =>
      shape(brush, ARCH, downward(brush, 30, 236, '#fff3cf', '#d9b26a', '#8a5a24'), '#4a2a0c', 3),
    );
    // The opening is not a hole: it is painted over the arch, bright at the top and thinner
    // towards the foot.
    shape(
      brush,
      OPENING,
      downward(brush, 50, 236, lighten(light, 0.75), light, fade(light, 0.6)),
      '#5f3a12',
      3,
    );
    // 'hall' is no glyph but a small building. Once it is ruled out, the sign can go to `emblem`.
    if (sign === 'hall') {
      apart(brush, () => {
        brush.translate(115, 182);
        hall(brush, 0, { half: 30, storeys: 2, base: 8, wall: 24, roofHeight: 24 }, HALL);
      });
    } else emblem(brush, sign, lighten(light, 0.2), 115, 132, 92);
    shape(brush, 'M101 34 L115 16 L129 34 L115 50 Z', '#e0503c', '#5f140a', 2.4);
    // The clouds come last and hide the feet of the arch at 236.
    for (const [x, y, size] of [
      [40, 232, 62],
      [188, 232, 62],
      [114, 244, 78],
    ] as const) {
      curledCloud(brush, x, y, size, '#fffaf0', '#b08a5a');
    }
  },
});

/**
 * Names count from 1 in the order of `GATES`, so the ring is `gods_gate_5_png`. A gate added
 * anywhere but at the end renames those after it.
 */
export const pictures: Pictures = {
  ...Object.fromEntries(GATES.map((look, i) => [`gods_gate_${i + 1}_png`, gate(look)])),
  star_jade_png: star('jade'),
  star_azure_png: star('azure'),
  star_violet_png: star('violet'),
  star_white_png: star('white'),
};

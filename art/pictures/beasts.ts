/** Round frames of what guardian beasts wear, by quality. */
import { ArtConst } from '#data/const/ArtConst';
import { mix } from '../draw/colour.ts';
import { circle, outward, shadowed, shape } from '../draw/paint.ts';
import type { Picture, Pictures } from '../Picture.ts';
import { disc, edges, fill, inset, line, outline } from './ui/boxes.ts';
import { ringStuds } from './ui/cells.ts';
import { GOLD_EDGE, wood } from './ui/palette.ts';

/**
 * Paints one round frame for each colour in COLOURS and a larger glowing circle for the chosen
 * one. The place in the list sets the quality, counted from 1, and that number goes into both the
 * name of the picture and the choice of rim, ground and studs. A colour added at the end therefore
 * adds a quality; one put in between shifts those after it.
 */
const SIZE = 96;
const MIDDLE = SIZE / 2;

const COLOURS = ['#93897a', '#43a364', '#3d8fe0', '#b94fd0', '#e08a3a', '#dc4535', '#e9b92c'];

const ring = (quality: number): Picture => ({
  width: SIZE,
  height: SIZE,
  draw(brush) {
    // Quality 1 takes the first colour and 7 the last; the cast holds only within that range.
    const colour = COLOURS[quality - 1] as string;
    shadowed(brush, '#000000aa', 4, 2, () => fill(brush, disc(MIDDLE, MIDDLE, 45), wood.black));
    const inside = edges(brush, disc(MIDDLE, MIDDLE, 44), [
      [5, quality < 2 ? ['#e8dcc2', '#b9a888', '#8b7a5e'] : GOLD_EDGE],
      [2, wood.black],
    ]);
    // The ground and the line below follow what edges returned, but the studs keep a fixed radius
    // of 40.
    const ground = [mix(colour, '#ffffff', 0.3), mix(colour, '#000000', 0.2), mix(colour, '#000000', 0.6)];
    shape(brush, outline(inside), outward(brush, MIDDLE, MIDDLE * 0.8, 40, ...ground));
    line(brush, inset(inside, 1), 2, mix(colour, '#ffffff', 0.35));
    ringStuds(brush, MIDDLE, MIDDLE, 40, quality);
  },
});

/** Lies around the chosen one. */
const chosen: Picture = {
  width: 112,
  height: 112,
  draw(brush) {
    shadowed(brush, '#ffe27a', 6, 0, () => shape(brush, circle(56, 56, 50), null, '#ffe27a', 5));
    shape(brush, circle(56, 56, 50), null, '#fff8dc', 2);
  },
};

export const pictures: Pictures = {
  ...Object.fromEntries(
    COLOURS.map((_, i) => [`${ArtConst.BEAST_RING}${i + 1}${ArtConst.IMAGE}`, ring(i + 1)]),
  ),
  beast_ring_chosen_png: chosen,
};

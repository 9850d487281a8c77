/** The formation on which a camp is drawn for a piece of equipment, and the seals of the camps around it. */
import { darken, fade, lighten } from '../draw/colour.ts';
import { glyph } from '../draw/glyph.ts';
import { circle, glowing, outward, shadowed, shape } from '../draw/paint.ts';
import type { Picture, Pictures } from '../Picture.ts';
import { ball, disc, edges, fill, gloss } from './ui/boxes.ts';
import { camps } from './ui/camps.ts';
import { GOLD_EDGE, gold, ink, wood } from './ui/palette.ts';

const SIZE = 600;
const MIDDLE = SIZE / 2;
/** From the middle to the seals; the skin places them alike. */
const REACH = 206;

/**
 * Index 0 points straight up, to 300, 94 for a reach of 206, and the following ones go clockwise
 * in steps of 72 degrees. The result is a bare pair of numbers, so callers put M or L before it.
 */
const pointAt = (index: number, reach: number) => {
  const angle = (index * 2 * Math.PI) / 5 - Math.PI / 2;
  return `${MIDDLE + reach * Math.cos(angle)} ${MIDDLE + reach * Math.sin(angle)}`;
};

const formation: Picture = {
  width: SIZE,
  height: SIZE,
  draw(brush) {
    const rim = disc(MIDDLE, MIDDLE - 4, 290);
    shadowed(brush, '#000000aa', 8, 4, () => fill(brush, rim, wood.black));
    const floor = edges(brush, rim, [
      [3, wood.black],
      [8, GOLD_EDGE],
      [4, gold.dark],
    ]);
    fill(brush, floor, ink.deep);
    // The rim is centred at MIDDLE - 4. From here on the shapes use MIDDLE itself, and this shift
    // brings them to the same centre.
    brush.translate(0, -4);
    shape(
      brush,
      circle(MIDDLE, MIDDLE, 274),
      outward(brush, MIDDLE, MIDDLE, 274, ink.light, ink.mid, ink.dark),
    );
    // Skipping one point each time, 0 2 4 1 3, crosses the lines into a star; the plain order
    // below gives the pentagon around it.
    const star = [0, 2, 4, 1, 3].map(i => pointAt(i, REACH)).join(' L');
    const pentagon = [0, 1, 2, 3, 4].map(i => pointAt(i, REACH)).join(' L');
    glowing(brush, fade(gold.light, 0.8), 10, () => {
      shape(brush, `M${star} Z`, null, fade(gold.light, 0.6), 3);
      shape(brush, `M${pentagon} Z`, null, fade(gold.light, 0.35), 2);
      for (const radius of [REACH, 112])
        shape(brush, circle(MIDDLE, MIDDLE, radius), null, fade(gold.light, 0.5), 2);
    });
    // Comes after the star, whose lines pass about 64 from the middle, and covers them there. The
    // ring of radius 112 stays visible around it.
    shape(
      brush,
      circle(MIDDLE, MIDDLE, 104),
      outward(brush, MIDDLE, MIDDLE, 104, ink.mid, ink.deep),
      gold.mid,
      4,
    );
  },
};

const seal = ([sign, colour]: (typeof camps)[number]): Picture => ({
  width: 140,
  height: 140,
  draw(brush) {
    const rim = disc(70, 68, 62);
    shadowed(brush, '#000000aa', 6, 3, () => fill(brush, rim, wood.black));
    // The three bands take 3 + 6 + 3 = 12 from the radius 62, which leaves the 50 that the ball
    // fills.
    edges(brush, rim, [
      [3, wood.black],
      [6, GOLD_EDGE],
      [3, gold.dark],
    ]);
    ball(brush, 70, 68, 50, lighten(colour, 0.25), darken(colour, 0.35));
    gloss(brush, disc(70, 68, 50), 0.25);
    shadowed(brush, '#00000099', 3, 2, () => glyph(brush, sign, 70, 68, 66, '#fff6dd'));
  },
});

/** Frames the seal on which the light stands. */
const light: Picture = {
  width: 170,
  height: 170,
  draw(brush) {
    // The centre is 15 further in than that of a seal, half of 170 - 140, so the ring meets the
    // seal's rim when both pictures share a middle.
    glowing(brush, '#ffd75a', 16, () => shape(brush, circle(85, 83, 66), null, '#ffe27a', 9));
    shape(brush, circle(85, 83, 66), null, '#fffbe0', 4);
  },
};

export const pictures: Pictures = {
  img_formation_png: formation,
  img_formation_light_png: light,
  ...Object.fromEntries(
    Object.entries(camps).map(([camp, look]) => [`img_camp_seal_${camp}_png`, seal(look)]),
  ),
};

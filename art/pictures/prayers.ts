/** The lanterns before which players pray for souls, one for each tier. */
import { fade, lighten } from '../draw/colour.ts';
import { write } from '../draw/lettering.ts';
import { glowing, outward, shadowed, shape } from '../draw/paint.ts';
import type { Picture, Pictures } from '../Picture.ts';
import { box, fill, gloss, line } from './ui/boxes.ts';
import { GOLD_EDGE, gold, red, wood } from './ui/palette.ts';

/**
 * Name, light and dark colour. The order counts: the first becomes `soul_tier_1_png`, so moving a
 * row gives its lantern another number.
 */
const tiers = [
  ['黄', '#ffd25a', '#8a5206'],
  ['玄', '#c58af0', '#43186b'],
  ['地', '#f0955a', '#7a2a10'],
  ['天', '#8fe4ff', '#155a86'],
] as const;

const WIDTH = 130;
const HEIGHT = 180;

const lantern = ([name, light, dark]: (typeof tiers)[number]): Picture => ({
  width: WIDTH,
  height: HEIGHT,
  draw(brush) {
    const middle = WIDTH / 2;
    shape(brush, `M${middle} 2 V24`, null, gold.dark, 4);
    // Three tassels, the middle one 8 points longer. Their tops at 138 vanish under the lower lid.
    for (const x of [-14, 0, 14])
      shape(brush, `M${middle + x} 138 V${168 + (x === 0 ? 8 : 0)}`, null, red.mid, 4);
    const body = box(18, 30, WIDTH - 36, 100, 38);
    // This box is there for its glow; the lantern itself is painted over it.
    glowing(brush, light, 16, () => fill(brush, body, light));
    // The curve reaches just three quarters of the way to its control points: these lie at 126,
    // yet the lantern ends near 111.
    shape(
      brush,
      `M${middle} 30 C${WIDTH - 4} 30 ${WIDTH - 4} 130 ${middle} 130 C4 130 4 30 ${middle} 30 Z`,
      outward(brush, middle, 80, 60, lighten(light, 0.6), light, dark),
      wood.dark,
      3,
    );
    // Ribs, bent outwards on both sides to follow the round body; the outer pair passes about 25
    // points from the middle.
    for (const bend of [14, 34]) {
      for (const side of [-1, 1]) {
        const x = middle + side * bend;
        shape(brush, `M${middle} 31 C${x} 34 ${x} 126 ${middle} 129`, null, fade(dark, 0.45), 1.6);
      }
    }
    // The lids overlap the body above and below, and hide its points and the end of the cord.
    for (const y of [20, 126]) {
      const lid = box(middle - 30, y, 60, 15, 5);
      shadowed(brush, '#00000088', 3, 2, () => fill(brush, lid, wood.dark));
      fill(brush, { ...lid, x: lid.x + 2, y: lid.y + 2, w: lid.w - 4, h: lid.h - 4 }, GOLD_EDGE);
      line(brush, lid, 2, gold.dark);
    }
    gloss(brush, box(30, 38, WIDTH - 60, 60, 28), 0.25);
    write(brush, name, middle, 82, { size: 56, colours: ['#fffdf0', '#fff0c0'], edge: [dark, 4] });
  },
});

export const pictures: Pictures = Object.fromEntries(
  tiers.map((look, i) => [`soul_tier_${i + 1}_png`, lantern(look)]),
);

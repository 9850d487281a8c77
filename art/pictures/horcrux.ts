/** The shelves on which horcruxes stand. */
import { fade } from '../draw/colour.ts';
import { downward, outward, rounded, shadowed, shape, within } from '../draw/paint.ts';
import type { Pictures } from '../Picture.ts';
import { gold, wood } from './ui/palette.ts';

const [WIDTH, HEIGHT] = [642, 292];
const BOARD = 206;
/** The middles of its three niches. */
const NICHES = [115, 321, 527];

export const pictures: Pictures = {
  horcrux_shelf_png: {
    width: WIDTH,
    height: HEIGHT,
    draw(brush) {
      const cabinet = rounded(4, 4, WIDTH - 8, HEIGHT - 10, 18);
      // This layer is there for its shadow and is covered by the next, which has the same outline.
      shadowed(brush, '#00000088', 6, 3, () => shape(brush, cabinet, wood.night));
      shape(brush, cabinet, downward(brush, 4, HEIGHT, '#f6e8c8', '#e2cb9c'), gold.dark, 3);
      const back = rounded(18, 18, WIDTH - 36, BOARD - 18, 12);
      shape(brush, back, downward(brush, 18, BOARD, '#16302c', '#24524a'), gold.mid, 2.4);
      // The lights reach down to 220 and the posts to 224, while the back ends at 206; the
      // clipping cuts off what is too long.
      within(brush, back, () => {
        for (const x of NICHES) {
          const light = outward(brush, x, 110, 110, fade('#8af0d0', 0.34), fade('#8af0d0', 0));
          shape(brush, rounded(x - 110, 0, 220, 220, 0), light);
        }
        // The posts stand halfway between neighbouring niches, as (115 + 321) / 2 = 218, so they
        // have to move with NICHES.
        for (const x of [218, 424]) shape(brush, rounded(x - 3, 18, 6, BOARD, 0), gold.dark);
      });
      // Spans 196 to 216 and hides the lower edge of the back, so it comes after it.
      const board = rounded(10, BOARD - 10, WIDTH - 20, 20, 8);
      shape(brush, board, downward(brush, BOARD - 10, BOARD + 10, '#b47a40', '#6a4020'), wood.night, 2);
      shape(brush, `M20 ${BOARD - 6} H${WIDTH - 20}`, null, fade('#ffe2a8', 0.6), 1.6);
    },
  },
};

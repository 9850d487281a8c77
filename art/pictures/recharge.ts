/** Heaps of jade for the shop that sells it: the more, the higher. */
import { JADE_PRICES } from '../../data/tables/activity/recharge.ts';
import { jadeFor } from '../../data/tables/shop/Worth.ts';
import { lighten } from '../draw/colour.ts';
import { emblem } from '../draw/emblem.ts';
import { apart, outward, shape } from '../draw/paint.ts';
import { itemIcons, material } from '../itemIcons.ts';
import type { Picture, Pictures } from '../Picture.ts';

const [SIGN, STONE] = itemIcons.diamond;
const GEM = material[STONE];
const [WIDTH, HEIGHT] = [230, 150];

interface Heap {
  /** Pieces in each row, from the ground up. */
  readonly rows: readonly number[];
  /** What they lie in. */
  readonly chest?: 'chest' | 'open-treasure-chest';
}
/** By the price. */
const HEAPS: Record<(typeof JADE_PRICES)[number], Heap> = {
  6: { rows: [1] },
  30: { rows: [3] },
  68: { rows: [3, 2] },
  128: { rows: [4, 3] },
  216: { rows: [5, 4, 2] },
  328: { rows: [5, 2], chest: 'chest' },
  648: { rows: [5, 3], chest: 'open-treasure-chest' },
};

const heap = ({ rows, chest }: Heap): Picture => ({
  width: WIDTH,
  height: HEIGHT,
  draw(brush) {
    apart(brush, () => {
      brush.translate(WIDTH / 2, HEIGHT - 40);
      brush.scale(1, 0.5);
      shape(
        brush,
        `M-110 0 A110 110 0 1 0 110 0 A110 110 0 1 0 -110 0 Z`,
        outward(brush, 0, 0, 110, '#fff6cfcc', '#fff6cf00'),
      );
    });
    if (chest) emblem(brush, chest, '#d9952f', WIDTH / 2, 62, 116);
    for (const [row, count] of [...rows.entries()].reverse()) {
      const size = rows.length === 1 && count === 1 ? 100 : 62;
      const y = HEIGHT - size / 2 - 8 - row * 30;
      for (let piece = 0; piece < count; piece++) {
        const x = WIDTH / 2 + (piece - (count - 1) / 2) * 36;
        emblem(brush, SIGN, (piece + row) % 2 ? lighten(GEM, 0.18) : GEM, x, y, size);
      }
    }
  },
});

export const pictures: Pictures = Object.fromEntries(
  JADE_PRICES.map(price => [`charge_${jadeFor(price)[1]}_png`, heap(HEAPS[price])]),
);

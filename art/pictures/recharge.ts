/** Treasures for the shop that sells jade: each amount lies in something greater. */
import type { ValueOf } from '#data/const/ValueOf';
import { JADE_PRICES } from '../../data/tables/activity/recharge.ts';
import { jadeFor } from '../../data/tables/shop/Worth.ts';
import { lighten } from '../draw/colour.ts';
import { emblem } from '../draw/emblem.ts';
import type { GlyphName } from '../draw/glyph.ts';
import { beams } from '../draw/landscape.ts';
import { apart, outward, shape } from '../draw/paint.ts';
import { itemIcons, material } from '../itemIcons.ts';
import type { Picture, Pictures } from '../Picture.ts';

/**
 * Sign and material are those of the item's own icon, so the jade in the shop looks like the jade
 * elsewhere.
 */
const [SIGN, STONE] = itemIcons.diamond;
const GEM = material[STONE];
const SIDE = 170;
const MIDDLE = SIDE / 2;

interface Treasure {
  /** What holds the jade, of what colour, and how large: at most 128, as a bonus stands above it. */
  readonly vessel?: readonly [sign: GlyphName, colour: string, size: number];
  /** Pieces before it, from the ground up. */
  readonly rows: readonly number[];
  /** Points of a piece. */
  readonly piece: number;
  /** Light behind the greatest. */
  readonly shines?: boolean;
}

/** By the price. */
const TREASURES: Record<ValueOf<typeof JADE_PRICES>, Treasure> = {
  6: { rows: [1], piece: 96 },
  30: { vessel: ['swap-bag', '#c8705a', 112], rows: [2], piece: 50 },
  68: { vessel: ['porcelain-vase', '#8fd0c0', 116], rows: [3], piece: 46 },
  128: { vessel: ['chest', '#b98048', 118], rows: [4], piece: 46 },
  216: { vessel: ['locked-chest', '#4fb89a', 122], rows: [4, 1], piece: 46 },
  328: { vessel: ['open-treasure-chest', '#e0a83a', 125], rows: [5], piece: 44, shines: true },
  648: { vessel: ['dragon-head', '#f0b93a', 128], rows: [5, 4], piece: 46, shines: true },
};

const treasure = ({ vessel, rows, piece, shines }: Treasure): Picture => ({
  width: SIDE,
  height: SIDE,
  draw(brush) {
    // Painted first, to shine from behind vessel and jade.
    if (shines) beams(brush, MIDDLE, 76, 84, '#ffd36a', { strength: 0.55, count: 14 });
    // A shadow on the ground: a circle of 82 points squeezed to 0.3 of its height, about 25 points
    // up and down.
    apart(brush, () => {
      brush.translate(MIDDLE, SIDE - 24);
      brush.scale(1, 0.3);
      shape(
        brush,
        'M-82 0 A82 82 0 1 0 82 0 A82 82 0 1 0 -82 0 Z',
        outward(brush, 0, 0, 82, '#5a381a66', '#5a381a00'),
      );
    });
    // Half the size is taken off, so a vessel of any size stands on the same ground at 144. The
    // largest, 128, has its middle at 80 and its top at 16.
    if (vessel) emblem(brush, vessel[0], vessel[1], MIDDLE, SIDE - 26 - vessel[2] / 2, vessel[2]);
    // From the top row down, so the lower rows lie in front. The entries are taken before the
    // order is reversed, which keeps the number of each row for its height.
    for (const [row, count] of [...rows.entries()].reverse()) {
      // Half a piece higher for each row: with pieces of 46, row 0 lies at 139 and row 1 at 116.
      const y = SIDE - piece / 2 - 8 - row * piece * 0.5;
      for (let i = 0; i < count; i++) {
        // Centres the row, with neighbours overlapping by a third. Five pieces of 46 reach from
        // about 1 to 169, so they just fit in the width of 170.
        const x = MIDDLE + (i - (count - 1) / 2) * piece * 0.66;
        // Two tints by turns, shifted from row to row, keep overlapping pieces apart to the eye.
        emblem(brush, SIGN, (i + row) % 2 ? lighten(GEM, 0.18) : GEM, x, y, piece);
      }
    }
  },
});

export const pictures: Pictures = Object.fromEntries(
  Object.values(JADE_PRICES).map(price => [`charge_${jadeFor(price)[1]}_png`, treasure(TREASURES[price])]),
);

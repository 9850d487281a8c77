/** The groups of shops at the side of the shop window: treasures, growth, contests, journeys. */
import { type GlyphName, glyph } from '../draw/glyph.ts';
import { downward, shadowed } from '../draw/paint.ts';
import type { Picture, Pictures } from '../Picture.ts';

/**
 * Makes two pictures for each group, a dull gold sign and a brighter one whose name ends in _on.
 * Their number comes from the place in this list, so changing the order changes which sign a name
 * shows.
 */
const GROUPS = ['cut-diamond', 'lotus', 'crossed-swords', 'treasure-map'] as const satisfies GlyphName[];

const sign = (name: GlyphName, ...colours: [string, string]): Picture => ({
  width: 56,
  height: 56,
  // The gradient runs from 0 to 512 and not over the 56 points, so it is meant in the glyph's own
  // units.
  draw: brush =>
    shadowed(brush, '#000000aa', 2, 2, () =>
      glyph(brush, name, 28, 27, 48, downward(brush, 0, 512, ...colours)),
    ),
});

export const pictures: Pictures = Object.fromEntries(
  GROUPS.flatMap((name, i) => [
    [`shop_group_${i + 1}_png`, sign(name, '#e0c48c', '#b08a4e')],
    [`shop_group_${i + 1}_on_png`, sign(name, '#fffbe6', '#f7d584')],
  ]),
);

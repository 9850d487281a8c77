/** The icons of items, to stand on a quality frame. */
import { type ItemIcon, itemIcons, material } from '../itemIcons.ts';
import type { Brush, Picture, Pictures } from '../Picture.ts';
import { emblem } from './emblem.ts';
import { type GlyphName, glyph } from './glyph.ts';
import { circle, outward, shadowed, shape } from './paint.ts';

/** A small sign in a gold ring at the upper left, where neither amounts nor red dots stand. */
export function mark(brush: Brush, sign: GlyphName): void {
  shadowed(brush, '#00000099', 2, 1, () => shape(brush, circle(20, 20, 18), '#1d120b'));
  shape(brush, circle(20, 20, 17), '#e9c06a');
  shape(brush, circle(20, 20, 15), outward(brush, 20, 16, 16, '#3d655d', '#122524'));
  glyph(brush, sign, 20, 20, 23, '#ffeeb8');
}

export const itemPictures = (names: readonly ItemIcon[]): Pictures =>
  Object.fromEntries(
    names.map((name): [string, Picture] => {
      const [sign, stuff, also] = itemIcons[name] as (typeof itemIcons)[ItemIcon] & { 2?: GlyphName };
      const draw: Picture['draw'] = brush => {
        emblem(brush, sign, material[stuff], 48, 47, 78);
        if (also) mark(brush, also);
      };
      return [`icon_${name}_png`, { width: 96, height: 96, draw }];
    }),
  );

/** The icons of items, to stand on a quality frame. */
import { type ItemIcon, itemIcons, material } from '../itemIcons.ts';
import type { Picture, Pictures } from '../Picture.ts';
import { emblem } from './emblem.ts';

export const itemPictures = (names: readonly ItemIcon[]): Pictures =>
  Object.fromEntries(
    names.map((name): [string, Picture] => {
      const [sign, stuff] = itemIcons[name];
      const draw: Picture['draw'] = brush => emblem(brush, sign, material[stuff], 48, 47, 78);
      return [`icon_${name}_png`, { width: 96, height: 96, draw }];
    }),
  );

/** One icon for every kind of item, to stand on a quality frame. */
import { emblem } from '../draw/emblem.ts';
import { itemIcons, material } from '../itemIcons.ts';
import type { Picture, Pictures } from '../Picture.ts';

export const pictures: Pictures = Object.fromEntries(
  Object.entries(itemIcons).map(([name, [sign, stuff]]): [string, Picture] => [
    `icon_${name}_png`,
    { width: 96, height: 96, draw: brush => emblem(brush, sign, material[stuff], 48, 47, 78) },
  ]),
);

/** The totems, by their numbers: carved heads of beasts. */
import { ArtConst } from '#core/const/ArtConst';
import { emblem } from '../draw/emblem.ts';
import type { GlyphName } from '../draw/glyph.ts';
import type { Picture, Pictures } from '../Picture.ts';

const beasts: readonly (readonly [GlyphName, string])[] = [
  ['tortoise', '#4c9fd0'],
  ['tiger-head', '#dfe6ea'],
  ['eagle-head', '#ff8a3a'],
  ['dragon-head', '#4fc79a'],
  ['unicorn', '#ffd75a'],
];

export const pictures: Pictures = Object.fromEntries(
  beasts.map(([sign, colour], i): [string, Picture] => [
    ArtConst.TOTEM + (i + 1) + ArtConst.IMAGE,
    { width: 96, height: 96, draw: brush => emblem(brush, sign, colour, 48, 47, 80) },
  ]),
);

/** The totems, by their numbers: carved heads of beasts, and the poles on which they stand. */
import { ArtConst } from '#data/const/ArtConst';
import { darken, fade, lighten } from '../draw/colour.ts';
import { emblem } from '../draw/emblem.ts';
import { type GlyphName, glyph } from '../draw/glyph.ts';
import { circle, downward, outward, shadowed, shape } from '../draw/paint.ts';
import type { Picture, Pictures } from '../Picture.ts';

/**
 * The order is the numbering: the tortoise is 1 and the unicorn 5. Moving a row gives its pictures
 * another number, so new beasts belong at the end.
 */
const beasts: readonly (readonly [GlyphName, string])[] = [
  ['tortoise', '#4c9fd0'],
  ['tiger-head', '#dfe6ea'],
  ['eagle-head', '#ff8a3a'],
  ['dragon-head', '#4fc79a'],
  ['unicorn', '#ffd75a'],
];

const [WOOD, DARK, GOLD] = ['#a8703c', '#2c1608', '#ffd76a'];

/** A wooden pole with the beast's head before a shield in its colour, and wings beside it. */
const pole = (sign: GlyphName, colour: string): Picture => ({
  width: 220,
  height: 260,
  draw(brush) {
    const wood = downward(brush, 90, 250, lighten(WOOD, 0.35), WOOD, darken(WOOD, 0.5));
    shadowed(brush, '#00000088', 8, 5, () => {
      shape(brush, 'M76 96 L144 96 L140 246 L80 246 Z', wood, DARK, 4);
      shape(brush, 'M58 238 H162 L170 256 H50 Z', darken(WOOD, 0.35), DARK, 4);
      for (const side of [-1, 1]) {
        // Mirrors an offset about the middle of the pole: 33 becomes 143 on the right and 77 on
        // the left, just at the edge of the wood. The farthest tips, at 104, end at 6 and 214 of
        // the 220 points.
        const x = (offset: number) => 110 + side * offset;
        const wing = `M${x(33)} 142 L${x(102)} 112 L${x(96)} 134 L${x(104)} 146 L${x(84)} 154 L${x(84)} 170 L${x(32)} 178 Z`;
        shape(brush, wing, downward(brush, 112, 178, lighten(colour, 0.2), darken(colour, 0.35)), DARK, 4);
      }
    });
    // The bands leave the stretch from 191 to 222 free, and the mask at 206 sits in its middle.
    for (const y of [182, 222]) shape(brush, `M77 ${y} H143 V${y + 9} H77 Z`, GOLD, DARK, 2.4);
    glyph(brush, 'totem-mask', 110, 206, 30, fade(DARK, 0.8));
    shape(brush, 'M110 146 L122 160 L110 174 L98 160 Z', colour, DARK, 2.4);
    // The shield reaches down to 138 and hides the top of the pole, which begins at 96, so it has
    // to come after the wood.
    shadowed(brush, '#00000088', 8, 4, () =>
      shape(brush, circle(110, 72, 66), outward(brush, 110, 72, 66, '#5a3418', '#2a1508'), GOLD, 6),
    );
    shape(brush, circle(110, 72, 58), outward(brush, 110, 72, 58, fade(colour, 0.5), fade(colour, 0)));
    emblem(brush, sign, colour, 110, 72, 100);
  },
});

/**
 * Each beast yields two entries under the same number, the head alone and the pole.
 */
export const pictures: Pictures = Object.fromEntries(
  beasts.flatMap(([sign, colour], i): [string, Picture][] => [
    [
      ArtConst.TOTEM + (i + 1) + ArtConst.IMAGE,
      { width: 96, height: 96, draw: brush => emblem(brush, sign, colour, 48, 47, 80) },
    ],
    [ArtConst.TOTEM_POLE + (i + 1) + ArtConst.IMAGE, pole(sign, colour)],
  ]),
);

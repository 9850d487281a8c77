/** What the search for relics brings to light, the light in which it does, and its name. */
import { ArtConst } from '#data/const/ArtConst';
import { fade } from '../draw/colour.ts';
import { emblem } from '../draw/emblem.ts';
import type { GlyphName } from '../draw/glyph.ts';
import { beams } from '../draw/landscape.ts';
import { gilt, write } from '../draw/lettering.ts';
import { circle, outward, shape } from '../draw/paint.ts';
import type { Picture, Pictures } from '../Picture.ts';
import { titles } from '../titles.ts';

/**
 * Builds the two finds, a common and a great one, from a sign and two colours: beams first, a glow
 * that fades out at 96 over them, and the emblem on top. The flash and the lettered title in the
 * map below are drawn on their own.
 */
const find = (sign: GlyphName, colour: string, light: string): Picture => ({
  width: 240,
  height: 200,
  draw(brush) {
    beams(brush, 120, 110, 110, light, { count: 12, strength: 0.5 });
    shape(brush, circle(120, 110, 96), outward(brush, 120, 110, 96, fade(light, 0.7), fade(light, 0)));
    emblem(brush, sign, colour, 120, 112, 132);
  },
});

export const pictures: Pictures = {
  relic_find_png: find('open-treasure-chest', '#c8884a', '#ffe2a0'),
  relic_great_find_png: find('dragon-orb', '#ffc83a', '#fff0a0'),
  relic_flash_png: {
    width: 400,
    height: 400,
    draw(brush) {
      // The light stays almost solid up to 0.55 of the radius, which is 110 of 200, and then falls
      // to nothing at the rim, so no edge shows.
      const light = outward(
        brush,
        200,
        200,
        200,
        '#fffdf0',
        [0.55, fade('#fff3c0', 0.9)],
        fade('#ffd870', 0),
      );
      shape(brush, circle(200, 200, 200), light);
    },
  },
  [`${ArtConst.ACTIVITY_TITLE}relic_search${ArtConst.IMAGE}`]: {
    width: 330,
    height: 96,
    // A missing title gives an empty text instead of an error.
    draw: brush => write(brush, titles.relic_search ?? '', 165, 46, gilt(76)),
  },
};

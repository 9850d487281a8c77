/*
 * Draws a single icon, two white coins centred on a square.
 */
import { glyph } from '../draw/glyph.ts';
import type { Pictures } from '../Picture.ts';

export const pictures: Pictures = {
  icon_1001_png: { width: 88, height: 88, draw: brush => glyph(brush, 'two-coins', 44, 44, 80, '#fff') },
};

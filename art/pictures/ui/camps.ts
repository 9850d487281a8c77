/** Sign and colour of each camp of heroes, 1 to 5: mankind, immortals, demons, spirits, gods. */
import type { GlyphName } from '../../draw/glyph.ts';

export const camps: Readonly<Record<number, readonly [sign: GlyphName, colour: string]>> = {
  1: ['katana', '#c9432f'],
  2: ['lotus', '#2f7fcf'],
  3: ['evil-moon', '#8e44b8'],
  4: ['linden-leaf', '#2f9a63'],
  5: ['sun', '#e0a52e'],
};

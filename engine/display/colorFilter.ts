/** Colour effects of nodes: greyed out, glowing, hit. */
import { ColorMatrixFilter } from 'pixi.js';

/** Four rows of five numbers (factors of red, green, blue, alpha and an offset of 0 to 255). */
export type ColorMatrix = readonly number[];

/** Game code uses the same few matrices again and again, on many nodes. */
const filterCache = new WeakMap<ColorMatrix, ColorMatrixFilter>();

export function colorFilter(matrix: ColorMatrix): ColorMatrixFilter {
  let filter = filterCache.get(matrix);
  if (!filter) {
    filter = new ColorMatrixFilter({ resolution: 'inherit', antialias: 'inherit' });
    // Pixi counts offsets from 0 to 1.
    filter.matrix = matrix.map((n, i) => (i % 5 === 4 ? n / 255 : n)) as typeof filter.matrix;
    filterCache.set(matrix, filter);
  }
  return filter;
}

/** Colour effects of nodes: greyed out, glowing, hit. */
import { ColorMatrixFilter } from 'pixi.js';

/** Four rows of five numbers (factors of red, green, blue, alpha and an offset of 0 to 255). */
export type ColorMatrix = readonly number[];

/** Game code uses the same few matrices again and again, on many nodes. */
const filterCache = new WeakMap<ColorMatrix, ColorMatrixFilter>();

/** What the matrices make of an opaque colour. */
export function recolor(color: number, matrices: readonly ColorMatrix[]): { color: number; alpha: number } {
  let parts = [color >> 16, (color >> 8) & 255, color & 255, 255];
  for (const matrix of matrices) {
    parts = [0, 5, 10, 15].map(row => {
      const sum = parts.reduce((all, part, i) => all + part * (matrix[row + i] ?? 0), matrix[row + 4] ?? 0);
      return Math.round(Math.min(255, Math.max(0, sum)));
    });
  }
  const [red = 0, green = 0, blue = 0, alpha = 0] = parts;
  return { color: (red << 16) | (green << 8) | blue, alpha: alpha / 255 };
}

/** All that it leaves is grey. */
export const takesColor = (matrix: ColorMatrix): boolean =>
  [0, 1, 2, 3, 4].every(i => matrix[i] === matrix[i + 5] && matrix[i] === matrix[i + 10]);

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

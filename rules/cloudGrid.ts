/** The cells of a cloud layer, which are hexagons in a slanted square. Client and server walk by the same rules. */

export interface Place {
  readonly x: number;
  readonly y: number;
}

export const GRID_SIZE = 5;
export const START: Place = { x: 1, y: 1 };
/** Of the guard of the layer. */
export const CENTRE: Place = { x: 5, y: 5 };

export const isSame = (a: Place, b: Place): boolean => a.x === b.x && a.y === b.y;

/** Of the four diagonal cells only two touch. */
export function areNeighbours(a: Place, b: Place): boolean {
  const [dx, dy] = [b.x - a.x, b.y - a.y];
  return Math.max(Math.abs(dx), Math.abs(dy), Math.abs(dx + dy)) === 1;
}

/** Stamina. */
export const SWEEP_COST = 10;

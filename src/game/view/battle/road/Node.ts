/** A cell of the ground on which the heroes walk. */
export class Node {
  readonly x: number;
  readonly y: number;
  walkable = false;
  /** Of a step onto it. */
  costMultiplier = 1;

  // What the last search has found out: the cost from the start, that still to come by estimate, and both together.
  g = 0;
  h = 0;
  f = 0;
  parent: Node | null = null;

  constructor(x: number, y: number) {
    this.x = x;
    this.y = y;
  }
}

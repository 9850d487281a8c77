/** Finds the cheapest way over a grid, also across the corners of blocked cells. */
import { exchangeSort } from '#rules/exchangeSort';
import type { Grid } from './Grid.ts';
import type { Node } from './Node.ts';

const STRAIGHT = 1;
const DIAGONAL = Math.SQRT2;

type Heuristic = (node: Node, end: Node) => number;

const distance = (node: Node, end: Node) => [Math.abs(node.x - end.x), Math.abs(node.y - end.y)] as const;

export class AStar {
  /** Estimates what is left from a node to the end. */
  heuristic: Heuristic = AStar.diagonalDistance;

  /** Reached, but not gone on from. */
  private openList: Node[] = [];
  private closedList: Node[] = [];
  private path: Node[] = [];

  /** False when the end cannot be reached; the last path stays then. */
  findPath(grid: Grid): boolean {
    const { startNode: start, endNode: end } = grid;
    if (!start || !end) return false;
    this.openList = [];
    this.closedList = [];
    start.g = 0;
    start.h = start.f = this.heuristic(start, end);
    for (let current = start; current !== end; ) {
      this.expand(grid, current, end);
      exchangeSort(this.openList, (one, next) => one.f > next.f);
      const next = this.openList.shift();
      if (!next) {
        console.info(`No way leads from ${start.x}, ${start.y} to ${end.x}, ${end.y}`);
        return false;
      }
      current = next;
    }
    this.path = pathBetween(start, end);
    return true;
  }

  /** With both ends. Whoever walks it may take the nodes out. */
  get foundPath(): Node[] {
    return this.path;
  }

  get exploredNodes(): Node[] {
    return [...this.closedList, ...this.openList];
  }

  isOpen(node: Node): boolean {
    return this.openList.includes(node);
  }
  isClosed(node: Node): boolean {
    return this.closedList.includes(node);
  }

  /** What earlier searches have left in the nodes counts only for those that this one has reached. */
  private expand(grid: Grid, current: Node, end: Node): void {
    for (const node of grid.around(current)) {
      if (node === current || !node.walkable) continue;
      const step = node.x === current.x || node.y === current.y ? STRAIGHT : DIAGONAL;
      const g = current.g + step * node.costMultiplier;
      const h = this.heuristic(node, end);
      const isKnown = this.isOpen(node) || this.isClosed(node);
      if (isKnown && node.f <= g + h) continue;
      node.g = g;
      node.h = h;
      node.f = g + h;
      node.parent = current;
      if (!isKnown) this.openList.push(node);
    }
    this.closedList.push(current);
  }

  // ---- heuristics

  static diagonalDistance(node: Node, end: Node): number {
    const [dx, dy] = distance(node, end);
    const diagonal = Math.min(dx, dy);
    return DIAGONAL * diagonal + STRAIGHT * (dx + dy - 2 * diagonal);
  }

  static manhattanDistance(node: Node, end: Node): number {
    const [dx, dy] = distance(node, end);
    return STRAIGHT * (dx + dy);
  }

  static euclideanDistance(node: Node, end: Node): number {
    return STRAIGHT * Math.hypot(...distance(node, end));
  }
}

function pathBetween(start: Node, end: Node): Node[] {
  const path = [end];
  for (let node = end; node !== start && node.parent; node = node.parent) path.unshift(node.parent);
  return path;
}

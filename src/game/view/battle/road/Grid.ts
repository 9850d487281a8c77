/** The ground on which the heroes walk, in cells, and where their next way begins and ends. */
import { Node } from './Node.ts';

export class Grid {
  readonly numCols: number;
  readonly numRows: number;
  startNode: Node | null = null;
  endNode: Node | null = null;

  /** Column by column. */
  private readonly nodes: readonly (readonly Node[])[];

  constructor(numCols: number, numRows: number) {
    this.numCols = numCols;
    this.numRows = numRows;
    this.nodes = Array.from({ length: numCols }, (_, x) =>
      Array.from({ length: numRows }, (_, y) => new Node(x, y)),
    );
  }

  /** Nothing beyond the edges. */
  getNode(x: number, y: number): Node | null {
    return this.nodes[x]?.[y] ?? null;
  }

  setStartNode(x: number, y: number): void {
    this.startNode = this.getNode(x, y);
  }
  setEndNode(x: number, y: number): void {
    this.endNode = this.getNode(x, y);
  }

  setWalkable(x: number, y: number, walkable: boolean): void {
    const node = this.getNode(x, y);
    if (node) node.walkable = walkable;
  }

  /** The cells around the node and itself, column by column. */
  around({ x, y }: Node): Node[] {
    const columns = this.nodes.slice(Math.max(0, x - 1), x + 2);
    return columns.flatMap(column => column.slice(Math.max(0, y - 1), y + 2));
  }
}

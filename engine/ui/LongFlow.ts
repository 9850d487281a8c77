/** Reckons which cells of a long list can be seen, as if all of them stood there in one size. */
import { clamp, type Size } from '../display/DisplayNode.ts';
import { cellsAcross, type Layout } from '../display/layout.ts';

export class LongFlow {
  readonly horizontal: boolean;

  private readonly layout: Exclude<Layout, { kind: 'free' }>;
  private readonly cell: Size;
  /** Cells side by side, across the way the list scrolls. */
  private readonly lanes: number;
  private readonly gap: number;
  private readonly before: number;
  private readonly after: number;

  /** `width` is the list's own. */
  constructor(layout: LongFlow['layout'], cell: Size, width: number) {
    const { paddingLeft = 0, paddingRight = 0, paddingTop = 0, paddingBottom = 0 } = layout;
    this.layout = layout;
    this.horizontal = layout.kind === 'row';
    this.before = this.horizontal ? paddingLeft : paddingTop;
    this.after = this.horizontal ? paddingRight : paddingBottom;
    if (layout.kind === 'grid') {
      const { gapX, cellWidth = cell.width, cellHeight = cell.height } = layout;
      const fitting = cellsAcross(width - paddingLeft - paddingRight, cellWidth, gapX);
      this.cell = { width: cellWidth, height: cellHeight };
      this.lanes = layout.columns ?? Math.max(1, fitting);
      this.gap = layout.gapY ?? 0;
    } else {
      this.cell = cell;
      this.lanes = 1;
      this.gap = layout.gap ?? 0;
    }
  }

  /** How far it is from one line of cells to the next. */
  private get pitch(): number {
    return Math.max(1, (this.horizontal ? this.cell.width : this.cell.height) + this.gap);
  }

  /** The length of `count` cells, paddings included. */
  length(count: number): number {
    const lines = Math.ceil(count / this.lanes);
    return this.before + this.after + Math.max(0, lines * this.pitch - this.gap);
  }

  /** The cells, from one index up to another, that show when the list has scrolled by `place`. */
  visible(place: number, room: number, count: number): { start: number; end: number } {
    const from = place - this.before;
    const lines = Math.ceil(count / this.lanes);
    const first = clamp(Math.floor((from + this.gap) / this.pitch), 0, Math.max(0, lines - 1));
    const last = clamp(Math.ceil((from + room) / this.pitch), first + 1, lines);
    return { start: first * this.lanes, end: Math.min(count, last * this.lanes) };
  }

  /** A layout for the cells from `start` on that puts them where they would stand among all. */
  layoutFrom(start: number): Layout {
    const ahead = this.before + (start / this.lanes) * this.pitch;
    const side = this.horizontal ? { paddingLeft: ahead } : { paddingTop: ahead };
    const { width: cellWidth, height: cellHeight } = this.cell;
    const grid = this.layout.kind === 'grid' ? { columns: this.lanes, cellWidth, cellHeight } : {};
    return { ...this.layout, ...grid, ...side };
  }
}

/** Places the children of a group: by their constraints, or one after another in a row, a column or a grid. */
import { spansX, spansY } from './Constraints.ts';
import { clamp, type DisplayNode, type Size } from './DisplayNode.ts';

export type Align = 'start' | 'center' | 'end';
/** Room that is left over goes between the children, and as much above and below them. */
export type AlignDown = Align | 'spread';

interface Padding {
  paddingLeft?: number;
  paddingRight?: number;
  paddingTop?: number;
  paddingBottom?: number;
}

export interface RowLayout extends Padding {
  kind: 'row';
  gap?: number;
  /** Where the children stand along the row when it is wider than they are. */
  alignX?: Align;
  /** Where a child without own constraints stands across the row. */
  alignY?: Align;
}

export interface ColumnLayout extends Padding {
  kind: 'column';
  gap?: number;
  alignX?: Align;
  alignY?: AlignDown;
}

export interface GridLayout extends Padding {
  kind: 'grid';
  gapX?: number;
  gapY?: number;
  /** How many cells stand in a row; left out, as many as fit the width. */
  columns?: number;
  /** All cells have one size: this one, or that of the largest child. */
  cellWidth?: number;
  cellHeight?: number;
  alignX?: Align;
  alignY?: AlignDown;
}

/**
 * `free`: every child stands where its own place and constraints say. Along a row or a column, children sized by
 * percentage share the room that the others leave.
 */
export type Layout = { kind: 'free' } | RowLayout | ColumnLayout | GridLayout;

export const SHARE: Readonly<Record<Align, number>> = { start: 0, center: 0.5, end: 1 };

/**
 * The size that the children need in a group that is `width` wide (`NaN`: as wide as they need). Children pinned on
 * both sides or sized by percentage do not count.
 */
export function measureContent(layout: Layout, children: readonly DisplayNode[], width: number): Size {
  const flow = children.filter(c => c.pins.inFlow);
  if (layout.kind === 'free') return measureFree(flow, width);
  const padX = (layout.paddingLeft ?? 0) + (layout.paddingRight ?? 0);
  const padY = (layout.paddingTop ?? 0) + (layout.paddingBottom ?? 0);
  if (flow.length === 0) return { width: padX, height: padY };
  if (layout.kind === 'grid') {
    const { columns, cell } = gridOf(layout, flow, width - padX);
    const across = Math.min(columns, flow.length);
    const rows = Math.ceil(flow.length / columns);
    return {
      width: padX + across * cell.width + (across - 1) * (layout.gapX ?? 0),
      height: padY + rows * cell.height + (rows - 1) * (layout.gapY ?? 0),
    };
  }
  const gaps = (layout.gap ?? 0) * (flow.length - 1);
  const widths = flow.map(c => widthIn(c, Number.NaN, layout.kind === 'row'));
  const needed = padX + (layout.kind === 'row' ? sum(widths) + gaps : largest(widths));
  const inner = (Number.isNaN(width) ? needed : width) - padX;
  const given = layout.kind === 'row' ? shareRoom(flow, 'width', inner - gaps) : null;
  const heights = flow.map((c, i) =>
    heightIn(c, given?.[i] ?? widthIn(c, inner), Number.NaN, layout.kind === 'column'),
  );
  return {
    width: needed,
    height: padY + (layout.kind === 'column' ? sum(heights) + gaps : largest(heights)),
  };
}

function measureFree(children: readonly DisplayNode[], width: number): Size {
  const size = { width: 0, height: 0 };
  for (const child of children) {
    const p = child.pins;
    const own = widthIn(child, Number.NaN);
    size.width = Math.max(size.width, reach(p, ACROSS, child.placedX, own));
  }
  for (const child of children) {
    const p = child.pins;
    const own = heightIn(child, widthIn(child, Number.isNaN(width) ? size.width : width), Number.NaN);
    size.height = Math.max(size.height, reach(p, DOWN, child.placedY, own));
  }
  return size;
}

/** Gives every child its size and place inside `width` by `height`. */
export function arrange(
  layout: Layout,
  children: readonly DisplayNode[],
  width: number,
  height: number,
): void {
  if (layout.kind === 'free') {
    for (const child of children) pinDown(child, width, height);
    return;
  }
  const flow: DisplayNode[] = [];
  for (const child of children) {
    if (child.pins.inFlow) flow.push(child);
    else pinDown(child, width, height);
  }
  const left = layout.paddingLeft ?? 0;
  const top = layout.paddingTop ?? 0;
  const room = {
    left,
    top,
    width: width - left - (layout.paddingRight ?? 0),
    height: height - top - (layout.paddingBottom ?? 0),
  };
  if (layout.kind === 'row') arrangeRow(layout, flow, room);
  else if (layout.kind === 'column') arrangeColumn(layout, flow, room);
  else arrangeGrid(layout, flow, room);
}

/** What the padding leaves of a group. */
interface Room extends Size {
  readonly left: number;
  readonly top: number;
}

function arrangeRow(
  layout: RowLayout,
  flow: readonly DisplayNode[],
  { height, left, top, width }: Room,
): void {
  const gap = layout.gap ?? 0;
  const gaps = gap * (flow.length - 1);
  const widths = shareRoom(flow, 'width', width - gaps);
  let x = left + Math.max(0, width - sum(widths) - gaps) * SHARE[layout.alignX ?? 'start'];
  flow.forEach((child, i) => {
    const p = child.pins;
    const own = widths[i] ?? 0;
    const high = heightIn(child, own, height);
    child.settleSize(own, high);
    const y = pinned(p, DOWN, high, height) ?? (height - high) * SHARE[layout.alignY ?? 'start'];
    child.settlePlace(x, top + y);
    x += own + gap;
  });
}

function arrangeColumn(
  layout: ColumnLayout,
  flow: readonly DisplayNode[],
  { height, left, top, width }: Room,
): void {
  const gap = layout.gap ?? 0;
  const gaps = gap * (flow.length - 1);
  const widths = flow.map(c => widthIn(c, width));
  const heights = shareRoom(flow, 'height', height - gaps, widths);
  const spare = height - sum(heights) - gaps;
  const { before, between } = shareSpare(layout.alignY, spare, flow.length);
  let y = top + before;
  flow.forEach((child, i) => {
    const p = child.pins;
    const own = widths[i] ?? 0;
    const high = heights[i] ?? 0;
    child.settleSize(own, high);
    const x = pinned(p, ACROSS, own, width) ?? (width - own) * SHARE[layout.alignX ?? 'start'];
    child.settlePlace(left + x, y);
    y += high + gap + between;
  });
}

/** What room that is left over adds above `count` children or rows, and between them. */
function shareSpare(align: AlignDown = 'start', spare: number, count: number) {
  const room = Math.max(0, spare);
  if (align !== 'spread') return { before: room * SHARE[align], between: 0 };
  const part = room / (count + 1);
  return { before: part, between: part };
}

function arrangeGrid(
  layout: GridLayout,
  flow: readonly DisplayNode[],
  { height, left, top, width }: Room,
): void {
  if (flow.length === 0) return;
  const { columns, cell } = gridOf(layout, flow, width);
  const gapX = layout.gapX ?? 0;
  const across = Math.min(columns, flow.length);
  const used = across * cell.width + (across - 1) * gapX;
  const start = left + Math.max(0, width - used) * SHARE[layout.alignX ?? 'start'];
  const rows = Math.ceil(flow.length / columns);
  const step = cell.height + (layout.gapY ?? 0);
  const { before, between } = shareSpare(layout.alignY, height - rows * step + (layout.gapY ?? 0), rows);
  flow.forEach((child, i) => {
    const own = widthIn(child, cell.width);
    child.settleSize(own, heightIn(child, own, cell.height));
    child.settlePlace(
      start + (i % columns) * (cell.width + gapX),
      top + before + Math.floor(i / columns) * (step + between),
    );
  });
}

function pinDown(child: DisplayNode, width: number, height: number): void {
  const p = child.pins;
  const own = widthIn(child, width);
  const high = heightIn(child, own, height);
  child.settleSize(own, high);
  child.settlePlace(pinned(p, ACROSS, own, width), pinned(p, DOWN, high, height));
}

/**
 * How wide a child is in `room` points: its written width, then its constraints, then what its content asks for.
 * Room that nobody knows yet is `NaN` and gives those that span it nothing. Along a row only percentages span.
 */
function widthIn(child: DisplayNode, room: number, along = false): number {
  const p = child.pins;
  let width = child.written.width;
  if (Number.isNaN(width)) {
    if (p.percentWidth !== null) width = (room * p.percentWidth) / 100 || 0;
    else if (!along && spansX(p)) width = Math.max(0, room - (p.left ?? 0) - (p.right ?? 0)) || 0;
    else width = child.measuredSize.width;
  }
  return clamp(width, p.minWidth, p.maxWidth);
}

function heightIn(child: DisplayNode, width: number, room: number, along = false): number {
  const p = child.pins;
  let height = child.written.height;
  if (Number.isNaN(height)) {
    if (p.percentHeight !== null) height = (room * p.percentHeight) / 100 || 0;
    else if (!along && spansY(p)) height = Math.max(0, room - (p.top ?? 0) - (p.bottom ?? 0)) || 0;
    else height = child.sizeAt(width).height;
  }
  return clamp(height, p.minHeight, p.maxHeight);
}

/** Sizes along a row or column: children sized by percentage get at most what the others leave, in proportion. */
function shareRoom(
  flow: readonly DisplayNode[],
  side: 'width' | 'height',
  room: number,
  widths?: readonly number[],
): number[] {
  const sizeIn = (child: DisplayNode, i: number, space: number) =>
    side === 'width' ? widthIn(child, space, true) : heightIn(child, widths?.[i] ?? 0, space, true);
  const percentOf = (child: DisplayNode) =>
    Number.isNaN(child.written[side])
      ? ((side === 'width' ? child.pins.percentWidth : child.pins.percentHeight) ?? 0)
      : 0;
  const percent = sum(flow.map(percentOf));
  if (percent === 0) return flow.map((c, i) => sizeIn(c, i, room));
  const rest = room - sum(flow.map((c, i) => (percentOf(c) > 0 ? 0 : sizeIn(c, i, room))));
  const space = Math.max(0, Math.min(room, (rest * 100) / percent));
  return flow.map((c, i) => sizeIn(c, i, space));
}

/** A grid of unknown width has all its cells in one row. */
function gridOf(
  layout: GridLayout,
  flow: readonly DisplayNode[],
  width: number,
): { columns: number; cell: Size } {
  const cell = {
    width: layout.cellWidth ?? largest(flow.map(c => widthIn(c, Number.NaN))),
    height: 0,
  };
  cell.height = layout.cellHeight ?? largest(flow.map(c => heightIn(c, widthIn(c, cell.width), Number.NaN)));
  const fitting = cellsAcross(width, cell.width, layout.gapX);
  return { columns: layout.columns ?? clamp(fitting || flow.length, 1, flow.length), cell };
}

/** How many cells fit side by side. Their sum may come out a hair above the width that was made for them. */
export function cellsAcross(width: number, cellWidth: number, gap = 0): number {
  return Math.floor((width + gap) / (cellWidth + gap) + 1e-6);
}

/** The constraints that count across, and those that count down. */
const ACROSS = { near: 'left', far: 'right', center: 'centerX' } as const;
const DOWN = { near: 'top', far: 'bottom', center: 'centerY' } as const;
type Axis = typeof ACROSS | typeof DOWN;
type Pins = DisplayNode['pins'];

function pinned(pins: Pins, axis: Axis, size: number, room: number): number | null {
  const near = pins[axis.near];
  const far = pins[axis.far];
  const center = pins[axis.center];
  if (center !== null) return (room - size) / 2 + center;
  if (near !== null) return near;
  return far !== null ? room - size - far : null;
}

/** How much room a child needs from the edge that it stands by. */
function reach(pins: Pins, axis: Axis, place: number, size: number): number {
  const near = pins[axis.near];
  const far = pins[axis.far];
  const center = pins[axis.center];
  if (near !== null && far !== null) return size;
  if (center !== null) return size + 2 * Math.abs(center);
  return (near ?? far ?? place) + size;
}

function sum(values: readonly number[]): number {
  return values.reduce((a, b) => a + b, 0);
}

function largest(values: readonly number[]): number {
  return values.reduce((a, b) => Math.max(a, b), 0);
}

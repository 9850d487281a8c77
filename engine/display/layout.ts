/** Places the children of a group: by their constraints, or one after another in a row, a column or a grid. */
import { type Constraints, clamp, type DisplayNode, type Size } from './DisplayNode.ts';

export type Align = 'start' | 'center' | 'end';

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
  alignY?: Align;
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
}

/** `free`: every child stands where its own place and constraints say. */
export type Layout = { kind: 'free' } | RowLayout | ColumnLayout | GridLayout;

const SHARE: Record<Align, number> = { start: 0, center: 0.5, end: 1 };

/** The size that the children need. Children pinned on both sides or sized by percentage do not count. */
export function measureContent(layout: Layout, children: readonly DisplayNode[]): Size {
  const size = { width: 0, height: 0 };
  const flow = layout.kind === 'free' ? [] : children.filter(c => c.pins.inFlow);
  if (flow.length > 0) {
    const sizes = flow.map(wantedSize);
    if (layout.kind === 'row') {
      size.width = sum(sizes.map(s => s.width)) + (layout.gap ?? 0) * (flow.length - 1);
      size.height = largest(sizes.map(s => s.height));
    } else if (layout.kind === 'column') {
      size.width = largest(sizes.map(s => s.width));
      size.height = sum(sizes.map(s => s.height)) + (layout.gap ?? 0) * (flow.length - 1);
    } else if (layout.kind === 'grid') {
      const cell = gridCell(layout, flow);
      const columns = layout.columns ?? flow.length;
      const across = Math.min(columns, flow.length);
      const rows = Math.ceil(flow.length / columns);
      size.width = across * cell.width + (across - 1) * (layout.gapX ?? 0);
      size.height = rows * cell.height + (rows - 1) * (layout.gapY ?? 0);
    }
    const pad = layout as Padding;
    size.width += (pad.paddingLeft ?? 0) + (pad.paddingRight ?? 0);
    size.height += (pad.paddingTop ?? 0) + (pad.paddingBottom ?? 0);
    return size;
  }
  for (const child of children) {
    if (!child.pins.inFlow) continue;
    const wanted = wantedSize(child);
    const p = child.pins;
    size.width = Math.max(size.width, needed(p.left, p.right, p.centerX, child.placedX, wanted.width));
    size.height = Math.max(size.height, needed(p.top, p.bottom, p.centerY, child.placedY, wanted.height));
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
  const flow = layout.kind === 'free' ? [] : children.filter(c => c.pins.inFlow);
  const pad = layout as Padding;
  const left = pad.paddingLeft ?? 0;
  const top = pad.paddingTop ?? 0;
  const innerWidth = width - left - (pad.paddingRight ?? 0);
  const innerHeight = height - top - (pad.paddingBottom ?? 0);

  if (layout.kind === 'row') {
    const gap = layout.gap ?? 0;
    const sizes = flow.map(c => sizeWithin(c, innerWidth, innerHeight));
    const content = sum(sizes.map(s => s.width)) + gap * (flow.length - 1);
    let x = left + Math.max(0, innerWidth - content) * SHARE[layout.alignX ?? 'start'];
    flow.forEach((child, i) => {
      const size = sizes[i] as Size;
      child.settleSize(size.width, size.height);
      child.settlePlace(x, top + across(child.pins, 'y', size.height, innerHeight, layout.alignY ?? 'start'));
      x += size.width + gap;
    });
  } else if (layout.kind === 'column') {
    const gap = layout.gap ?? 0;
    const sizes = flow.map(c => sizeWithin(c, innerWidth, innerHeight));
    const content = sum(sizes.map(s => s.height)) + gap * (flow.length - 1);
    let y = top + Math.max(0, innerHeight - content) * SHARE[layout.alignY ?? 'start'];
    flow.forEach((child, i) => {
      const size = sizes[i] as Size;
      child.settleSize(size.width, size.height);
      child.settlePlace(left + across(child.pins, 'x', size.width, innerWidth, layout.alignX ?? 'start'), y);
      y += size.height + gap;
    });
  } else if (layout.kind === 'grid') {
    const cell = gridCell(layout, flow);
    const gapX = layout.gapX ?? 0;
    const gapY = layout.gapY ?? 0;
    const fitting = Math.max(1, Math.floor((innerWidth + gapX) / (cell.width + gapX)));
    const columns = layout.columns ?? fitting;
    const used = Math.min(columns, flow.length);
    const content = used * cell.width + (used - 1) * gapX;
    const start = left + Math.max(0, innerWidth - content) * SHARE[layout.alignX ?? 'start'];
    flow.forEach((child, i) => {
      const size = sizeWithin(child, cell.width, cell.height);
      child.settleSize(size.width, size.height);
      child.settlePlace(
        start + (i % columns) * (cell.width + gapX),
        top + Math.floor(i / columns) * (cell.height + gapY),
      );
    });
  }
  for (const child of children) {
    if (layout.kind === 'free' || !child.pins.inFlow) pinDown(child, width, height);
  }
}

function pinDown(child: DisplayNode, width: number, height: number): void {
  const size = sizeWithin(child, width, height);
  child.settleSize(size.width, size.height);
  const p = child.pins;
  child.settlePlace(
    pinned(p.left, p.right, p.centerX, size.width, width),
    pinned(p.top, p.bottom, p.centerY, size.height, height),
  );
}

/** Written size, then constraints, then the measured size. */
function sizeWithin(child: DisplayNode, width: number, height: number): Size {
  const p = child.pins;
  const wanted = child.measuredSize;
  const spanX = p.left !== null && p.right !== null ? width - p.left - p.right : share(p.percentWidth, width);
  const spanY =
    p.top !== null && p.bottom !== null ? height - p.top - p.bottom : share(p.percentHeight, height);
  return {
    width: clamp(firstNumber(child.written.width, spanX, wanted.width), p.minWidth, p.maxWidth),
    height: clamp(firstNumber(child.written.height, spanY, wanted.height), p.minHeight, p.maxHeight),
  };
}

/** What a child asks for before its parent has a size. */
function wantedSize(child: DisplayNode): Size {
  const p = child.pins;
  const spansX = (p.left !== null && p.right !== null) || p.percentWidth !== null;
  const spansY = (p.top !== null && p.bottom !== null) || p.percentHeight !== null;
  const wanted = child.measuredSize;
  return {
    width: clamp(firstNumber(child.written.width, spansX ? 0 : wanted.width), p.minWidth, p.maxWidth),
    height: clamp(firstNumber(child.written.height, spansY ? 0 : wanted.height), p.minHeight, p.maxHeight),
  };
}

function gridCell(layout: GridLayout, flow: readonly DisplayNode[]): Size {
  return {
    width: layout.cellWidth ?? largest(flow.map(c => wantedSize(c).width)),
    height: layout.cellHeight ?? largest(flow.map(c => wantedSize(c).height)),
  };
}

function pinned(
  near: number | null,
  far: number | null,
  center: number | null,
  size: number,
  room: number,
): number | null {
  if (center !== null) return (room - size) / 2 + center;
  if (near !== null) return near;
  return far !== null ? room - size - far : null;
}

function needed(
  near: number | null,
  far: number | null,
  center: number | null,
  place: number,
  size: number,
): number {
  if (near !== null && far !== null) return size;
  if (center !== null) return size + 2 * Math.abs(center);
  return (near ?? far ?? place) + size;
}

function across(p: Readonly<Constraints>, axis: 'x' | 'y', size: number, room: number, align: Align): number {
  const own =
    axis === 'x'
      ? pinned(p.left, p.right, p.centerX, size, room)
      : pinned(p.top, p.bottom, p.centerY, size, room);
  return own ?? (room - size) * SHARE[align];
}

function share(percent: number | null, room: number): number {
  return percent === null ? Number.NaN : (room * percent) / 100;
}

function firstNumber(...values: number[]): number {
  return values.find(v => !Number.isNaN(v)) ?? 0;
}

function sum(values: readonly number[]): number {
  return values.reduce((a, b) => a + b, 0);
}

function largest(values: readonly number[]): number {
  return values.reduce((a, b) => Math.max(a, b), 0);
}

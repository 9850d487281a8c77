/** The lines of a bracket: from sixteen slots, eight on each side, over their joints to the middle. */
import { type Group, Rect } from '#engine';

/** Those on the left come first, from top to bottom. */
export const SLOTS = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15, 16] as const;

export interface Point {
  readonly x: number;
  readonly y: number;
}

/**
 * The slots, and level by level the joints that two points of the level before lead to; the last one lies in the middle.
 * `steps` are the distances of the joints from the slots.
 */
export function jointsOf(slots: readonly Point[], steps: readonly number[]): Point[][] {
  const levels: Point[][] = [[...slots]];
  for (const step of steps) {
    const before = levels.at(-1) ?? [];
    const half = before.length / 2;
    levels.push(
      pairsOf(before).map(([one, other], i) => {
        const isLeft = 2 * i < half;
        const edge = slots[isLeft ? 0 : slots.length - 1]?.x ?? 0;
        return { x: edge + (isLeft ? step : -step), y: (one.y + other.y) / 2 };
      }),
    );
  }
  const middle = pairsOf(levels.at(-1) ?? []).map(([one, other]) => ({ x: (one.x + other.x) / 2, y: one.y }));
  return [...levels, middle];
}

const pairsOf = (points: readonly Point[]): [Point, Point][] =>
  points.flatMap((one, i) => {
    const other = points[i + 1];
    return i % 2 === 0 && other ? [[one, other] as [Point, Point]] : [];
  });

interface Pen {
  readonly width: number;
  readonly color: number;
}

/** Sideways first, then up or down. */
export function drawElbow(layer: Group, from: Point, to: Point, pen: Pen): void {
  addBar(layer, from, { x: to.x, y: from.y }, pen);
  addBar(layer, { x: to.x, y: from.y }, to, pen);
}

export function drawBracket(layer: Group, levels: readonly (readonly Point[])[], pen: Pen): void {
  for (const [level, points] of levels.entries()) {
    for (const [i, point] of points.entries()) {
      const next = levels[level + 1]?.[Math.floor(i / 2)];
      if (next) drawElbow(layer, point, next, pen);
    }
  }
}

function addBar(layer: Group, from: Point, to: Point, { width, color }: Pen): void {
  const bar = new Rect();
  bar.color = color;
  bar.x = Math.min(from.x, to.x) - width / 2;
  bar.y = Math.min(from.y, to.y) - width / 2;
  bar.width = Math.abs(from.x - to.x) + width;
  bar.height = Math.abs(from.y - to.y) + width;
  layer.addChild(bar);
}

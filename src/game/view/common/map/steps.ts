/** How figures walk on maps. */
import type { DisplayNode, Group } from '#engine';

/** What the skin piece of the same name makes: the ground, and the units on it. */
export type MapLayer = Group & { readonly unitGrp: Group };

export interface Walker extends DisplayNode {
  /** 1 to the right, -1 to the left; it begins to walk. */
  setFacing(side: 1 | -1): void;
  /** It stands again. */
  stopAnimation(): void;
}

export interface Point {
  readonly x: number;
  readonly y: number;
}

export interface Area extends Point {
  readonly width: number;
  readonly height: number;
}

const approach = (from: number, to: number, way: number): number =>
  Math.abs(to - from) <= way ? to : from + Math.sign(to - from) * way;

/** `way` points on each axis, and not past the target: slanting walks are faster. */
export function stepTowards(node: DisplayNode, { x, y }: Point, way: number): void {
  node.x = approach(node.x, x, way);
  node.y = approach(node.y, y, way);
}

export const within = (value: number, least: number, most: number): number =>
  Math.max(least, Math.min(most, value));

export const randomPoint = ({ x, y, width, height }: Area): Point => ({
  x: x + Math.random() * width,
  y: y + Math.random() * height,
});

/** Who stands lower on the map stands before the others. Runs in every frame, so it asks for no new layout. */
export function sortByDepth(unitGrp: Group): void {
  const feet = new Map(
    unitGrp.children.map(unit => [unit, unit.placedY - unit.pivotY + unit.settled.height]),
  );
  const foot = (unit: DisplayNode) => feet.get(unit) ?? 0;
  const units = [...unitGrp.children].sort((a, b) => foot(a) - foot(b));
  units.forEach((unit, index) => {
    if (unitGrp.childAt(index) !== unit) unitGrp.setIndex(unit, index);
  });
}

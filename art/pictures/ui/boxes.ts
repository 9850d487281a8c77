/** Rounded boxes, which all panels, buttons and frames are built of: edges in layers, gloss, depth. */
import { circle, downward, outward, type Paint, rounded, shadowed, shape, within } from '../../draw/paint.ts';
import type { Brush, Picture } from '../../Picture.ts';

export interface Box {
  x: number;
  y: number;
  w: number;
  h: number;
  /** Corner radius; half the height gives a pill. */
  r: number;
}

/** One colour, or several that run from top to bottom. */
export type Tint = string | readonly string[];

export const box = (x: number, y: number, w: number, h: number, r = 0): Box => ({ x, y, w, h, r });

export const disc = (x: number, y: number, radius: number): Box =>
  box(x - radius, y - radius, radius * 2, radius * 2, radius);

export const inset = (b: Box, by: number): Box =>
  box(b.x + by, b.y + by, b.w - 2 * by, b.h - 2 * by, Math.max(0, b.r - by));

export const outline = (b: Box) => rounded(b.x, b.y, b.w, b.h, Math.min(b.r, b.w / 2, b.h / 2));

const paint = (brush: Brush, b: Box, tint: Tint): Paint =>
  typeof tint === 'string' ? tint : downward(brush, b.y, b.y + b.h, ...tint);

export const fill = (brush: Brush, b: Box, tint: Tint) => shape(brush, outline(b), paint(brush, b, tint));

/** An edge in layers, from the outside in: thickness and tint of each. Returns the box that is left inside. */
export function edges(brush: Brush, b: Box, layers: readonly (readonly [number, Tint])[]): Box {
  let rest = b;
  for (const [thickness, tint] of layers) {
    fill(brush, rest, tint);
    rest = inset(rest, thickness);
  }
  return rest;
}

/** A line just inside the box. */
export const line = (brush: Brush, b: Box, width: number, tint: Tint) =>
  shape(brush, outline(inset(b, width / 2)), null, paint(brush, b, tint), width);

/** A soft darkening along the inner edge: the box lies deeper than what surrounds it. */
export function sunken(brush: Brush, b: Box, down: number, blur: number, colour: string): void {
  within(brush, outline(b), () =>
    shadowed(brush, colour, blur, down, () => {
      const frame = rounded(b.x - 60, b.y - 60, b.w + 120, b.h + 120, 0);
      frame.addPath(outline(b));
      brush.fillStyle = '#000';
      brush.fill(frame, 'evenodd');
    }),
  );
}

/** Light from above on a round body: a bright cap that fades towards the middle. */
export function gloss(brush: Brush, b: Box, strength: number, share = 0.5): void {
  const cap = { ...inset(b, 3), h: (b.h - 6) * share };
  within(brush, outline(inset(b, 2)), () =>
    fill(brush, cap, [`rgba(255,255,255,${strength})`, `rgba(255,255,255,${strength * 0.1})`]),
  );
}

/** A round body lit from above its middle. */
export const ball = (brush: Brush, x: number, y: number, radius: number, inner: string, outer: string) =>
  shape(brush, outline(disc(x, y, radius)), outward(brush, x, y - radius * 0.25, radius * 1.2, inner, outer));

/** A flat ring around the origin. */
export function ring(brush: Brush, outer: number, inner: number, paint: Paint): void {
  const path = circle(0, 0, outer);
  path.addPath(circle(0, 0, inner));
  brush.fillStyle = paint;
  brush.fill(path, 'evenodd');
}

/** A picture that stretches between its ends, which are `end` points wide. */
export function stretching(
  height: number,
  end: number,
  draw: (brush: Brush, width: number) => void,
): Picture {
  const width = 2 * end + 8;
  return { width, height, slice: [end, 0, end, 0], draw: brush => draw(brush, width) };
}

/** Calls `draw` once for every corner, with the corner as the origin and the inside to the right and below. */
export function eachCorner(brush: Brush, b: Box, draw: (isUpper: boolean) => void): void {
  const columns = [[b.x, 1] as const, [b.x + b.w, -1] as const];
  const rows = [[b.y, 1] as const, [b.y + b.h, -1] as const];
  for (const [x, right] of columns) {
    for (const [y, down] of rows) {
      brush.save();
      brush.translate(x, y);
      brush.scale(right, down);
      draw(down > 0);
      brush.restore();
    }
  }
}

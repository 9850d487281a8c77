/** How all parts of the dolls are painted: dark outline, light from the upper right, a soft shade at the left. */
import { Path2D } from '@napi-rs/canvas';
import { darken, fade, lighten } from '../../draw/colour.ts';
import { across, apart, shape } from '../../draw/paint.ts';
import type { Brush } from '../../Picture.ts';
import type { Part } from '../../Skeleton.ts';

export const INK = '#1d120b';
export const SKIN = '#f8dcb8';

/** In the place of a part that somebody has not. */
export const NOTHING: Part = { room: [0, 0, 2, 2], draw() {} };

/** The same part, wider and taller around its joint. */
export const stretched = ({ room: [left, top, right, bottom], draw }: Part, x: number, y: number): Part => ({
  room: [left * x, top * y, right * x, bottom * y],
  draw(brush) {
    brush.scale(x, y);
    draw(brush);
  },
});

/** Fills a part, shades its left side and draws its outline; `detail` paints inside the part. */
export function cutOut(
  brush: Brush,
  outline: string,
  colour: string,
  [left, right]: readonly [number, number],
  detail?: () => void,
): void {
  const path = new Path2D(outline);
  shape(
    brush,
    path,
    across(
      brush,
      left,
      right,
      darken(colour, 0.3),
      [0.34, darken(colour, 0.06)],
      [0.75, lighten(colour, 0.1)],
      lighten(colour, 0.2),
    ),
  );
  if (detail) {
    apart(brush, () => {
      brush.clip(path);
      detail();
    });
  }
  shape(brush, path, null, INK, 3);
}

/** Folds, seams and strands: thin lines in a darker tone of the part. */
export const crease = (brush: Brush, lines: string, colour: string, width = 2.4, depth = 0.4) =>
  shape(brush, lines, null, fade(darken(colour, depth), 0.75), width);

/** A bright line along an edge that catches the light. */
export const gleam = (brush: Brush, lines: string, colour: string, width = 2.4) =>
  shape(brush, lines, null, fade(lighten(colour, 0.55), 0.7), width);

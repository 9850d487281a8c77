/** A sign painted like a small object: dark outline, light from above, its own colour. What item icons are made of. */
import type { Brush } from '../Picture.ts';
import { darken, fade, lighten } from './colour.ts';
import { type GlyphName, glyphPath } from './glyph.ts';
import { apart, downward, shadowed } from './paint.ts';

/** Side of the square that signs are drawn in. */
const SIDE = 512;

export function emblem(
  brush: Brush,
  name: GlyphName,
  colour: string,
  x: number,
  y: number,
  size: number,
): void {
  const path = glyphPath(name);
  const unit = SIDE / size;
  apart(brush, () => {
    brush.translate(x - size / 2, y - size / 2);
    brush.scale(1 / unit, 1 / unit);
    brush.lineJoin = 'round';

    brush.strokeStyle = darken(colour, 0.82);
    brush.lineWidth = 4.4 * unit;
    shadowed(brush, '#0000008c', 3 * unit, 3 * unit, () => brush.stroke(path));

    const body = [lighten(colour, 0.62), [0.45, lighten(colour, 0.12)], darken(colour, 0.34)] as const;
    brush.fillStyle = downward(brush, 40, 472, ...body);
    brush.fill(path);

    // A highlight that follows the sign's own upper edges.
    brush.clip(path);
    brush.translate(0, 1.6 * unit);
    brush.strokeStyle = fade('#ffffff', 0.5);
    brush.lineWidth = 1.6 * unit;
    brush.stroke(path);
  });
}

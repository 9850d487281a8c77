/** Signs from the game-icons collection, in any colour and size: the drawings inside icons and buttons. */
import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import type collection from '@iconify-json/game-icons/icons.json';
import { Path2D } from '@napi-rs/canvas';
import type { Brush } from '../Picture.ts';
import { apart, type Paint } from './paint.ts';

export type GlyphName = keyof (typeof collection)['icons'];

const { icons }: typeof collection = JSON.parse(
  readFileSync(createRequire(import.meta.url).resolve('@iconify-json/game-icons/icons.json'), 'utf8'),
);

/** Every sign is one path in a square of this side. */
const SIDE = 512;

/** The sign's outline in its own square of 512. */
export function glyphPath(name: GlyphName): Path2D {
  const { body } = icons[name];
  return new Path2D(body.slice(body.indexOf(' d="') + 4, body.lastIndexOf('"')));
}

/** Draws a sign centred on x and y; a paint with a gradient counts in the sign's square of 512. */
export function glyph(brush: Brush, name: GlyphName, x: number, y: number, size: number, fill: Paint): void {
  apart(brush, () => {
    brush.translate(x - size / 2, y - size / 2);
    brush.scale(size / SIDE, size / SIDE);
    brush.fillStyle = fill;
    brush.fill(glyphPath(name));
  });
}

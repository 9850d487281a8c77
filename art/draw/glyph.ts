/**
 * Signs in any colour and size: the drawings inside icons and buttons. They are from the game-icons collection, which knows
 * no seals and tokens of this country.
 */
import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import type collection from '@iconify-json/game-icons/icons.json';
import { Path2D } from '@napi-rs/canvas';
import type { Brush } from '../Picture.ts';
import { apart, type Paint } from './paint.ts';

/** Drawn like the others; holes run against the clock. */
const OWN = {
  /** A square seal with its carved face below and a crouching beast for a handle. */
  'beast-seal':
    'M76 304 H436 V468 H76 Z M108 334 V438 H404 V334 Z M132 354 H152 V418 H132 Z M172 354 H276 V372 H172 Z M172 400 H276 V418 H172 Z M214 372 H234 V400 H214 Z M296 354 H380 V372 H316 V400 H360 V386 H380 V418 H296 Z M108 252 H404 V284 H108 Z M150 234 C140 178 170 140 214 136 C216 92 258 62 300 72 L322 44 L336 82 C368 96 380 128 368 154 L396 174 L364 192 C368 208 364 222 354 234 H304 C302 214 284 204 262 206 C240 208 228 218 226 234 Z M312 108 V126 H330 V108 Z M140 206 C92 190 90 132 130 106 C122 142 134 158 158 164 Z',
  /** A plaque to hang on a belt, with an arrow that points up. */
  'belt-token':
    'M256 28 C286 28 300 56 330 62 H372 C384 62 392 70 392 82 V404 C392 438 330 444 256 484 C182 444 120 438 120 404 V82 C120 70 128 62 140 62 H182 C212 56 226 28 256 28 Z M256 74 C242 74 232 84 232 98 C232 112 242 122 256 122 C270 122 280 112 280 98 C280 84 270 74 256 74 Z M152 150 V392 C170 410 214 420 256 442 C298 420 342 410 360 392 V150 Z M256 176 L336 262 H292 V322 H220 V262 H176 Z M220 344 H292 V376 H220 Z',
} as const;

export type GlyphName = keyof (typeof collection)['icons'] | keyof typeof OWN;

const { icons }: typeof collection = JSON.parse(
  readFileSync(createRequire(import.meta.url).resolve('@iconify-json/game-icons/icons.json'), 'utf8'),
);

/** Every sign is one path in a square of this side. */
const SIDE = 512;

/** The sign's outline in its own square of 512. */
export function glyphPath(name: GlyphName): Path2D {
  if (name in OWN) return new Path2D(OWN[name as keyof typeof OWN]);
  const { body } = icons[name as keyof typeof icons];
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

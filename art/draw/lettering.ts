/** Brush-written Chinese: the few words that are pictures, such as the game's name and the cries of battle. */
import { createRequire } from 'node:module';
import { GlobalFonts } from '@napi-rs/canvas';
import type { Brush } from '../Picture.ts';
import { apart, downward, type Stops, shadowed } from './paint.ts';

const BRUSH = 'Ma Shan Zheng';
GlobalFonts.registerFromPath(
  createRequire(import.meta.url).resolve(
    '@fontsource/ma-shan-zheng/files/ma-shan-zheng-chinese-simplified-400-normal.woff2',
  ),
  BRUSH,
);

export interface Writing {
  size: number;
  /** From top to bottom of the letters. */
  colours: Stops;
  /** Colour and width of the edge around the letters. */
  edge?: readonly [string, number];
  spacing?: number;
}

/** Writes one line centred on x and y. */
export function write(brush: Brush, text: string, x: number, y: number, style: Writing): void {
  const { size, colours, edge, spacing = 0 } = style;
  apart(brush, () => {
    brush.font = `${size}px "${BRUSH}"`;
    brush.letterSpacing = `${spacing}px`;
    brush.textAlign = 'center';
    brush.textBaseline = 'alphabetic';
    const left = x + spacing / 2;
    const line = y + size * 0.34;
    if (edge) {
      const [colour, width] = edge;
      shadowed(brush, '#00000099', size * 0.06, size * 0.04, () => {
        brush.strokeStyle = colour;
        brush.lineWidth = width * 2;
        brush.lineJoin = 'round';
        brush.strokeText(text, left, line);
      });
    }
    brush.fillStyle = downward(brush, y - size * 0.5, y + size * 0.5, ...colours);
    brush.fillText(text, left, line);
  });
}

/** Letters of gold with an edge of dark red. */
export const gilt = (size: number): Writing => ({
  size,
  colours: ['#fffbe0', '#ffe79a', [0.55, '#f0b93a'], '#b3701c'],
  edge: ['#4a120c', size * 0.07],
});

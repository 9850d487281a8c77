/** Makes every colour readable on the dark bands of tips and news. */
import type { TextElement } from '#engine';

const EDGE = { stroke: 1.3, strokeColor: 0xfff1d0 };
/** Of 255. */
const BRIGHT = 128;

/** Dark letters get a light edge. */
export const withEdges = (line: readonly TextElement[]): TextElement[] =>
  line.map(({ text, style }) => ({
    text,
    style: brightness(style?.textColor ?? 0xffffff) < BRIGHT ? { ...EDGE, ...style } : { ...style },
  }));

function brightness(color: number): number {
  const [red, green, blue] = [color >> 16, (color >> 8) & 255, color & 255] as const;
  return 0.3 * red + 0.59 * green + 0.11 * blue;
}

/** What every picture is painted with: gradients, shadows, glow, soft edges, outlined shapes. */
import { createCanvas, Path2D } from '@napi-rs/canvas';
import type { Brush } from '../Picture.ts';
import { fade } from './colour.ts';

/** Colours from start to end at equal distances, or with their places from 0 to 1. */
export type Stops = readonly (string | readonly [number, string])[];

type Gradient = ReturnType<Brush['createLinearGradient']>;
export type Paint = string | Gradient;

function withStops(gradient: Gradient, stops: Stops): Gradient {
  stops.forEach((stop, index) => {
    const [place, colour] = typeof stop === 'string' ? [index / Math.max(1, stops.length - 1), stop] : stop;
    gradient.addColorStop(place, colour);
  });
  return gradient;
}

/** From top to bottom. */
export const downward = (brush: Brush, top: number, bottom: number, ...stops: Stops) =>
  withStops(brush.createLinearGradient(0, top, 0, bottom), stops);

export const across = (brush: Brush, left: number, right: number, ...stops: Stops) =>
  withStops(brush.createLinearGradient(left, 0, right, 0), stops);

/** From the centre outwards. */
export const outward = (brush: Brush, x: number, y: number, radius: number, ...stops: Stops) =>
  withStops(brush.createRadialGradient(x, y, 0, x, y, radius), stops);

export const rounded = (x: number, y: number, width: number, height: number, radius: number) => {
  const path = new Path2D();
  path.roundRect(x, y, width, height, radius);
  return path;
};

export const circle = (x: number, y: number, radius: number) => {
  const path = new Path2D();
  path.arc(x, y, radius, 0, Math.PI * 2);
  return path;
};

/** Fills a shape and, where a line is given, draws its outline centred on the edge. */
export function shape(
  brush: Brush,
  path: Path2D | string,
  fill: Paint | null,
  line?: Paint,
  width = 2,
): void {
  const outline = typeof path === 'string' ? new Path2D(path) : path;
  if (fill) {
    brush.fillStyle = fill;
    brush.fill(outline);
  }
  if (line) {
    brush.strokeStyle = line;
    brush.lineWidth = width;
    brush.lineJoin = 'round';
    brush.lineCap = 'round';
    brush.stroke(outline);
  }
}

/** A strip from the left edge of a picture to its right one that fades at both ends. */
export const fadingStrip = (brush: Brush, width: number, top: number, height: number, colour: string) =>
  shape(
    brush,
    `M0 ${top} H${width} V${top + height} H0 Z`,
    across(brush, 0, width, fade(colour, 0), [0.2, colour], [0.8, colour], fade(colour, 0)),
  );

/** Runs `paint` and takes back every setting that it changed. */
export function apart(brush: Brush, paint: () => void): void {
  brush.save();
  paint();
  brush.restore();
}

export const within = (brush: Brush, path: Path2D, paint: () => void) =>
  apart(brush, () => {
    brush.clip(path);
    paint();
  });

/** All that `paint` draws throws a shadow; sizes are points, which canvas shadows alone would not respect. */
export function shadowed(brush: Brush, colour: string, blur: number, down: number, paint: () => void): void {
  apart(brush, () => {
    const { a, b } = brush.getTransform();
    const scale = Math.hypot(a, b);
    brush.shadowColor = colour;
    brush.shadowBlur = blur * scale;
    brush.shadowOffsetY = down * scale;
    paint();
  });
}

/** Light around whatever `paint` draws. */
export const glowing = (brush: Brush, colour: string, blur: number, paint: () => void) =>
  shadowed(brush, colour, blur, 0, paint);

/**
 * All that `paint` draws on the brush that it gets comes out blurred. It is drawn small first, since blur hides detail:
 * so it costs a fraction of the time.
 */
export function blurred(brush: Brush, radius: number, paint: (soft: Brush) => void): void {
  const { a, b, c, d, e, f } = brush.getTransform();
  const { width, height } = brush.canvas;
  const pixels = radius * Math.hypot(a, b);
  const share = Math.min(1, 3 / pixels);
  const soft = createCanvas(Math.ceil(width * share), Math.ceil(height * share)).getContext('2d');
  soft.setTransform(a * share, b * share, c * share, d * share, e * share, f * share);
  paint(soft);
  apart(brush, () => {
    brush.resetTransform();
    brush.filter = `blur(${pixels}px)`;
    brush.drawImage(soft.canvas, 0, 0, width, height);
  });
}

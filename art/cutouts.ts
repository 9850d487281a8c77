/** Pieces of clips and armatures: each is drawn by itself, and only what isn't empty goes into their common sheet. */
import { type Canvas, createCanvas } from '@napi-rs/canvas';
import type { Piece } from '../engine/motion/Piece.ts';
import type { Brush } from './Picture.ts';
import { type Place, shelve } from './shelves.ts';

/** Largest side of a sheet, and the room around each piece, in pixels. */
const SHEET_SIDE = 2048;
const GAP = 2;
/** Of 255: nobody sees less. */
const FAINTEST = 3;

/** Around the place on which a piece lies: left, top, right, bottom, in points. */
export type Room = readonly [number, number, number, number];

/** Where it lies on its canvas, in pixels, and the point that it is held by. */
export interface Cutout extends Pick<Piece, 'width' | 'height' | 'originX' | 'originY'> {
  readonly name: string;
  readonly canvas: Canvas;
  readonly left: number;
  readonly top: number;
}

/** Draws a piece with so many pixels a point; nothing comes of one that is empty. */
export function cutOut(
  name: string,
  [left, top, right, bottom]: Room,
  scale: number,
  draw: (brush: Brush) => void,
): Cutout | null {
  const canvas = createCanvas(Math.ceil((right - left) * scale), Math.ceil((bottom - top) * scale));
  const brush = canvas.getContext('2d');
  brush.scale(scale, scale);
  brush.translate(-left, -top);
  draw(brush);
  const cut = bounds(canvas);
  return cut && { name, canvas, ...cut, originX: -left * scale - cut.left, originY: -top * scale - cut.top };
}

function bounds(canvas: Canvas): Pick<Cutout, 'left' | 'top' | 'width' | 'height'> | null {
  const { width, height } = canvas;
  const { data } = canvas.getContext('2d').getImageData(0, 0, width, height);
  let [left, top, right, bottom] = [width, height, -1, -1];
  for (let y = 0; y < height; y++) {
    for (let x = 0; x < width; x++) {
      if ((data[(y * width + x) * 4 + 3] ?? 0) < FAINTEST) continue;
      left = Math.min(left, x);
      right = Math.max(right, x);
      top = Math.min(top, y);
      bottom = y;
    }
  }
  return right < 0 ? null : { left, top, width: right - left + 1, height: bottom - top + 1 };
}

/** The sheet of what `owner` names, and where each piece lies on it. */
export function packCutouts(
  owner: string | undefined,
  cutouts: readonly (Cutout | null)[],
): { sheet: Brush; pieces: Record<string, Piece> } {
  const [page, ...more] = shelve(
    cutouts.filter(cutout => cutout !== null),
    SHEET_SIDE,
    GAP,
  );
  if (!page || more.length > 0) throw new Error(`${owner}: its pieces need one sheet`);
  const sheet = createCanvas(page.width, page.height).getContext('2d');
  const pieces: Record<string, Piece> = {};
  for (const place of page.places as (Place & Cutout)[]) {
    const { name, canvas, left, top, x, y, width, height, originX, originY } = place;
    sheet.drawImage(canvas, left, top, width, height, x, y, width, height);
    pieces[name] = { x, y, width, height, originX, originY };
  }
  return { sheet, pieces };
}

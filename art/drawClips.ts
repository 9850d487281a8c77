/** Draws the frames of clips, cuts away their empty edges and packs them into one sheet a clip. */
import { type Canvas, createCanvas } from '@napi-rs/canvas';
import { ArtConst } from '#core/const/ArtConst';
import type { ClipData } from '../engine/motion/ClipData.ts';
import type { Piece } from '../engine/motion/Piece.ts';
import type { Clip, Frame } from './Clip.ts';
import { encode, MOVING, type Resource } from './Drawn.ts';
import { type Place, shelve } from './shelves.ts';

/** Pixels a point. */
const SHARP = 1.5;
const SOFT = 1;

const SHEET_SIDE = 2048;
const GAP = 2;

interface Shot {
  name: string;
  canvas: Canvas;
  /** The part that is not empty. */
  left: number;
  top: number;
  width: number;
  height: number;
}

function bounds(canvas: Canvas): Omit<Shot, 'name' | 'canvas'> | null {
  const { width, height } = canvas;
  const { data } = canvas.getContext('2d').getImageData(0, 0, width, height);
  let [left, top, right, bottom] = [width, height, -1, -1];
  for (let y = 0; y < height; y++) {
    for (let x = 0; x < width; x++) {
      if ((data[(y * width + x) * 4 + 3] ?? 0) < 3) continue;
      left = Math.min(left, x);
      right = Math.max(right, x);
      top = Math.min(top, y);
      bottom = y;
    }
  }
  return right < 0 ? null : { left, top, width: right - left + 1, height: bottom - top + 1 };
}

export async function drawClip(name: string, clip: Clip): Promise<Resource[]> {
  const scale = clip.soft ? SOFT : SHARP;
  const [roomLeft, roomTop, roomRight, roomBottom] = clip.room;
  const shots = new Map<Frame, Shot | null>();
  const shoot = (frame: Frame): Shot | null => {
    const canvas = createCanvas((roomRight - roomLeft) * scale, (roomBottom - roomTop) * scale);
    const brush = canvas.getContext('2d');
    brush.scale(scale, scale);
    brush.translate(-roomLeft, -roomTop);
    frame(brush);
    const cut = bounds(canvas);
    return cut && { name: String(shots.size), canvas, ...cut };
  };

  const order: (string | null)[] = [];
  const labels: Record<string, [number, number]> = {};
  for (const [label, sequence] of Object.entries(clip.sequences)) {
    labels[label] = [order.length, order.length + sequence.length - 1];
    for (const frame of sequence) {
      if (!shots.has(frame)) shots.set(frame, shoot(frame));
      order.push(shots.get(frame)?.name ?? null);
    }
  }

  const taken = [...shots.values()].filter(shot => shot !== null);
  const [sheet, ...more] = shelve(taken, SHEET_SIDE, GAP);
  if (!sheet || more.length > 0) throw new Error(`${name}: its frames need one sheet`);
  const brush = createCanvas(sheet.width, sheet.height).getContext('2d');
  const pieces: Record<string, Piece> = {};
  for (const place of sheet.places as (Place & Shot)[]) {
    const { x, y, width, height, left, top, canvas } = place;
    brush.drawImage(canvas, left, top, width, height, x, y, width, height);
    const originX = -roomLeft * scale - left;
    const originY = -roomTop * scale - top;
    pieces[place.name] = { x, y, width, height, originX, originY };
  }

  const { frameRate, events, package: part = 'game' } = clip;
  const data: ClipData = { frameRate, pieces, frames: order, labels, ...(events && { events }) };
  const { IMAGE, DATA } = ArtConst;
  const json = Buffer.from(JSON.stringify(data));
  const image = await encode(brush, MOVING);
  return [
    { name: name + DATA, package: part, type: 'json', ending: 'json', content: json },
    { name: name + IMAGE, package: part, type: 'image', scale, ending: 'webp', content: image },
  ];
}

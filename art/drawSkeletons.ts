/** Packs the parts of armatures into sheets and writes the files that put them together and move them. */
import { createCanvas } from '@napi-rs/canvas';
import { ArtConst } from '#core/const/ArtConst';
import type { Piece } from '../engine/motion/Piece.ts';
import { encode, MOVING, type Resource } from './Drawn.ts';
import type { Part, Skeleton } from './Skeleton.ts';
import { shelve } from './shelves.ts';

/** Pixels a point: between what battles need and what the double size of showcases would need. */
const SCALE = 2.25;

/** Largest side of a sheet, and the room around each part, in pixels. */
const SHEET_SIDE = 2048;
const GAP = 2;

const json = (value: unknown) => Buffer.from(JSON.stringify(value));

export async function drawSkeleton(skeleton: Skeleton): Promise<Resource[]> {
  const { joints, parts, package: part = 'game' } = skeleton;
  const sizes = Object.entries(parts).map(
    ([
      name,
      {
        room: [left, top, right, bottom],
      },
    ]) => ({
      name,
      width: Math.ceil((right - left) * SCALE),
      height: Math.ceil((bottom - top) * SCALE),
    }),
  );
  const [sheet, ...more] = shelve(sizes, SHEET_SIDE, GAP);
  if (!sheet || more.length > 0) throw new Error(`${Object.keys(joints)[0]}: its parts need one sheet`);

  const brush = createCanvas(sheet.width, sheet.height).getContext('2d');
  const pieces: Record<string, Piece> = {};
  for (const { name, x, y, width, height } of sheet.places) {
    const { room, draw } = parts[name] as Part;
    const originX = -room[0] * SCALE;
    const originY = -room[1] * SCALE;
    brush.save();
    brush.beginPath();
    brush.rect(x, y, width, height);
    brush.clip();
    brush.translate(x + originX, y + originY);
    brush.scale(SCALE, SCALE);
    draw(brush);
    brush.restore();
    pieces[name] = { x, y, width, height, originX, originY };
  }

  const image = await encode(brush, MOVING);
  const cuts = json(pieces);
  const { SKELETON_DATA, SKELETON_IMAGE, SKELETON_ATLAS } = ArtConst;
  return Object.entries(joints).flatMap(([name, data]): Resource[] => [
    { name: name + SKELETON_DATA, package: part, type: 'json', ending: 'json', content: json(data) },
    { name: name + SKELETON_ATLAS, package: part, type: 'json', ending: 'json', content: cuts },
    {
      name: name + SKELETON_IMAGE,
      package: part,
      type: 'image',
      scale: SCALE,
      ending: 'webp',
      content: image,
    },
  ]);
}

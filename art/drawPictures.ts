/** Draws the pictures of one source file and packs them into atlases, or into files of their own for paintings. */
import { createCanvas } from '@napi-rs/canvas';
import type { Atlas, Package } from './ArtIndex.ts';
import { type AtlasFile, DRAWING, encode, PAINTING, type Resource } from './Drawn.ts';
import type { Brush, Picture, Pictures } from './Picture.ts';
import { shelve } from './shelves.ts';

/** Pixels a point, for all pictures: phones of 1080 to 1200 pixels show the 750 points at 1.4 to 1.6. */
const SCALE = 1.5;

/** Side of an atlas in pixels. Whoever shows one picture waits for all that share its atlas, so they are small. */
const ATLAS_SIDE = 1024;
/** Of one that holds a wider picture; every phone takes textures of this size. */
const WIDEST_ATLAS = 2048;

/**
 * Room between two pictures. Each one's edge is repeated on half of it, so that neither stretching nor the file's
 * coarser colours, which two by two pixels share, mix in a neighbour.
 */
const GAP = 4;
const RIM = GAP / 2;

const pixels = (points: number) => points * SCALE;

function checkSizes(pictures: Pictures): void {
  const odd = Object.entries(pictures).filter(([, { width, height }]) => width % 2 || height % 2);
  if (odd.length > 0) {
    throw new Error(
      `Widths and heights must be even, else pictures end between two pixels: ${odd.map(([name]) => name).join(', ')}`,
    );
  }
}

function paint(brush: Brush, name: string, picture: Picture, x: number, y: number): void {
  brush.save();
  brush.beginPath();
  brush.rect(x, y, pixels(picture.width), pixels(picture.height));
  brush.clip();
  brush.translate(x, y);
  brush.scale(SCALE, SCALE);
  try {
    picture.draw(brush);
  } catch (error) {
    throw new Error(`${name} cannot be drawn`, { cause: error });
  }
  brush.restore();
}

function repeatEdges(brush: Brush, x: number, y: number, width: number, height: number): void {
  const copy = (
    fromX: number,
    fromY: number,
    w: number,
    h: number,
    x: number,
    y: number,
    wide: number,
    high: number,
  ) => brush.drawImage(brush.canvas, fromX, fromY, w, h, x, y, wide, high);
  const top = y - RIM;
  const high = height + 2 * RIM;
  copy(x, y, width, 1, x, top, width, RIM);
  copy(x, y + height - 1, width, 1, x, y + height, width, RIM);
  copy(x, top, 1, high, x - RIM, top, RIM, high);
  copy(x + width - 1, top, 1, high, x + width, top, RIM, high);
}

/** Pictures begin on even pixels. */
const room = (points: number) => Math.ceil(pixels(points) / 2) * 2;

function drawAtlases(source: string, part: Package, pictures: Pictures): Promise<AtlasFile[]> {
  const sizes = Object.entries(pictures).map(([name, { width, height }]) => ({
    name,
    width: room(width),
    height: room(height),
  }));
  const widest = Math.max(0, ...sizes.map(({ width, height }) => Math.max(width, height) + 2 * GAP));
  const side = Math.min(WIDEST_ATLAS, Math.max(ATLAS_SIDE, widest));
  return Promise.all(
    shelve(sizes, side, GAP).map(async ({ width, height, places }, page): Promise<AtlasFile> => {
      const name = [source, part, ...(page > 0 ? [page + 1] : [])].join('-');
      const atlas: Atlas = { name, package: part, file: `${name}.webp`, scale: SCALE, pictures: {} };
      const brush = createCanvas(width, height).getContext('2d');
      for (const { name: resource, x, y } of places) {
        const picture = pictures[resource] as Picture;
        const frame = { x, y, width: pixels(picture.width), height: pixels(picture.height) };
        paint(brush, resource, picture, x, y);
        repeatEdges(brush, x, y, frame.width, frame.height);
        atlas.pictures[resource] = picture.slice ? { ...frame, slice: picture.slice } : frame;
      }
      return [atlas, await encode(brush, DRAWING)];
    }),
  );
}

async function drawPainting(name: string, picture: Picture): Promise<Resource> {
  const brush = createCanvas(pixels(picture.width), pixels(picture.height)).getContext('2d');
  paint(brush, name, picture, 0, 0);
  const content = await encode(brush, PAINTING);
  return { name, package: picture.package ?? 'game', type: 'image', scale: SCALE, ending: 'webp', content };
}

/** The atlases of a source file, and its paintings. */
export async function drawPictures(source: string, pictures: Pictures): Promise<[AtlasFile[], Resource[]]> {
  checkSizes(pictures);
  const packed: Record<Package, Pictures> = { start: {}, game: {} };
  const paintings: Promise<Resource>[] = [];
  for (const [name, picture] of Object.entries(pictures)) {
    if (picture.painting) paintings.push(drawPainting(name, picture));
    else packed[picture.package ?? 'game'][name] = picture;
  }
  const atlases = (['start', 'game'] as const).map(part => drawAtlases(source, part, packed[part]));
  return [(await Promise.all(atlases)).flat(), await Promise.all(paintings)];
}

/** Finds the picture of a tile by the number and the flip bits that a map stores. */
import { Matrix, Rectangle, Texture } from 'pixi.js';
import type { Picture } from '../../assets/Picture.ts';
import { usePicture } from '../../assets/usePicture.ts';
import type { TilesetData } from './tmx.ts';

const MIRRORED = 0x80000000;
const UPSIDE_DOWN = 0x40000000;
/** Rows and columns changed over, before the other two. */
const TURNED = 0x20000000;
const FLIPS = MIRRORED | UPSIDE_DOWN | TURNED | 0x10000000;

export const isMirrored = (tile: number) => (tile & MIRRORED) !== 0;

/** Turns and mirrors a picture about its middle. */
export function flip(tile: number): Matrix {
  const x = tile & MIRRORED ? -1 : 1;
  const y = tile & UPSIDE_DOWN ? -1 : 1;
  return tile & TURNED ? new Matrix(0, y, x, 0) : new Matrix(x, 0, 0, y);
}

export class Tileset {
  private readonly sets: readonly TilesetData[];
  private readonly folder: string;
  private readonly pictures = new Map<string, Picture>();
  private readonly textures = new Map<number, Texture>();
  private giveBack: (() => void)[] = [];

  /** Pictures lie beside the map document. */
  constructor(sets: readonly TilesetData[], mapAddress: string) {
    this.sets = sets;
    this.folder = mapAddress.replace(/\?.*/, '').replace(/[^/]*$/, '');
  }

  /** Borrows all pictures and calls `ready` when each has come or failed. */
  borrow(ready: () => void): void {
    const sources = new Set(
      this.sets.flatMap(set => [...(set.sheet ? [set.sheet.source] : []), ...set.pictures.values()]),
    );
    let missing = sources.size;
    this.giveBack = [...sources].map(source =>
      usePicture(`${this.folder}${source}`, picture => {
        if (picture) this.pictures.set(source, picture);
        missing--;
        if (missing === 0) ready();
      }),
    );
  }

  return(): void {
    for (const giveBack of this.giveBack) giveBack();
    this.giveBack = [];
    this.pictures.clear();
    this.textures.clear();
  }

  /** Nothing for an empty cell or a missing picture. */
  texture(tile: number): Texture | undefined {
    const id = tile & ~FLIPS;
    if (id === 0) return undefined;
    let texture = this.textures.get(id);
    if (!texture) {
      texture = this.cut(id);
      if (texture) this.textures.set(id, texture);
    }
    return texture;
  }

  private cut(id: number): Texture | undefined {
    const set = this.sets.findLast(({ firstTile }) => firstTile <= id);
    if (!set) return undefined;
    const index = id - set.firstTile;
    const { sheet, tileWidth, tileHeight } = set;
    if (!sheet) return this.pictures.get(set.pictures.get(index) ?? '')?.texture;
    const source = this.pictures.get(sheet.source)?.texture.source;
    if (!source) return undefined;
    const x = sheet.margin + (index % sheet.columns) * (tileWidth + sheet.spacing);
    const y = sheet.margin + Math.floor(index / sheet.columns) * (tileHeight + sheet.spacing);
    // Half a pixel is left off all round, else the neighbours in the sheet shine through as thin lines.
    return new Texture({
      source,
      frame: new Rectangle(x + 0.5, y + 0.5, tileWidth - 1, tileHeight - 1),
      orig: new Rectangle(0, 0, tileWidth, tileHeight),
    });
  }
}

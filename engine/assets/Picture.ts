/** A loaded picture: a piece of a sheet, with its size and the edges that do not stretch. */
import { Rectangle, Texture } from 'pixi.js';
import type { PictureSheet } from './PictureSheet.ts';
import type { PictureInfo, Slice } from './ResourceConfig.ts';

export class Picture implements PictureInfo {
  readonly sheet: PictureSheet;
  readonly width: number;
  readonly height: number;
  readonly slice: Slice | undefined;

  private readonly x: number;
  private readonly y: number;
  private made: Texture | null = null;

  /** Place and size are in points. */
  constructor(sheet: PictureSheet, x: number, y: number, info: PictureInfo) {
    this.sheet = sheet;
    this.x = x;
    this.y = y;
    this.width = info.width;
    this.height = info.height;
    this.slice = info.slice;
  }

  /** Good for drawing as long as the picture is in use (see `usePicture`). */
  get texture(): Texture {
    this.made ??= new Texture({
      source: this.sheet.source,
      frame: new Rectangle(this.x, this.y, this.width, this.height),
    });
    return this.made;
  }

  destroy(): void {
    this.made?.destroy();
    this.made = null;
  }
}

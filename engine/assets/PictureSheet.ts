/** A picture file in memory: one texture, cut into one or more pictures, and who uses it. */
import { Picture } from './Picture.ts';
import type { ResourceItem } from './ResourceConfig.ts';
import type { LoaderHost } from './ResourceLoader.ts';
import { SheetSource } from './SheetSource.ts';

/** A decoded picture file. */
export type PictureData = ImageBitmap | HTMLImageElement | HTMLCanvasElement;

export class PictureSheet {
  readonly source: SheetSource;
  /** In the graphics card's memory. */
  readonly bytes: number;
  private readonly pictures = new Map<string, Picture>();
  /** Engine: the last user has let go. */
  onUnused: (() => void) | null = null;

  private users = 0;

  private constructor(pixels: PictureData, item: ResourceItem, decode: () => Promise<PictureData>) {
    const scale = item.scale ?? 1;
    const options = {
      resource: pixels,
      resolution: scale,
      label: item.name,
      // Icons are often shown at a fraction of their size.
      autoGenerateMipmaps: item.pictures !== undefined,
    };
    this.source = new SheetSource(options, decode);
    // It stays on the graphics card for as long as `PictureRoom` keeps it. Pixi would take it away after a minute, and send
    // it again when the player comes back.
    this.source.autoGarbageCollect = false;
    const { pixelWidth, pixelHeight, autoGenerateMipmaps } = this.source;
    // Smaller copies take a third more.
    this.bytes = pixelWidth * pixelHeight * 4 * (autoGenerateMipmaps ? 4 / 3 : 1);
    for (const [name, frame] of Object.entries(item.pictures ?? {})) {
      const { x, y, width, height, slice } = frame;
      const info = { width: width / scale, height: height / scale, slice };
      this.pictures.set(name, new Picture(this, x / scale, y / scale, info));
    }
    if (!item.pictures) {
      const { width, height } = this.source;
      this.pictures.set(item.name, new Picture(this, 0, 0, { width, height, slice: item.info?.slice }));
    }
  }

  /** The file stays in memory: it is small beside its pixels, which only the graphics card keeps. */
  static async open(host: LoaderHost, item: ResourceItem, file: Uint8Array): Promise<PictureSheet> {
    const decode = () => host.decode(file);
    return new PictureSheet(await decode(), item, decode);
  }

  picture(name: string): Picture | undefined {
    return this.pictures.get(name);
  }

  get used(): boolean {
    return this.users > 0;
  }

  get destroyed(): boolean {
    return this.source.destroyed;
  }

  retain(): void {
    this.users++;
  }

  release(): void {
    this.users--;
    if (this.users === 0) this.onUnused?.();
  }

  /** Engine: only for a sheet that nobody uses; drawing a destroyed texture would stop the screen. */
  destroy(): void {
    for (const picture of this.pictures.values()) picture.destroy();
    this.source.destroy();
  }
}

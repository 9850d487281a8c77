/** A picture file in memory: one texture, cut into one or more pictures, and who uses it. */
import { ImageSource, type TextureSource } from 'pixi.js';
import { Picture } from './Picture.ts';
import type { ResourceItem } from './ResourceConfig.ts';

/** A decoded picture file. */
export type PictureData = ImageBitmap | HTMLImageElement | HTMLCanvasElement;

/** A window that closes and opens again, or a node that moves, finds its pictures still there. In ms. */
const IDLE_TIME = 20_000;

export class PictureSheet {
  readonly source: TextureSource;
  private readonly pictures = new Map<string, Picture>();
  private users = 0;
  private idle: ReturnType<typeof setTimeout> | undefined;
  private free: (() => void) | null = null;

  constructor(data: PictureData, item: ResourceItem) {
    const scale = item.scale ?? 1;
    this.source = new ImageSource({
      resource: data,
      resolution: scale,
      label: item.name,
      // Icons are often shown at a fraction of their size.
      autoGenerateMipmaps: item.pictures !== undefined,
    });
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

  picture(name: string): Picture | undefined {
    return this.pictures.get(name);
  }

  get used(): boolean {
    return this.users > 0;
  }

  get destroyed(): boolean {
    return this.source.destroyed;
  }

  /** Engine: calls `free` some time after the last user has let go. */
  whenUnused(free: () => void): void {
    this.free = free;
  }

  retain(): void {
    this.users++;
    clearTimeout(this.idle);
  }

  release(): void {
    this.users--;
    if (this.users === 0) this.idle = setTimeout(() => this.free?.(), IDLE_TIME);
  }

  /** Engine: only for a sheet that nobody uses; drawing a destroyed texture would stop the screen. */
  destroy(): void {
    clearTimeout(this.idle);
    for (const picture of this.pictures.values()) picture.destroy();
    const { resource } = this.source;
    this.source.destroy();
    if (typeof ImageBitmap !== 'undefined' && resource instanceof ImageBitmap) resource.close();
  }
}

/** A file that the asset manager knows; it holds one resource or, as an atlas, many. */
import type { Urgency } from './LoadQueue.ts';
import { Picture } from './Picture.ts';
import { PictureSheet } from './PictureSheet.ts';
import type { PictureInfo, ResourceItem } from './ResourceConfig.ts';

export class ResourceFile implements Urgency {
  readonly item: ResourceItem;
  priority = Number.NEGATIVE_INFINITY;
  /** What the loader has made of it; `undefined` while it is not loaded. */
  value: unknown;
  loading: Promise<void> | null = null;

  constructor(item: ResourceItem) {
    this.item = item;
  }

  /** Pictures that nodes show; they must not be freed. */
  get used(): boolean {
    return this.value instanceof PictureSheet && this.value.used;
  }

  /** The value of the resource that bears this name within the file. */
  get(part: string): unknown {
    return this.value instanceof PictureSheet ? (this.value.picture(part) ?? this.value) : this.value;
  }

  /** Size and edges of a picture, loaded or not, as far as they are known. */
  info(part: string): PictureInfo | null {
    const { pictures, scale = 1, info } = this.item;
    const frame = pictures?.[part];
    if (frame) return { width: frame.width / scale, height: frame.height / scale, slice: frame.slice };
    const value = this.get(part);
    return info ?? (value instanceof Picture ? value : null);
  }
}

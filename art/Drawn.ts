/** What the drawing of one source file gives. */
import { createHash } from 'node:crypto';
import sharp, { type WebpOptions } from 'sharp';
import type { ArtFile, Atlas } from './ArtIndex.ts';
import type { Brush } from './Picture.ts';
import { encodedOnce } from './store.ts';

/** Panels and icons: a fourth of the size without loss, and no difference to be seen at twice the size. */
export const DRAWING: WebpOptions = { quality: 80, alphaQuality: 74, smartSubsample: true, effort: 4 };
/** Figures and effects; their dark outlines hide what is lost. With less for transparency, their light would show rings. */
export const MOVING: WebpOptions = { quality: 76, alphaQuality: 74, effort: 4 };
export const PAINTING: WebpOptions = { quality: 74, effort: 4 };

/** A file of its own, before it has a place. */
export interface Resource extends Omit<ArtFile, 'file'> {
  ending: string;
  content: Buffer;
}

/** An atlas and its picture file. */
export type AtlasFile = readonly [atlas: Atlas, content: Buffer];

export class Drawn {
  readonly atlases: Atlas[] = [];
  readonly files: ArtFile[] = [];
  readonly contents: Record<string, Buffer> = {};

  /** Resources with the same content share one file, named after the first of them. */
  constructor(atlases: readonly AtlasFile[], resources: readonly Resource[]) {
    for (const [atlas, content] of atlases) {
      this.atlases.push(atlas);
      this.contents[atlas.file] = content;
    }
    const stored = new Map<string, string>();
    for (const { ending, content, ...resource } of resources) {
      const hash = createHash('sha1').update(content).digest('hex');
      const file = stored.get(hash) ?? `${resource.name}.${ending}`;
      stored.set(hash, file);
      this.contents[file] = content;
      this.files.push({ ...resource, file });
    }
  }
}

/** The brush's whole canvas as a file. */
export function encode(brush: Brush, options: WebpOptions): Promise<Buffer> {
  const { width, height } = brush.canvas;
  const { data } = brush.getImageData(0, 0, width, height);
  const settings = JSON.stringify([width, height, options, sharp.versions]);
  return encodedOnce(data, settings, () =>
    sharp(data, { raw: { width, height, channels: 4 } })
      .webp(options)
      .toBuffer(),
  );
}

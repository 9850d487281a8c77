/** The types of resources that every game has. */
import { type PictureData, PictureSheet } from './PictureSheet.ts';
import type { ResourceItem } from './ResourceConfig.ts';
import { addressOf, type LoaderHost, type ResourceLoader } from './ResourceLoader.ts';

const fetchFile = (host: LoaderHost, item: ResourceItem) => host.fetch(host.versioned(addressOf(item)));

export const bytesLoader: ResourceLoader<Uint8Array> = { load: fetchFile };

export const textLoader: ResourceLoader<string> = {
  // Decoding drops a leading byte order mark, which `JSON.parse` would refuse, and turns malformed
  // UTF-8 into U+FFFD instead of failing.
  load: async (host, item) => new TextDecoder().decode(await fetchFile(host, item)),
};

export const jsonLoader: ResourceLoader = {
  load: async (host, item) => JSON.parse(await textLoader.load(host, item)),
};

export const pictureLoader: ResourceLoader<PictureSheet> = {
  // The bytes are awaited first, so a failed fetch rejects before any sheet is opened.
  load: async (host, item) => PictureSheet.open(host, item, await fetchFile(host, item)),
  release: sheet => sheet.destroy(),
};

export function decodeImage(bytes: Uint8Array): Promise<PictureData> {
  // The blob names no type: the browser tells the format from the bytes, and rejects what it
  // cannot decode.
  return createImageBitmap(new Blob([bytes as Uint8Array<ArrayBuffer>]));
}

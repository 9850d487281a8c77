/** How files come from the network and become pictures. */
import type { PictureData } from './PictureSheet.ts';

export async function fetchFile(address: string, crossOrigin: string): Promise<Uint8Array> {
  const credentials = crossOrigin === 'use-credentials' ? 'include' : 'same-origin';
  const response = await fetch(address, { credentials });
  if (!response.ok) throw new Error(`the server answered ${response.status}`);
  return new Uint8Array(await response.arrayBuffer());
}

export function decodeImage(bytes: Uint8Array): Promise<PictureData> {
  return createImageBitmap(new Blob([bytes as Uint8Array<ArrayBuffer>]));
}

/** How files come from the network and become pictures. */
import type { PictureData } from './PictureSheet.ts';

export async function fetchFile(address: string): Promise<Uint8Array> {
  const response = await fetch(address);
  if (!response.ok) throw new Error(`the server answered ${response.status}`);
  return new Uint8Array(await response.arrayBuffer());
}

export function decodeImage(bytes: Uint8Array): Promise<PictureData> {
  return createImageBitmap(new Blob([bytes as Uint8Array<ArrayBuffer>]));
}

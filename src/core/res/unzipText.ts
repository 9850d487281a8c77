/** Reads the publisher's archives. Browsers unpack them beside the page's thread, which is free meanwhile; older ones can't. */
import { inflateSync, Unzip, UnzipPassThrough } from 'fflate';
import { XXTEA } from '../utils/crypt/XXTEA.ts';

/** Hands over what lies in the archive, packed as it is. */
class Packed extends UnzipPassThrough {
  static override compression = 8;
}

/** The text of one file in an archive. */
export async function unzipText(archive: Uint8Array, entry: string): Promise<string> {
  const pieces: Uint8Array[] = [];
  let isPacked = false;
  const unzip = new Unzip(file => {
    if (file.name !== entry) return;
    isPacked = file.compression === Packed.compression;
    file.ondata = (error, piece) => {
      if (error) throw error;
      pieces.push(piece);
    };
    file.start();
  });
  unzip.register(UnzipPassThrough);
  unzip.register(Packed);
  unzip.push(archive, true);
  if (pieces.length === 0) throw new Error(`the archive holds no ${entry}`);
  const content = new Blob(pieces as Uint8Array<ArrayBuffer>[]);
  return XXTEA.bytesToString(isPacked ? await unpack(content) : new Uint8Array(await content.arrayBuffer()));
}

async function unpack(content: Blob): Promise<Uint8Array> {
  const stream = unpacker();
  if (!stream) return inflateSync(new Uint8Array(await content.arrayBuffer()));
  return new Uint8Array(await new Response(content.stream().pipeThrough(stream)).arrayBuffer());
}

function unpacker(): DecompressionStream | null {
  try {
    return new DecompressionStream('deflate-raw');
  } catch {
    return null;
  }
}

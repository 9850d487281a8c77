/** Reads how large a PNG or WebP picture is, in pixels, without decoding it. */
export function imageSize(file: Uint8Array): { width: number; height: number } {
  // The view starts at the array's own offset, since a Node `Buffer` may lie somewhere inside a
  // larger shared one.
  const data = new DataView(file.buffer, file.byteOffset, file.byteLength);
  const word = (offset: number) => (offset + 4 > data.byteLength ? 0 : data.getUint32(offset, true));
  const mark = (offset: number) => String.fromCharCode(...file.subarray(offset, offset + 4));
  if (mark(0) === '\x89PNG') return { width: data.getUint32(16), height: data.getUint32(20) };
  if (mark(0) === 'RIFF' && mark(8) === 'WEBP') {
    switch (mark(12)) {
      case 'VP8X':
        // Both sides are stored less one, in 24 bits each. The height begins at byte 27, so the
        // word from byte 26 is read and its lowest byte, which still belongs to the width, is
        // shifted out.
        return { width: (word(24) & 0xffffff) + 1, height: (word(26) >>> 8) + 1 };
      case 'VP8L':
        return { width: (word(21) & 0x3fff) + 1, height: ((word(21) >>> 14) & 0x3fff) + 1 };
      case 'VP8 ':
        return { width: word(26) & 0x3fff, height: (word(26) >>> 16) & 0x3fff };
    }
  }
  throw new Error('This is neither a PNG nor a WebP picture');
}

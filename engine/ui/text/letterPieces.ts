/**
 * A file of letters comes in pieces, each a font of its own: the browser takes a piece in within a frame, while all at once would hold up a
 * fight. Before each piece stand the letters that it holds.
 */
import { joined } from '../../net/download.ts';

export interface LetterPiece {
  readonly letters: string;
  readonly font: Uint8Array;
}

/** Of the two numbers that tell how long letters and font are. */
const HEAD = 8;

export function joinPieces(pieces: readonly LetterPiece[]): Uint8Array {
  const encoder = new TextEncoder();
  const parts = pieces.flatMap(({ letters, font }) => {
    const text = encoder.encode(letters);
    return [new Uint8Array(Uint32Array.of(text.length, font.length).buffer), text, font];
  });
  return joined(parts);
}

/** Throws when the file is cut off. */
export function readPieces(file: Uint8Array): LetterPiece[] {
  const pieces: LetterPiece[] = [];
  const numbers = new DataView(file.buffer, file.byteOffset, file.byteLength);
  for (let position = 0; position < file.length; ) {
    const font = position + HEAD + numbers.getUint32(position, true);
    const end = font + numbers.getUint32(position + 4, true);
    if (end > file.length) throw new Error('the letters are cut off');
    const letters = new TextDecoder().decode(file.subarray(position + HEAD, font));
    pieces.push({ letters, font: file.slice(font, end) });
    position = end;
  }
  return pieces;
}

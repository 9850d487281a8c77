/**
 * Bytes with a position: typed reads and writes move it on, and the buffer grows as it is written. Numbers have their
 * highest byte first.
 */

/** Up to this many characters our own loops are faster than the browser's coders, which are costly to call. */
const SHORT_TEXT = 40;
const LONGEST_TEXT = 0xffff;

const encoder = new TextEncoder();
const decoder = new TextDecoder('utf-8', { ignoreBOM: true });

export class ByteBuffer {
  /** Where the next read or write begins. */
  position = 0;

  /** All memory behind the buffer, for who reads and writes several numbers in a row; writing may replace it. */
  view!: DataView;

  private data!: Uint8Array;
  private end = 0;

  /** Reads from `content` itself, not from a copy. */
  constructor(content?: Uint8Array) {
    this.hold(content ?? new Uint8Array(64));
    this.end = content?.length ?? 0;
  }

  get length(): number {
    return this.end;
  }

  /** How many bytes can still be read. */
  get available(): number {
    return this.end - this.position;
  }

  /** The whole content, as a view that is good until the next write. */
  get bytes(): Uint8Array {
    return this.data.subarray(0, this.end);
  }

  clear(): void {
    this.end = 0;
    this.position = 0;
  }

  // ---- reading; beyond the end it throws, and the position stays

  readBoolean(): boolean {
    return this.readUint8() !== 0;
  }

  readInt8(): number {
    return this.view.getInt8(this.pass(1));
  }

  readUint8(): number {
    return this.view.getUint8(this.pass(1));
  }

  readInt16(): number {
    return this.view.getInt16(this.pass(2));
  }

  readUint16(): number {
    return this.view.getUint16(this.pass(2));
  }

  readInt32(): number {
    return this.view.getInt32(this.pass(4));
  }

  readUint32(): number {
    return this.view.getUint32(this.pass(4));
  }

  readFloat32(): number {
    return this.view.getFloat32(this.pass(4));
  }

  readFloat64(): number {
    return this.view.getFloat64(this.pass(8));
  }

  /** UTF-8 behind its length in bytes, which is an unsigned 16-bit number. */
  readText(): string {
    const start = this.position;
    const length = this.readUint16();
    if (length > this.available) {
      this.position = start;
      throw beyond(length + 2, start, this.end);
    }
    const from = this.pass(length);
    return (
      (length <= SHORT_TEXT ? decodeShort(this.data, from, this.position) : undefined) ??
      decoder.decode(this.data.subarray(from, this.position))
    );
  }

  // ---- writing

  writeBoolean(value: boolean): void {
    this.writeUint8(value ? 1 : 0);
  }

  /** Signed or not: the low 8 bits are written. */
  writeUint8(value: number): void {
    const at = this.extend(1);
    this.view.setUint8(at, value);
  }

  /** Signed or not: the low 16 bits are written. */
  writeUint16(value: number): void {
    const at = this.extend(2);
    this.view.setUint16(at, value);
  }

  /** Signed or not: the low 32 bits are written. */
  writeUint32(value: number): void {
    const at = this.extend(4);
    this.view.setUint32(at, value);
  }

  writeFloat32(value: number): void {
    const at = this.extend(4);
    this.view.setFloat32(at, value);
  }

  writeFloat64(value: number): void {
    const at = this.extend(8);
    this.view.setFloat64(at, value);
  }

  writeText(value: string): void {
    const start = this.position;
    // A character takes three bytes at most; half of a surrogate pair too.
    this.reserve(start + 2 + value.length * 3);
    const from = start + 2;
    const length =
      (value.length <= SHORT_TEXT ? encodeShort(value, this.data, from) : undefined) ??
      encoder.encodeInto(value, this.data.subarray(from)).written;
    if (length > LONGEST_TEXT) throw new RangeError(`A text of ${length} bytes is too long for a buffer`);
    this.writeUint16(length);
    this.extend(length);
  }

  // ---- several at once

  /** Passes the next bytes, which have to be there, and answers where in the view they begin. */
  pass(size: number): number {
    const from = this.position;
    if (from + size > this.end) throw beyond(size, from, this.end);
    this.position = from + size;
    return from;
  }

  /** Makes room for `size` bytes at the position, passes it and answers where in the view it begins. */
  extend(size: number): number {
    const from = this.position;
    const to = from + size;
    this.reserve(to);
    this.position = to;
    if (to > this.end) this.end = to;
    return from;
  }

  // ---- the memory behind it

  private hold(data: Uint8Array): void {
    this.data = data;
    this.view = new DataView(data.buffer, data.byteOffset, data.byteLength);
  }

  private reserve(size: number): void {
    if (size <= this.data.length) return;
    const larger = new Uint8Array(Math.max(size, this.data.length * 2));
    larger.set(this.data);
    this.hold(larger);
  }
}

function beyond(size: number, position: number, length: number): RangeError {
  return new RangeError(`Reading ${size} bytes at ${position} goes beyond the end at ${length}`);
}

/** Answers nothing for a text with characters of four bytes or with broken ones. */
function decodeShort(data: Uint8Array, from: number, to: number): string | undefined {
  let text = '';
  for (let i = from; i < to; ) {
    const byte = data[i++] as number;
    if (byte < 0x80) {
      text += String.fromCharCode(byte);
      continue;
    }
    // The second byte of some three-byte forms is narrower; those leads are left to the browser.
    const size = byte >= 0xc2 && byte < 0xe0 ? 1 : byte > 0xe0 && byte < 0xed ? 2 : 0;
    if (size === 0 || i + size > to) return undefined;
    let code = byte & (size === 1 ? 0x1f : 0x0f);
    for (const stop = i + size; i < stop; i++) {
      const next = data[i] as number;
      if ((next & 0xc0) !== 0x80) return undefined;
      code = (code << 6) | (next & 0x3f);
    }
    text += String.fromCharCode(code);
  }
  return text;
}

/** Answers nothing for a text with half a surrogate pair or a whole one. */
function encodeShort(text: string, data: Uint8Array, from: number): number | undefined {
  let to = from;
  for (let i = 0; i < text.length; i++) {
    const code = text.charCodeAt(i);
    if (code < 0x80) data[to++] = code;
    else if (code < 0x800) {
      data[to++] = 0xc0 | (code >> 6);
      data[to++] = 0x80 | (code & 0x3f);
    } else if (code < 0xd800 || code > 0xdfff) {
      data[to++] = 0xe0 | (code >> 12);
      data[to++] = 0x80 | ((code >> 6) & 0x3f);
      data[to++] = 0x80 | (code & 0x3f);
    } else return undefined;
  }
  return to - from;
}

/** How single values travel. The other forms on the wire are told in `data/messages/README.md`. */
import type { ByteBuffer } from '../../../../engine/net/ByteBuffer.ts';

export interface Codec<Value = unknown> {
  read(buffer: ByteBuffer): Value;
  write(buffer: ByteBuffer, value: Value): void;
}

const WORD = 2 ** 32;
/** Larger high words are read as this one, which keeps every number exact. */
const LARGEST_HIGH = 2_097_150;

/**
 * Signed values leave through the unsigned writer of the same width, which must keep the low bits:
 * -1 has to travel as 65535 for `readInt16` to give -1 again.
 */
const int16: Codec<number> = { read: b => b.readInt16(), write: (b, value) => b.writeUint16(value) };
const uint16: Codec<number> = { read: b => b.readUint16(), write: (b, value) => b.writeUint16(value) };

/**
 * Keyed by the type names a layout may use; `short` and `ushort` are second names for the 16-bit
 * forms.
 */
export const SCALARS = {
  int8: { read: b => b.readInt8(), write: (b, value) => b.writeUint8(value) } as Codec<number>,
  uint8: { read: b => b.readUint8(), write: (b, value) => b.writeUint8(value) } as Codec<number>,
  int16,
  short: int16,
  uint16,
  ushort: uint16,
  int32: { read: b => b.readInt32(), write: (b, value) => b.writeUint32(value) } as Codec<number>,
  uint32: { read: b => b.readUint32(), write: (b, value) => b.writeUint32(value) } as Codec<number>,
  int64: { read: b => long(b.readInt32(), b.readUint32()), write: writeLong } as Codec<number>,
  uint64: { read: b => long(b.readUint32(), b.readUint32()), write: writeLong } as Codec<number>,
  float: { read: b => b.readFloat32(), write: (b, value) => b.writeFloat32(value) } as Codec<number>,
  double: { read: b => b.readFloat64(), write: (b, value) => b.writeFloat64(value) } as Codec<number>,
  bool: { read: b => b.readBoolean(), write: (b, value) => b.writeBoolean(value) } as Codec<boolean>,
  string: { read: b => b.readText(), write: (b, value) => b.writeText(value) } as Codec<string>,
};

export type ScalarName = keyof typeof SCALARS;

/**
 * Joins two words, of which the high one comes first on the wire: 1 and 5 give 4294967301. With a
 * signed high word, -1 and 4294967295 give -1.
 */
function long(high: number, low: number): number {
  return Math.min(high, LARGEST_HIGH) * WORD + low;
}

/**
 * Rounding down, not towards zero, suits negative values: -5 gives the high word -1 and the
 * remainder -5, whose low 32 bits are 4294967291. Read back, that is -4294967296 + 4294967291 =
 * -5.
 */
function writeLong(buffer: ByteBuffer, value: number): void {
  buffer.writeUint32(Math.floor(value / WORD));
  buffer.writeUint32(value % WORD);
}

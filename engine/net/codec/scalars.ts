/** How single values travel. The other forms on the wire are told in `data/messages/README.md`. */
import type { ByteBuffer } from '../ByteBuffer.ts';

export interface Codec<Value = unknown> {
  read(buffer: ByteBuffer): Value;
  write(buffer: ByteBuffer, value: Value): void;
}

/** A value that always takes as many bytes, so that several in a row can be read and written in one go. */
export interface FixedCodec<Value = unknown> extends Codec<Value> {
  /**
   * In bytes. Record codecs add up the sizes of neighbouring fields to pass or extend the buffer
   * once for the whole run; `string` has no size and so ends a run.
   */
  readonly size: number;
  /**
   * Like `set`, it leaves the buffer's position alone; the caller has to pass or extend by `size`
   * first.
   */
  get(view: DataView, at: number): Value;
  set(view: DataView, at: number, value: Value): void;
}

const WORD = 2 ** 32;
/** Larger high words are read as this one, which keeps every number exact. */
const LARGEST_HIGH = 2_097_150;

const int16 = fixed(
  2,
  (view, at) => view.getInt16(at),
  (view, at, value: number) => view.setInt16(at, value),
);
const uint16 = fixed(
  2,
  (view, at) => view.getUint16(at),
  (view, at, value: number) => view.setUint16(at, value),
);

/**
 * Looked up before the record types of a schema, so a record type with one of these names is never
 * reached.
 */
export const SCALARS = {
  int8: fixed(
    1,
    (view, at) => view.getInt8(at),
    (view, at, value: number) => view.setInt8(at, value),
  ),
  uint8: fixed(
    1,
    (view, at) => view.getUint8(at),
    (view, at, value: number) => view.setUint8(at, value),
  ),
  int16,
  short: int16,
  uint16,
  ushort: uint16,
  int32: fixed(
    4,
    (view, at) => view.getInt32(at),
    (view, at, value: number) => view.setInt32(at, value),
  ),
  uint32: fixed(
    4,
    (view, at) => view.getUint32(at),
    (view, at, value: number) => view.setUint32(at, value),
  ),
  int64: fixed(8, (view, at) => long(view.getInt32(at), view.getUint32(at + 4)), setLong),
  uint64: fixed(8, (view, at) => long(view.getUint32(at), view.getUint32(at + 4)), setLong),
  float: fixed(
    4,
    (view, at) => view.getFloat32(at),
    (view, at, value: number) => view.setFloat32(at, value),
  ),
  double: fixed(
    8,
    (view, at) => view.getFloat64(at),
    (view, at, value: number) => view.setFloat64(at, value),
  ),
  bool: fixed(
    1,
    (view, at) => view.getUint8(at) !== 0,
    (view, at, value: boolean) => view.setUint8(at, value ? 1 : 0),
  ),
  string: { read: b => b.readText(), write: (b, value) => b.writeText(value) } as Codec<string>,
};

export type ScalarName = keyof typeof SCALARS;

function fixed<Value>(
  size: number,
  get: FixedCodec<Value>['get'],
  set: FixedCodec<Value>['set'],
): FixedCodec<Value> {
  return {
    size,
    get,
    set,
    read: buffer => get(buffer.view, buffer.pass(size)),
    write(buffer, value) {
      // Making room can replace the buffer's memory, so `buffer.view` is read only afterwards; an
      // earlier view could still show the old bytes.
      const at = buffer.extend(size);
      set(buffer.view, at, value);
    },
  };
}

/**
 * Only the high word carries a sign: -1 arrives as -1 and 4294967295, and -4294967296 + 4294967295
 * is -1 again.
 */
function long(high: number, low: number): number {
  return Math.min(high, LARGEST_HIGH) * WORD + low;
}

function setLong(view: DataView, at: number, value: number): void {
  // Rounding down, not towards zero, gives two's complement: -1 has the high word -1 and the
  // remainder -1, both stored as 0xffffffff. 4294967301 becomes 1 and 5.
  view.setUint32(at, Math.floor(value / WORD));
  view.setUint32(at + 4, value % WORD);
}

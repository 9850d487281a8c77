/*
 * Writes values into a `ByteBuffer` and reads them back, to fix its wire format and its behaviour
 * at the limits. Reading and writing share one position, so a test that reads from the buffer it
 * wrote sets `position` to 0 first. A text is stored as a two-byte count of its UTF-8 bytes,
 * followed by those bytes.
 */
import { expect, test } from 'vitest';
import { ByteBuffer } from '#engine';

test('what was written is read back, however far the buffer has grown', () => {
  const buffer = new ByteBuffer();
  // The ends of each integer range. The write methods take signed and unsigned values alike, and
  // only the read method decides the sign.
  const values = [true, -128, 255, -32768, 65535, -2147483648, 4294967295, 0.5, Math.PI] as const;
  const texts = ['', 'a·é', '破军'.repeat(9), 'x'.repeat(65535), '𠮷', '\uFEFF1', '零'.repeat(40)];
  buffer.writeBoolean(values[0]);
  for (const value of [values[1], values[2]]) buffer.writeUint8(value);
  for (const value of [values[3], values[4]]) buffer.writeUint16(value);
  for (const value of [values[5], values[6]]) buffer.writeUint32(value);
  buffer.writeFloat32(values[7]);
  buffer.writeFloat64(values[8]);
  for (const text of texts) buffer.writeText(text);

  // A new buffer over the same bytes starts reading at 0.
  const copy = new ByteBuffer(buffer.bytes);
  expect([
    copy.readBoolean(),
    copy.readInt8(),
    copy.readUint8(),
    copy.readInt16(),
    copy.readUint16(),
    copy.readInt32(),
    copy.readUint32(),
    copy.readFloat32(),
    copy.readFloat64(),
  ]).toEqual(values);
  expect(texts.map(() => copy.readText())).toEqual(texts);
  expect(copy.available).toBe(0);
});

test('reading beyond the end throws and moves nothing', () => {
  const buffer = new ByteBuffer();
  buffer.writeUint16(5);
  buffer.writeUint8(65);
  buffer.position = 0;
  // The first two bytes announce a text of 5 bytes, but only one follows. The failed read must
  // give back the count as well.
  for (const read of [() => buffer.readUint32(), () => buffer.readText()]) {
    expect(read).toThrow('beyond the end at 3');
    expect(buffer.position).toBe(0);
  }
});

test('broken text is read like a browser reads it', () => {
  for (const bytes of [[0xe7], [0x80], [0xc3, 0x28], [0xed, 0xa0, 0x80], [0xe4, 0xb8, 0x41]]) {
    // The 0x41 after the text shows that a broken character swallows no byte beyond the announced
    // length.
    const buffer = new ByteBuffer(new Uint8Array([0, bytes.length, ...bytes, 0x41]));
    expect(buffer.readText()).toBe(new TextDecoder().decode(new Uint8Array(bytes)));
    expect(buffer.readUint8()).toBe(0x41);
  }
});

test('a text that its length cannot tell is refused and leaves nothing behind', () => {
  const buffer = new ByteBuffer();
  // 30,000 characters of three bytes make 90,000, more than the 65,535 a two-byte count can tell.
  expect(() => buffer.writeText('字'.repeat(30_000))).toThrow('too long');
  expect(buffer.length).toBe(0);
});

test('numbers alone make a buffer grow', () => {
  const buffer = new ByteBuffer();
  for (let i = 0; i < 1000; i++) buffer.writeUint32(i);
  buffer.position = 0;
  expect(Array.from({ length: 1000 }, () => buffer.readUint32())).toEqual([...Array(1000).keys()]);
});

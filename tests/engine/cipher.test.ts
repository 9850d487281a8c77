/*
 * Checks the `XXTEA` helpers from the bare cipher up to whole files, Base64 and UTF-8. The known
 * vectors work on words without a length; files go through `encrypt` and `decrypt`, which add and
 * check a length word. Input that does not decipher gives null, while text that cannot be
 * converted throws.
 */
import { expect, test } from 'vitest';
import { XXTEA } from '#core/utils/crypt/XXTEA';

const hex = (bytes: Uint8Array) => Buffer.from(bytes).toString('hex');
const bytes = (text: string) => new Uint8Array(Buffer.from(text, 'hex'));

// Published test vectors: key, plain block, enciphered block.
test.each([
  ['00000000000000000000000000000000', '0000000000000000', 'ab043705808c5d57'],
  ['0102040810204080fffefcf8f0e0c080', '0000000000000000', 'd1e78be2c746728a'],
  ['9e3779b99b9773e9b979379e6b695156', 'ffffffffffffffff', '67ed0ea8e8973fc5'],
  ['0102040810204080fffefcf8f0e0c080', 'fffefcf8f0e0c080', '8c3707c01c7fccc4'],
])('key %s turns %s into %s and back', (key, plain, enciphered) => {
  // With `false` no length word is added, so a block of 8 bytes stays 8 bytes long.
  const keyWords = XXTEA.toWords(bytes(key), false);
  const block = XXTEA.encryptWords(XXTEA.toWords(bytes(plain), false), keyWords);
  expect(hex(XXTEA.toBytes(block, false) as Uint8Array)).toBe(enciphered);
  expect(hex(XXTEA.toBytes(XXTEA.decryptWords(block, keyWords), false) as Uint8Array)).toBe(plain);
});

test('a file carries the length of its plain data as its last word', () => {
  // Worked out with a separate program.
  const file = '9a236029508a99349404b97c46a6b36d6e2c61aa';
  // The text has 15 bytes in UTF-8. They are filled up to 16, and the length word makes it 20.
  expect(hex(XXTEA.encrypt('云中君 lv.99', 'key'))).toBe(file);
  expect(XXTEA.decryptToString(bytes(file), 'key')).toBe('云中君 lv.99');
  // Sizes are rounded up to whole words of four bytes, plus one word for the length: 5 becomes 8 +
  // 4 = 12.
  for (const [length, size] of [
    [1, 8],
    [4, 8],
    [5, 12],
    [1000, 1004],
  ] as const) {
    const plain = new Uint8Array(length).map((_, i) => i * 7);
    const enciphered = XXTEA.encrypt(plain, 'key');
    expect(enciphered).toHaveLength(size);
    expect(XXTEA.decrypt(enciphered, 'key')).toEqual(plain);
  }
  // Empty input gives empty output, not the null that stands for a failure.
  expect(XXTEA.decrypt(new Uint8Array(), 'key')).toHaveLength(0);
});

test('of a key the first 16 bytes count, and zeros fill a short one', () => {
  const sixteen = 'sixteen letters.';
  const file = XXTEA.encrypt('data', sixteen);
  expect(XXTEA.decryptToString(file, `${sixteen} and more`)).toBe('data');
  // Five letters and eleven zeros make the 16 bytes of the full key.
  expect(XXTEA.decryptToString(XXTEA.encrypt('data', 'short'), 'short\0\0\0\0\0\0\0\0\0\0\0')).toBe('data');
});

test('a wrong key, a damaged file and a plain one give nothing', () => {
  const file = XXTEA.encrypt('some words that are long enough', 'key');
  expect(XXTEA.decrypt(file, 'other')).toBeNull();
  // Cut at a word boundary, so the size alone does not give the damage away.
  expect(XXTEA.decryptToString(file.subarray(0, 20), 'key')).toBeNull();
  expect(XXTEA.decryptToString(XXTEA.utf8Encode('{"never":"enciphered"}'), 'key')).toBeNull();
  expect(XXTEA.decrypt(new Uint8Array([1, 2, 3]), 'key')).toBeNull();
});

test('Base64 goes both ways', () => {
  // 251 and 255 yield the six-bit values 62 and 63, which are `+` and `/`, and four bytes need the
  // padding.
  expect(XXTEA.toBase64(new Uint8Array([251, 255, 0, 1]))).toBe('+/8AAQ==');
  const long = new Uint8Array(100_000).map((_, i) => i);
  expect(XXTEA.fromBase64(XXTEA.toBase64(long))).toEqual(long);
  expect(XXTEA.decryptToString(XXTEA.encryptToBase64('战', 'key'), 'key')).toBe('战');
});

test.each([0, 1, 32_766, 32_767, 100_000])('a text of %i bytes is read whole', length => {
  expect(XXTEA.bytesToString(new Uint8Array(length).fill(65))).toBe('A'.repeat(length));
});

test('characters of every size are read, also where two pieces of a long text meet', () => {
  // The four characters take 1, 2, 3 and 4 bytes. Shifting them by a byte or two moves every later
  // boundary to another place within a character.
  const text = 'aé武𠮷'.repeat(20_000);
  for (const shift of ['', 'x', 'xx']) {
    expect(XXTEA.bytesToString(XXTEA.utf8Encode(shift + text)) === shift + text).toBe(true);
  }
});

test.each([
  ['half a surrogate pair', () => XXTEA.utf8Encode('a\ud800')],
  ['a text that ends within a character', () => XXTEA.bytesToString(bytes('e6ad'))],
  ['a byte that begins no character, 0x8f', () => XXTEA.bytesToString(bytes('418f'))],
  ['a number beyond the last character, 0x130000', () => XXTEA.bytesToString(bytes('f5808080'))],
])('%s is refused', (name, convert) => {
  // Where the name holds a number, the message must contain it; elsewhere any message will do.
  expect(convert).toThrow(/0x/.test(name) ? name.slice(name.indexOf('0x')) : /./);
});

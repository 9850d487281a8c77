/** The cipher of the game's data files, and the text encodings that go with it. */

/** Up to so many characters are turned into text at once; more would not fit on every browser's call stack. */
const PIECE = 32767;

const DECODER = new TextDecoder('utf-8', { fatal: true, ignoreBOM: true });

const NOT_PAIRED = 'This text holds half of a surrogate pair';
const CUT_SHORT = 'This text ends within a character';
const OUT_OF_RANGE = 'No character has the number 0x';
const NO_LEAD = 'No character begins with the byte 0x';

/**
 * Corrected Block TEA over whole files: the bytes are taken as little-endian words, with the length of the plain
 * data behind them as the last word.
 */
export const XXTEA = {
  DELTA: 0x9e3779b9,

  /** With `withLength` the last word tells how many bytes count; `null` when it cannot be right. */
  toBytes(words: Uint32Array, withLength: boolean): Uint8Array | null {
    const bytes = new Uint8Array(words.buffer, words.byteOffset, words.byteLength);
    if (!withLength) return bytes;
    const room = bytes.length - 4;
    const length = words[words.length - 1] as number;
    return length < room - 3 || length > room ? null : bytes.subarray(0, length);
  },

  toWords(bytes: Uint8Array, withLength: boolean): Uint32Array {
    const size = Math.ceil(bytes.length / 4);
    const words = new Uint32Array(withLength ? size + 1 : size);
    // Every device that runs the game is little-endian itself.
    new Uint8Array(words.buffer).set(bytes);
    if (withLength) words[size] = bytes.length;
    return words;
  },

  mx(sum: number, y: number, z: number, p: number, e: number, key: Uint32Array): number {
    return (
      (((z >>> 5) ^ (y << 2)) + ((y >>> 3) ^ (z << 4))) ^ ((sum ^ y) + ((key[(p & 3) ^ e] as number) ^ z))
    );
  },

  /** Short keys are filled up with zeros; the cipher uses the first 16 bytes. */
  fixKey(key: Uint8Array): Uint8Array {
    if (key.length >= 16) return key;
    const fixed = new Uint8Array(16);
    fixed.set(key);
    return fixed;
  },

  /** In place. */
  encryptWords(v: Uint32Array, key: Uint32Array): Uint32Array {
    const last = v.length - 1;
    let z = v[last] as number;
    let sum = 0;
    for (let rounds = roundsOf(v); rounds > 0; rounds--) {
      sum = (sum + XXTEA.DELTA) >>> 0;
      const e = (sum >>> 2) & 3;
      for (let p = 0; p <= last; p++) {
        const y = v[p === last ? 0 : p + 1] as number;
        v[p] = (v[p] as number) + XXTEA.mx(sum, y, z, p, e, key);
        z = v[p] as number;
      }
    }
    return v;
  },

  /** In place. */
  decryptWords(v: Uint32Array, key: Uint32Array): Uint32Array {
    const last = v.length - 1;
    let y = v[0] as number;
    let sum = (roundsOf(v) * XXTEA.DELTA) >>> 0;
    while (sum !== 0) {
      const e = (sum >>> 2) & 3;
      for (let p = last; p >= 0; p--) {
        const z = v[p === 0 ? last : p - 1] as number;
        v[p] = (v[p] as number) - XXTEA.mx(sum, y, z, p, e, key);
        y = v[p] as number;
      }
      sum = (sum - XXTEA.DELTA) >>> 0;
    }
    return v;
  },

  utf8Encode(text: string): Uint8Array {
    if (/\p{Surrogate}/u.test(text)) throw new Error(NOT_PAIRED);
    return new TextEncoder().encode(text);
  },

  /** Reads up to `count` characters; one of two units that begins in time is read whole. */
  utf8Decode(bytes: Uint8Array, count: number): string {
    return decodePiece(bytes, 0, count).text;
  },

  utf8DecodeLong(bytes: Uint8Array, count: number): string {
    let text = '';
    for (let from = 0; from < bytes.length && text.length < count; ) {
      const piece = decodePiece(bytes, from, Math.min(PIECE, count - text.length));
      text += piece.text;
      from = piece.end;
    }
    return text;
  },

  bytesToString(bytes: Uint8Array): string {
    try {
      return DECODER.decode(bytes);
    } catch {
      // The browser is stricter with old files, and doesn't tell what is wrong with damaged ones.
    }
    const { length } = bytes;
    return length < PIECE ? XXTEA.utf8Decode(bytes, length) : XXTEA.utf8DecodeLong(bytes, length);
  },

  encrypt(data: string | Uint8Array, key: string | Uint8Array): Uint8Array {
    const plain = typeof data === 'string' ? XXTEA.utf8Encode(data) : data;
    if (plain.length === 0) return plain;
    return XXTEA.toBytes(XXTEA.encryptWords(XXTEA.toWords(plain, true), keyWords(key)), false) as Uint8Array;
  },

  encryptToBase64(data: string | Uint8Array, key: string | Uint8Array): string {
    return XXTEA.toBase64(XXTEA.encrypt(data, key));
  },

  /** Text is taken as Base64. `null` for a wrong key, or data that is damaged or was never enciphered. */
  decrypt(data: string | Uint8Array, key: string | Uint8Array): Uint8Array | null {
    const bytes = typeof data === 'string' ? XXTEA.fromBase64(data) : data;
    if (bytes.length === 0) return bytes;
    return XXTEA.toBytes(XXTEA.decryptWords(XXTEA.toWords(bytes, false), keyWords(key)), true);
  },

  decryptToString(data: string | Uint8Array, key: string | Uint8Array): string | null {
    const plain = XXTEA.decrypt(data, key);
    return plain && XXTEA.bytesToString(plain);
  },

  toBase64(bytes: Uint8Array): string {
    let binary = '';
    for (let from = 0; from < bytes.length; from += PIECE) {
      binary += String.fromCharCode(...bytes.subarray(from, from + PIECE));
    }
    return btoa(binary);
  },

  fromBase64(text: string): Uint8Array {
    return Uint8Array.from(atob(text), character => character.charCodeAt(0));
  },
};

function roundsOf(words: Uint32Array): number {
  return 6 + Math.floor(52 / words.length);
}

function keyWords(key: string | Uint8Array): Uint32Array {
  return XXTEA.toWords(XXTEA.fixKey(typeof key === 'string' ? XXTEA.utf8Encode(key) : key), false);
}

/** Following bytes are not checked, only their low six bits are used. */
function decodePiece(bytes: Uint8Array, from: number, count: number): { text: string; end: number } {
  const units = new Uint16Array(Math.min(count, bytes.length - from) + 1);
  let made = 0;
  let at = from;
  while (made < count && at < bytes.length) {
    const lead = bytes[at] as number;
    const size = lead < 0x80 ? 1 : lead < 0xc0 ? 0 : lead < 0xe0 ? 2 : lead < 0xf0 ? 3 : 4;
    if (size === 0) throw new Error(NO_LEAD + lead.toString(16));
    if (at + size > bytes.length) throw new Error(CUT_SHORT);
    let code = size === 1 ? lead : lead & (0x7f >> size);
    for (let i = 1; i < size; i++) code = (code << 6) | ((bytes[at + i] as number) & 0x3f);
    at += size;
    if (size < 4) {
      units[made++] = code;
      continue;
    }
    const pair = code - 0x10000;
    if (pair < 0 || pair > 0xfffff) throw new Error(OUT_OF_RANGE + pair.toString(16));
    units[made++] = 0xd800 | (pair >> 10);
    units[made++] = 0xdc00 | (pair & 0x3ff);
  }
  return { text: String.fromCharCode.apply(null, units.subarray(0, made) as unknown as number[]), end: at };
}

/** Packs long logs into short texts: LZW with 12-bit codes, laid out in 16-bit characters. */

const CODE_BITS = 12;
const MAX_CODES = 1 << CODE_BITS;
const ASCII = 128;

/** Codes below 128 stand for themselves, so other characters are written as `\u4e91`. */
const toAscii = (text: string) =>
  text.replace(/[\u0080-\uffff]/g, char => `\\u${char.charCodeAt(0).toString(16).padStart(4, '0')}`);

export function lzwPack(text: string): string {
  const codes = new Map<number, number>();
  for (let code = 0; code < ASCII; code++) codes.set(code, code);
  let packed = '';
  let held = 0;
  let heldBits = 0;
  const put = (code: number) => {
    held = (held << CODE_BITS) | code;
    heldBits += CODE_BITS;
    if (heldBits < 16) return;
    heldBits -= 16;
    packed += String.fromCharCode(held >>> heldBits);
    held &= (1 << heldBits) - 1;
  };

  let prefix = 0;
  for (const char of toAscii(text)) {
    const unit = char.charCodeAt(0);
    const key = (prefix << 8) | unit;
    const known = codes.get(key);
    if (known !== undefined) {
      prefix = known;
      continue;
    }
    put(prefix);
    prefix = unit;
    if (codes.size < MAX_CODES) codes.set(key, codes.size);
  }
  if (prefix !== 0) put(prefix);
  if (heldBits > 0) packed += String.fromCharCode(held << (16 - heldBits));
  return packed;
}

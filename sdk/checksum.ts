/** Tells whole files from damaged ones; also where a page may use no cryptography. */

/** Of no bytes at all. */
export const EMPTY = 0x811c9dc5;

/** FNV-1a of 32 bits. `sum` is that of the bytes before these. */
export function checksum(bytes: Uint8Array, sum = EMPTY): number {
  let next = sum;
  for (let i = 0; i < bytes.length; i++) next = Math.imul(next ^ (bytes[i] as number), 0x01000193);
  return next >>> 0;
}

/** Tells whole files from damaged ones; also where a page may use no cryptography. */

/** FNV-1a of 32 bits. */
export function checksum(bytes: Uint8Array): number {
  let next = 0x811c9dc5;
  for (let i = 0; i < bytes.length; i++) next = Math.imul(next ^ (bytes[i] as number), 0x01000193);
  return next >>> 0;
}

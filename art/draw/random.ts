/** Chance that comes out the same at every build. */

/** Numbers from 0 to 1, the same row for the same seed. */
export function randomFrom(seed: number): () => number {
  let state = (seed * 2654435761) >>> 0;
  return () => {
    state = (state + 0x6d2b79f5) >>> 0;
    let value = Math.imul(state ^ (state >>> 15), 1 | state);
    value = (value + Math.imul(value ^ (value >>> 7), 61 | value)) ^ value;
    return ((value ^ (value >>> 14)) >>> 0) / 4294967296;
  };
}

/** A smooth line of chance from 0 to 1; whole numbers are a wave apart. */
export function wavesFrom(seed: number): (x: number) => number {
  const heights: number[] = [];
  const random = randomFrom(seed);
  for (let index = 0; index < 256; index++) heights.push(random());
  const at = (index: number) => heights[((index % 256) + 256) % 256] ?? 0;
  return x => {
    const left = Math.floor(x);
    const share = x - left;
    const eased = share * share * (3 - 2 * share);
    return at(left) * (1 - eased) + at(left + 1) * eased;
  };
}

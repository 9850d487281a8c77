/** What a client may name as a number of things or times. */
export const isCount = (count: number, most = Number.POSITIVE_INFINITY): boolean =>
  Number.isSafeInteger(count) && count > 0 && count <= most;

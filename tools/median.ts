/** The middle one of several measurements, which a hitch of the machine does not move. */
export function median(values: readonly number[]): number {
  return [...values].sort((a, b) => a - b)[values.length >> 1] ?? 0;
}

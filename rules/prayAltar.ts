/** So many prizes are chosen from each pool of the pray altar. */
export const POOL_PLACES: readonly number[] = [1, 2, 5];

/** A choice with a 0 for each place that is still free. */
export const withFreePlaces = (choice: readonly number[], places: number): number[] =>
  Array.from({ length: places }, (_, i) => choice[i] ?? 0);

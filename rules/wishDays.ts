/**
 * Days for which wishes still come true when somebody recruits; none before the event, and none after it. `days` are its first and
 * last one, counted from the opening of the server: it ends as the last one begins.
 */
export const wishDaysLeft = ([first = 0, last = 0]: readonly number[], today: number): number =>
  today < first ? 0 : Math.max(0, last - today);

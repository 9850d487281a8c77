/** What heroes earn on their way in so many minutes, at a rate by the minute that month cards raise by some percent. */
export const idleGains = (rate: number, minutes: number, percent: number): number =>
  Math.floor(rate * (1 + 0.01 * percent) * minutes);

/** In milliseconds, as the clocks of client and server count. */
export const SECOND = 1000;
export const MINUTE = 60_000;
export const HOUR = 3_600_000;
export const DAY = 86_400_000;

/** A moment as messages carry it. */
export const seconds = (moment: number): number => Math.floor(moment / SECOND);

/** Midnight before a moment. */
export const dayStart = (moment: number): number => new Date(moment).setHours(0, 0, 0, 0);

/** Days of the calendar, which are not always equally long. */
export function addDays(moment: number, days: number): number {
  const date = new Date(moment);
  return date.setDate(date.getDate() + days);
}

/** Midnight before the Monday of a moment's week. */
export const weekStart = (moment: number): number =>
  addDays(dayStart(moment), -((new Date(moment).getDay() + 6) % 7));

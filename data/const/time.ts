/**
 * The game's calendar. Players and servers everywhere share its days, hours and weeks, whatever their own clocks show: it is the
 * one of China, which knows no summer time.
 */

/** What a number counts. A plain one passes as either of them, but neither passes as the other. */
export type Seconds = number & { readonly counts?: 'seconds' };
/** As the clocks of client and server count. */
export type Milliseconds = number & { readonly counts?: 'milliseconds' };

export const SECOND: Milliseconds = 1000;
export const MINUTE: Milliseconds = 60_000;
export const HOUR: Milliseconds = 3_600_000;
export const DAY: Milliseconds = 86_400_000;

/** Ahead of UTC. */
const ZONE = 8 * HOUR;

/** The calendar began on a Thursday. */
const FIRST_WEEKDAY = 4;

/** A moment as messages carry it. */
export const seconds = (moment: Milliseconds): Seconds => Math.floor(moment / SECOND);

const dayNumber = (moment: Milliseconds): number => Math.floor((moment + ZONE) / DAY);

/** Midnight before a moment. */
export const dayStart = (moment: Milliseconds): Milliseconds => dayNumber(moment) * DAY - ZONE;

/** How long something takes, as people say it. */
export const unitsOf = (seconds: Seconds) => ({
  days: Math.floor(seconds / 86_400),
  hours: Math.floor(seconds / 3600) % 24,
  minutes: Math.floor(seconds / 60) % 60,
  seconds: seconds % 60,
});

export const addDays = (moment: Milliseconds, days: number): Milliseconds => moment + days * DAY;

/** 1 to 7 for Monday to Sunday. */
export const weekdayOf = (moment: Milliseconds): number => ((dayNumber(moment) + FIRST_WEEKDAY - 1) % 7) + 1;

/** Midnight before the Monday of a moment's week. */
export const weekStart = (moment: Milliseconds): Milliseconds =>
  addDays(dayStart(moment), 1 - weekdayOf(moment));

/** 0 to 23. */
export const hourOf = (moment: Milliseconds): number => Math.floor((moment - dayStart(moment)) / HOUR);

/** On the day of a moment, at a time such as 20:00 or 20:00:00, which tables also give as numbers. */
export function timeOn(moment: Milliseconds, time: string | readonly number[]): Milliseconds {
  const [hours = 0, minutes = 0, seconds = 0] = typeof time === 'string' ? time.split(':').map(Number) : time;
  return dayStart(moment) + hours * HOUR + minutes * MINUTE + seconds * SECOND;
}

export type CalendarDay = readonly [year: number, month: number, day: number];

export function dateOf(moment: Milliseconds): CalendarDay {
  // biome-ignore lint/plugin: read in UTC
  const date = new Date(moment + ZONE);
  return [date.getUTCFullYear(), date.getUTCMonth() + 1, date.getUTCDate()];
}

/** Its midnight. Months and days may lie beyond the end of their year or month. */
export const momentOf = ([year, month, day]: CalendarDay): Milliseconds =>
  Date.UTC(year, month - 1, day) - ZONE;
